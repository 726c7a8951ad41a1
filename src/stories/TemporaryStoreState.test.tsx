/*
 * Checks that a story borrows the persisted bet slip store without touching the developer's slip.
 * The slip and its stored record are read first, as mounting the wrapper changes the state. The
 * record must stay the same while the story is open.
 */
import { render, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { storage } from "../device/storage/storage";
import { useSbkBetSlipStore } from "../sportsbook/betslip/betSlipStore";
import { aSlip } from "../sportsbook/betslip/fixtures";
import { BetslipStoreWrapper } from "./sbk/betslip-sbk/BetslipStoreWrapper";
import { mockBet } from "./sbk/betslip-sbk/selectionMock";

const readStoredSlip = () => storage.getItem("sbk-betslip-storage");
const SlipIds = () => <Text>{useSbkBetSlipStore(({ selectionOrder }) => selectionOrder)}</Text>;

test("a story has its own bet slip, and the developer's is restored afterwards", async () => {
  useSbkBetSlipStore.setState(aSlip([{ id: "7" }]));
  const developersSlip = useSbkBetSlipStore.getState();
  const storedSlip = await readStoredSlip();
  const story = await render(
    <BetslipStoreWrapper mockData={mockBet}>
      <SlipIds />
    </BetslipStoreWrapper>,
  );
  expect(screen.getByText(mockBet.option.id)).toBeOnTheScreen();
  expect(await readStoredSlip()).toBe(storedSlip);

  await story.unmount();
  // `toBe` compares identity for objects, so the very state object from before has to be back, not
  // an equal copy.
  expect(useSbkBetSlipStore.getState()).toBe(developersSlip);
  // From now on, changes are stored again.
  useSbkBetSlipStore.getState().actions.removeSelection("7");
  expect(await readStoredSlip()).not.toBe(storedSlip);
});
