import { act, renderHook } from "@testing-library/react-native";
import { clearUserData } from "../foundation/stores/userData";
import { useDepositAmountConverter, useLocalFlagsStore } from "./localFlags";

test("a deposit of $10 charges $0.10 while a Paysafe error is simulated, but only then", async () => {
  const { actions } = useLocalFlagsStore.getState();
  const { result } = await renderHook(useDepositAmountConverter);
  const convert = (amount: string) => ({
    minor: result.current.convertToMinorUnitAmount(amount),
    major: result.current.convertToMajorUnitAmount(amount),
  });
  expect(convert("10")).toEqual({ minor: "10", major: "10" });
  await act(async () => actions.changeFlag("simulatePaysafeError"));
  expect([convert("10"), convert("7"), convert("")]).toEqual([
    { minor: "0.1", major: "1000" },
    { minor: "0.07", major: "700" },
    { minor: "", major: "" },
  ]);
  // The next user's money is real.
  await act(async () => clearUserData());
  expect(convert("10")).toEqual({ minor: "10", major: "10" });
});
