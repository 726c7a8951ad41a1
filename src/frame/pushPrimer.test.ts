import { controls } from "../device/simulatedPhone/controls";
import { clearAllKeysWithExceptions, save } from "../foundation/storage/storage";
import { checkPushPrimerEligibility, PUSH_PRIMER_IGNORE_PERIOD, skipPushPrimer } from "./pushPrimer";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

beforeEach(() => {
  jest.useFakeTimers({ now: Date.parse("2026-03-01T12:00:00Z") });
  controls.set({ allowsPush: false });
});
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => jest.setSystemTime(Date.now() + milliseconds);

test("the first skip hides the primer for a day and each later one a year, even after a sign-out", async () => {
  expect(await checkPushPrimerEligibility()).toBe(true);
  expect(await skipPushPrimer()).toBe(1);
  await clearAllKeysWithExceptions();
  advanceTime(23 * HOUR);
  expect(await checkPushPrimerEligibility()).toBe(false);
  advanceTime(2 * HOUR);
  expect(await checkPushPrimerEligibility()).toBe(true);

  // `skipPushPrimer` returns 2 for every skip after the first.
  for (const skip of ["second", "third"]) {
    expect([skip, await skipPushPrimer()]).toEqual([skip, 2]);
    advanceTime(364 * DAY);
    expect(await checkPushPrimerEligibility()).toBe(false);
    advanceTime(2 * DAY);
    expect(await checkPushPrimerEligibility()).toBe(true);
  }

  controls.set({ allowsPush: true });
  expect(await checkPushPrimerEligibility()).toBe(false);
});

test("the primer stays hidden if the stored end of the pause is invalid", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  await skipPushPrimer();
  await save(PUSH_PRIMER_IGNORE_PERIOD, "tomorrow");
  advanceTime(400 * DAY);
  expect(await checkPushPrimerEligibility()).toBe(false);
});
