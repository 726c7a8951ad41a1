import { screen } from "@testing-library/react-native";
import { aMarket, anEvent, aPlayer } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient } from "../../foundation/rest/queryClient";
import { renderInApp } from "../../frame/renderInApp";
import type { SbkMarketParams } from "../markets/records";
import { PlayerProp } from "./PlayerProp";

afterEach(() => queryClient.clear());

const event = anEvent({ start_time: new Date(2001, 4, 9, 19, 5).getTime() });
const { home_team, away_team } = event;

type Case = {
  code: string;
  params?: SbkMarketParams;
  options: string[];
  position?: string;
  team?: typeof home_team;
  hasEventInfo?: boolean;
};

const marketOf = ({ code, params, options, position = "PG", team = home_team }: Case) =>
  aMarket(
    {
      market_type: { code, params },
      layout: params ? "player_prop_standard" : "player_prop_list",
      player: aPlayer({ first_name: "Micah", last_name: "Oakes", position, team }),
    },
    options,
  );

test.each<[Case, card: string]>([
  [
    { code: "PLAYER_POINT_OVER_UNDER", params: { line: 24.5 }, options: ["OVER", "UNDER"] },
    "M. Oakes • PG24.5Sacramento KingsPoints25 or more2.00xLess than 252.00x",
  ],
  [
    { code: "PLAYER_POINTS_MILESTONE", params: { milestone: 30 }, options: ["YES"] },
    "M. Oakes • PG29.5Sacramento KingsPoints alt.30 or more2.00x",
  ],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO", "YES"], position: "" }, "M. OakesSacramento KingsYes2.00x"],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO"] }, "M. Oakes • PGSacramento KingsNo2.00x"],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO", "OVER"] }, "M. Oakes • PGSacramento Kings"],
  [
    { code: "PLAYER_DOUBLE_DOUBLE", options: [], position: "", hasEventInfo: true },
    "M. Oakes • SACvs CHI • 5/09, 7:05 PM",
  ],
  [
    { code: "PLAYER_DOUBLE_DOUBLE", options: [], team: away_team, hasEventInfo: true },
    "M. Oakes • PG, CHI@ SAC • 5/09, 7:05 PM",
  ],
])("the text on the card of %j", async (player, card) => {
  await renderInApp(<PlayerProp market={marketOf(player)} event={event} hasEventInfo={player.hasEventInfo} />);
  expect(screen.root).toHaveTextContent(card);
});
