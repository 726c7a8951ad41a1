import type { PropsWithChildren } from "react";
import { CalendarSheetProvider } from "../../design/inputs/CalendarSheetProvider";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { AlertsProvider } from "../../design/sheets/AlertsProvider";
import { SheetHost } from "../../design/sheets/SheetHost";
import { QuickAmountsProvider } from "../../picks/amounts/quickAmountsSheet";
import { CancelEntryProvider } from "../../picks/cancelling/cancelEntry";
import { P2pLeaderboardsProvider } from "../../picks/leaderboards/leaderboards";
import { FantasyPointsModalProvider } from "../../picks/players/fantasyPoints";
import { PlayerCardProvider } from "../../picks/players/playerCard";
import { ShareEntryProvider } from "../../picks/sharing/shareEntry";
import { AddLineupModalProvider } from "../../picks/slipScreen/addLineup";
import { P2pFaqProvider } from "../../picks/slipScreen/p2pFaq";
import { PlayersPicksListProvider } from "../../picks/slipScreen/picksList";
import {
  EdgeComboModalProvider,
  ReplacePickProvider,
  RestrictedCombinationModalProvider,
} from "../../picks/slipSheets/comboSheets";
import { InfoLineupUpdateProvider, LineupUpdateProvider } from "../../picks/slipSheets/lineupSheets";
import { SlipSheetCalls } from "../../picks/slipSheets/SlipSheetCalls";
import { SendInviteProvider } from "../../promotions/sendInvite";
import { AlternateMarketsModalProvider } from "../../sportsbook/options/alternateMarkets";
import { ComposeProviders, type Provider } from "./ComposeProviders";
import { PopupsProvider } from "./PopupsProvider";

/** Every app-wide sheet has its place in this order, outermost first, also while it is still to be built. */
const order = [
  "LineupUpdateProvider",
  "InfoLineupUpdateProvider",
  "AddLineupModalProvider",
  "ReplacePickProvider",
  "RestrictedCombinationModalProvider",
  "EdgeComboModalProvider",
  "FantasyPointsModalProvider",
  "PlayerCardProvider",
  "PlayersPicksListProvider",
  "ShareEntryProvider",
  "SendInviteProvider",
  "P2pFaqProvider",
  "P2pLeaderboardsProvider",
  "AlternateMarketsModalProvider",
  "CalendarSheetProvider",
  "CancelEntryProvider",
  "QuickAmountsProvider",
] as const;

const sheets: Partial<Record<(typeof order)[number], Provider>> = {
  LineupUpdateProvider,
  InfoLineupUpdateProvider,
  AddLineupModalProvider,
  FantasyPointsModalProvider,
  PlayerCardProvider,
  PlayersPicksListProvider,
  ShareEntryProvider,
  SendInviteProvider,
  P2pFaqProvider,
  P2pLeaderboardsProvider,
  ReplacePickProvider,
  RestrictedCombinationModalProvider,
  EdgeComboModalProvider,
  AlternateMarketsModalProvider,
  CalendarSheetProvider,
  CancelEntryProvider,
  QuickAmountsProvider,
};

const providers = [
  PopupsProvider,
  SheetHost,
  AlertsProvider,
  FloatingModalProvider,
  ...order.flatMap((name) => sheets[name] ?? []),
  SlipSheetCalls,
];

/** Alerts, sheets and the floating window, for every screen of the navigator inside. */
export const ModalsProvider = ({ children }: PropsWithChildren) => (
  <ComposeProviders providers={providers}>{children}</ComposeProviders>
);
