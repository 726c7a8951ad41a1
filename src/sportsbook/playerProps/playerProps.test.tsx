import { screen } from "@testing-library/react-native";
import { queryClient } from "../../foundation/rest/queryClient";
import { renderInApp } from "../../frame/renderInApp";
import { anEvent } from "../../sports/sportsbook/fixtures";
import type { SbkMarket, SbkMarketParams } from "../markets/records";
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

const aMarket = ({ code, params, options, position = "PG", team = home_team }: Case) =>
  ({
    id: code,
    market_type: { code, params },
    layout: params ? "player_prop_standard" : "player_prop_list",
    published: true,
    is_main_line: true,
    player: { id: "5", first_name: "Micah", last_name: "Oakes", position, team },
    options: options.map((option) => ({
      id: option,
      description: option,
      odds: 2,
      status: "OPENED",
      option_type: { code: option },
    })),
  }) as SbkMarket;

test.each<[Case, card: string]>([
  [
    { code: "PLAYER_POINT_OVER_UNDER", params: { line: 24.5 }, options: ["OVER", "UNDER"] },
    "KM. Oakes • PG24.5KingsPoints25 or more2.00xLess than 252.00x",
  ],
  [
    { code: "PLAYER_POINTS_MILESTONE", params: { milestone: 30 }, options: ["YES"] },
    "KM. Oakes • PG29.5KingsPoints alt.30 or more2.00x",
  ],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO", "YES"], position: "" }, "KM. OakesKingsYes2.00x"],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO"] }, "KM. Oakes • PGKingsNo2.00x"],
  [{ code: "PLAYER_DOUBLE_DOUBLE", options: ["NO", "OVER"] }, "KM. Oakes • PGKings"],
  [
    { code: "PLAYER_DOUBLE_DOUBLE", options: [], position: "", hasEventInfo: true },
    "KM. Oakes • KINvs BUL • 5/09, 7:05 PM",
  ],
  [
    { code: "PLAYER_DOUBLE_DOUBLE", options: [], team: away_team, hasEventInfo: true },
    "BM. Oakes • PG, BUL@ KIN • 5/09, 7:05 PM",
  ],
])("%j", async (player, card) => {
  await renderInApp(<PlayerProp market={aMarket(player)} event={event} hasEventInfo={player.hasEventInfo} />);
  expect(screen.root).toHaveTextContent(card);
});
