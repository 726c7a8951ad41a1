import { render, screen } from "@testing-library/react-native";
import { aBetEvent } from "../../../local-backend/world/sportsbook/records.ts";
import type { PlacedBetSelection } from "../betslip/placedBets";
import { BetSelectionList } from "./BetSelectionList";

type Case = [leg: string, PlacedBetSelection["result"], isCashedOut: boolean, voidedLabel: string | null];

test.each<Case>([
  ["an open leg", "PENDING", false, null],
  ["a leg without a result", undefined, false, null],
  ["a leg that was open when the bet was cashed out", undefined, true, "Voided To Cashout"],
  ["a leg that was won before the cash-out", "WON", true, null],
  ["a pushed leg", "PUSHED", false, "Voided Leg"],
  ["a cancelled leg", "CANCELLED", false, "Voided Leg"],
])("%s shows whether it is voided", async (_, result, isCashedOut, voidedLabel) => {
  const event = aBetEvent("100", result);
  await render(<BetSelectionList event={event} isLastEvent isCashedOut={isCashedOut} variant="l" />);
  expect(screen.getByTestId("betCardSelectionName")).toHaveStyle({
    textDecorationLine: voidedLabel ? "line-through" : "none",
  });
  expect(screen.queryByText(/^Voided/)?.props.children ?? null).toBe(voidedLabel);
});
