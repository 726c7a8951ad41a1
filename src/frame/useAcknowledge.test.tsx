import { act, fireEvent, screen } from "@testing-library/react-native";
import { Button } from "../design/primitives/Button";
import { type Alerts, useAlerts } from "../design/sheets/useAlerts";
import { phone } from "../device/simulatedPhone/phone";
import { markAcknowledged } from "../foundation/money/outcomes";
import type { OutcomeNotice, PaymentIntent } from "../foundation/money/types";
import { clearAllKeysWithExceptions, read, save } from "../foundation/storage/storage";
import { navigate, navigationRef } from "./navigation/navigationRef";
import { renderInApp } from "./renderInApp";
import { useAcknowledge } from "./useAcknowledge";

const intent: PaymentIntent = ["withdrawal", "25"];
const key = `wish: ${JSON.stringify(intent)}`;
const notices: OutcomeNotice[] = [{ intent, sentAt: 1, shown: "done" }];

let alerts: Alerts;

function Home() {
  alerts = useAlerts();
  return <Button label="Withdraw" />;
}

function Message() {
  useAcknowledge(notices);
  return <Button label="Done" />;
}

const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = (name: string) => fireEvent.press(screen.getByText(name, { includeHiddenElements: true }));
const cover = () => act(async () => navigate("Deposit" as never));

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  phone.set({ appState: "active" });
  await clearAllKeysWithExceptions();
  await save(key, { since: 1, sentAt: 1, endedAt: 2, end: "done", ids: ["7"] });
  await renderInApp(<Home />, { screens: { Message }, others: ["Deposit"] });
  await act(async () => navigate("Message" as never));
  await wait(100);
});

test.each([
  ["was read in another tab while it was covered doesn't come up again", "requested", "Tested"],
  ["gives the lie to one that was read comes up again", "missing", "Message"],
] as const)("a message that %s", async (_, shown, route) => {
  await cover();
  await markAcknowledged(...notices.map((notice) => ({ ...notice, shown })));
  await act(async () => navigationRef.goBack());
  await wait(100);
  expect(navigationRef.getCurrentRoute()?.name).toBe(route);
});

test.each<[string, boolean, (() => Promise<unknown>)[]]>([
  ["has stood in front for half a second", true, [() => wait(500), cover]],
  ["has only just slid in by then", false, [() => wait(400), cover]],
  ["was left by its own button", true, [() => press("Done"), cover]],
  ["was covered at once", false, [cover]],
  ["was covered after a press on what lies below it", false, [() => press("Withdraw"), cover]],
  ["was taken away", false, [() => act(async () => navigationRef.goBack())]],
  ["stands behind another app", false, [() => act(async () => phone.set({ appState: "background" }))]],
  ["lies below a sheet", false, [() => act(async () => alerts.showInfoSheet({ title: "Sure?" })), () => wait(150)]],
])("a message that %s: acknowledged is %s", async (_, isRead, happenings) => {
  for (const happen of happenings) await happen();
  await wait(1000);
  expect(!(await read(key))).toBe(isRead);
});
