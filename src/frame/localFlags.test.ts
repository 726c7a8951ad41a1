import { act, renderHook } from "@testing-library/react-native";
import { clearUserData } from "../foundation/stores/userData";
import { useDepositAmountConverter, useLocalFlagsStore } from "./localFlags";

test("amounts become cents only while a Paysafe error is simulated", async () => {
  const { actions } = useLocalFlagsStore.getState();
  const { result } = await renderHook(useDepositAmountConverter);
  const convert = (amount: string) => [
    result.current.convertToMinorUnitAmount(amount),
    result.current.convertToMajorUnitAmount(amount),
  ];
  expect(convert("10")).toEqual(["10", "10"]);
  await act(async () => actions.changeFlag("simulatePaysafeError"));
  expect([convert("10"), convert("7"), convert("")]).toEqual([
    ["0.1", "1000"],
    ["0.07", "700"],
    ["", ""],
  ]);
  // The next user's money is real.
  await act(async () => clearUserData());
  expect(convert("10")).toEqual(["10", "10"]);
});
