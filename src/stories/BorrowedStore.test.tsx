/*
 * Mounts a story around the shared bet slip store and compares state and stored record before,
 * during and after it. Both are captured before rendering, since mounting replaces the state.
 */
import { render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { storage } from "../device/storage/storage";
import { useSbkBetSlipStore } from "../sportsbook/betslip/betSlipStore";
import { aSlip } from "../sportsbook/betslip/fixtures";
import { BetslipStoreWrapper } from "./sbk/betslip-sbk/BetslipStoreWrapper";
import { mockBet } from "./sbk/betslip-sbk/selectionMock";

const stored = () => storage.getItem("sbk-betslip-storage");
const Slip = () => <Text>{useSbkBetSlipStore(({ selectionOrder }) => selectionOrder)}</Text>;

test("a story has its own bet slip, and the developer's is restored afterwards", async () => {
  useSbkBetSlipStore.setState(aSlip([{ id: "7" }]));
  const own = useSbkBetSlipStore.getState();
  const ownRecord = await stored();
  const story = await render(
    <BetslipStoreWrapper mockData={mockBet}>
      <Slip />
    </BetslipStoreWrapper>,
  );
  expect(screen.getByText(mockBet.option.id)).toBeOnTheScreen();
  expect(await stored()).toBe(ownRecord);

  await story.unmount();
  expect(useSbkBetSlipStore.getState()).toBe(own);
  useSbkBetSlipStore.getState().actions.removeSelection("7");
  // The removal is a fresh change made after unmounting, so a record that differs from the earlier
  // one proves that the store writes to storage again.
  expect(await stored()).not.toBe(ownRecord);
});
