import type { UserSettings } from "../../session/account/userSettings";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarketType, SbkOptionType, SbkPerson } from "../markets/records";
import type { Limit } from "./stakeRules";
import { BetSubmissionStatus, type BetTypes } from "./vocabulary";

export type BetSlipSelection = {
  /** That of its option. */
  id: string;
  optionId: string;
  marketId: string;
  eventId: string;
  /** Takes part in the combination. */
  isComboEnabled: boolean;
};

export type BetSlipOption = {
  id: string;
  description: string;
  /** The decimal odds as they are now, and as they were when the option was added. */
  odds: number;
  originalOdds: number;
  marketId: string;
  optionType: SbkOptionType;
  /** "OPENED", "SUSPENDED" or another word of the service. */
  status: string;
};

export type BetSlipMarket = {
  id: string;
  description: string;
  eventId: string;
  marketType: SbkMarketType;
  player?: SbkPerson;
  isMicroMarket: boolean;
  /** Whether it was on offer when the selection was added. */
  published: boolean;
};

export type BetSlipEvent = Pick<
  SbkEvent,
  "id" | "start_time" | "home_team" | "away_team" | "is_sgp_enabled" | "sport" | "event_details" | "status"
>;

export type BetSlipBet = {
  id: string;
  /** Absent while only the currency has been chosen. */
  betType?: BetTypes;
  /** In dollars. */
  stake?: number;
  /** As it was typed. */
  displayStake?: string;
  /** Free money is staked: only what is won is paid. */
  isKivoBucks?: boolean;
};

/** An option with all that it belongs to. */
export type SelectionInput = { option: BetSlipOption; market: BetSlipMarket; event: BetSlipEvent };

/** A selection whose market the service has withdrawn, as it stood then. */
export type ClosedSelection = SelectionInput & { bet?: BetSlipBet };

export type SubmittedBet = {
  /** "UNCONFIRMED" until the service has decided. */
  status: string;
  /** The placed bet's id, empty until it is confirmed. */
  globalId: string;
  /** The bet's id in the slip. */
  localId: string;
};

type Records<Of> = Readonly<Record<string, Of>>;

/** By their ids. The order in which they were added stands beside them: objects sort short numeric keys. */
type Selections = {
  selections: Records<BetSlipSelection>;
  selectionOrder: readonly string[];
  events: Records<BetSlipEvent>;
  markets: Records<BetSlipMarket>;
  options: Records<BetSlipOption>;
};

/** The slip as it was when its bets were last placed. */
export type SubmittedState = Selections & {
  singlesBets: readonly BetSlipBet[];
  comboBet?: { selections: readonly BetSlipSelection[]; bet: BetSlipBet };
  submittedBets: Records<SubmittedBet>;
};

export type ProducerStatus = "UP" | "DOWN";

/** What the user may stake, in dollars. */
export type Means = {
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits: for each wager, and for those of a day, a week and a month. */
  singleWagers: readonly Limit[];
  wagers: readonly Limit[];
};

export type SbkBetSlipState = Selections & {
  eventOrder: readonly string[];
  bets: Records<BetSlipBet>;
  betOrder: readonly string[];
  /** The odds of several selections of one event, by `generateSgpOddsId`; false where they can't be combined. */
  sgpOdds: Records<number | false>;
  /** The bet whose stake is being typed. */
  editBetId: string | null;
  showKeyboard: boolean;
  /** Null until the slip's screen has told them. */
  means: Means | null;
  /** The most that markets take in one bet, in dollars, by `marketsKeyOf` the bet. */
  stakeLimits: Records<number>;
  betSubmissionStatus: BetSubmissionStatus;
  /** The bets of the running placement, by the ids that the service has given them. */
  submittedBets: Records<SubmittedBet>;
  submittedState: SubmittedState;
  closedSelections: readonly ClosedSelection[];
  /** The odds before the latest change that the user hasn't accepted yet, by option. */
  oddsChanges: Records<number>;
  sgpOddsChanges: Records<number>;
  /** Of the same options and groups, the odds that the user last agreed to. */
  agreedOdds: Records<number>;
  /** Events that offer no same-game combinations. */
  sgpEventDisabled: Records<boolean>;
  /** Events whose last same-game odds failed for a reason that passes. */
  sgpTemporaryIssue: Records<boolean>;
  /** The number pad is set to free money. */
  useKivoBucks: boolean;
  userSettings: UserSettings | null;
  oddsChangeTimeout: ReturnType<typeof setTimeout> | null;
  /** Whether the service's odds are being kept up to date. */
  producerStatus: ProducerStatus;
  /** Same-game odds are being read, and the other bets still wait for them. */
  isSgpFetching: boolean;
  /** When the running placement was sent, in epoch milliseconds. Null while its place is being proved. */
  betSubmissionStartTime: number | null;
  keepSelectionsInBetSlip: boolean;
};

const noSelections: Selections = { selections: {}, selectionOrder: [], events: {}, markets: {}, options: {} };

export const initialState: SbkBetSlipState = {
  ...noSelections,
  eventOrder: [],
  bets: {},
  betOrder: [],
  sgpOdds: {},
  editBetId: null,
  showKeyboard: false,
  means: null,
  stakeLimits: {},
  betSubmissionStatus: BetSubmissionStatus.Idle,
  submittedBets: {},
  submittedState: { ...noSelections, singlesBets: [], submittedBets: {} },
  closedSelections: [],
  oddsChanges: {},
  sgpOddsChanges: {},
  agreedOdds: {},
  sgpEventDisabled: {},
  sgpTemporaryIssue: {},
  useKivoBucks: false,
  userSettings: null,
  oddsChangeTimeout: null,
  producerStatus: "UP",
  isSgpFetching: false,
  betSubmissionStartTime: null,
  keepSelectionsInBetSlip: false,
};
