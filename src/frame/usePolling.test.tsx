import { act } from "@testing-library/react-native";
import { phone } from "../device/simulatedPhone/phone";
import { SignedOutError } from "../foundation/stores/userData";
import { navigate, navigationRef } from "./navigation/navigationRef";
import { renderInApp } from "./renderInApp";
import { usePolling } from "./usePolling";

const poll = jest.fn(async () => true);

function Slip() {
  usePolling("bet 1", poll);
  return null;
}

const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(1000 * seconds));

async function countPolls(step: () => unknown) {
  poll.mockClear();
  await act(async () => step());
  await wait(7); // includes the first two pauses, of 2 and 4 seconds
  return poll.mock.calls.length;
}

test("a return to the app starts the polls again, and another screen or signing out ends them", async () => {
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  phone.set({ appState: "active" });
  expect(await countPolls(() => renderInApp(<Slip />, { otherRoutes: ["Deposit"] }))).toBe(3);
  phone.set({ appState: "background" });
  expect(await countPolls(() => phone.set({ appState: "active" }))).toBe(3);
  expect(await countPolls(() => navigate("Deposit" as never))).toBe(0);
  expect(await countPolls(() => navigationRef.goBack())).toBe(3);
  phone.set({ appState: "background" });
  poll.mockRejectedValueOnce(new SignedOutError());
  expect(await countPolls(() => phone.set({ appState: "active" }))).toBe(1);
});
