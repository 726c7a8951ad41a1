import { render, screen } from "@testing-library/react-native";
import type { PropsWithChildren } from "react";
import { KivoThemeProvider } from "../../design/tokens/KivoThemeProvider";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import type { PlacedBet } from "../betslip/placedBets";
import { getMultiplier } from "./betSummaries";
import { ComboSbkBetCard } from "./ComboSbkBetCard";
import { aPlacedBet } from "./fixtures";

const wrapper = ({ children }: PropsWithChildren) => (
  <KivoThemeProvider>
    <RestQueryClientProvider>{children}</RestQueryClientProvider>
  </KivoThemeProvider>
);

test.each<[string, Partial<PlacedBet>, number, number]>([
  ["cash at unchanged odds", { requested_odds: 3.5, current_odds: 3.5 }, 3.5, 0],
  ["cash at changed odds", { requested_odds: 3.5, current_odds: 3.2 }, 3.2, 3.5],
  ["free money at unchanged odds", { is_kivo_bucks: true, requested_odds: 4, current_odds: 3 }, 3, 0],
  [
    "free money whose odds differ by a binary error",
    { is_kivo_bucks: true, requested_odds: 2.1, current_odds: 1.1 },
    1.1,
    0,
  ],
  ["free money at changed odds", { is_kivo_bucks: true, requested_odds: 4, current_odds: 2.8 }, 2.8, 3],
])("%s", (_, odds, multiplier, strikeThroughMultiplier) =>
  expect(getMultiplier(aPlacedBet(odds))).toEqual({ multiplier, strikeThroughMultiplier }),
);

test.each<[string, Partial<PlacedBet>, (string | RegExp)[]]>([
  ["open", {}, ["2 Leg Combo", "BUL @ KIN • BUL @ KIN", "Placed: 3/26/24 7:00 PM", "open", "3.50x", "$35"]],
  ["won with free money", { result: "WON", amount_won: 25, is_kivo_bucks: true }, ["won", "Kivo Bucks", "Paid", "$25"]],
  ["cashed out", { result: "CASHEDOUT", amount_won: 12.5 }, ["won", "Paid", "$12.50"]],
  ["voided", { result: "PUSHED" }, ["voided", "Voided", "3.50x"]],
])("the card of a combination that is %s", async (_, changes, texts) => {
  await render(<ComboSbkBetCard bet={aPlacedBet(changes)} />, { wrapper });
  for (const text of texts) expect(screen.getByText(text)).toBeOnTheScreen();
});
