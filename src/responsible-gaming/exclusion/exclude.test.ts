import { duplicatePayments } from "../../foundation/money/activity";
import { Product } from "../../foundation/product";
import { signInBeforeEach } from "../../foundation/testing/signedIn";
import {
  controlBackend,
  network,
  passTime,
  readBackend,
  resetBackend,
  waitForRequests,
} from "../../foundation/testing/unreliableNetwork";
import { exclude } from "./exclude";

jest.spyOn(console, "warn").mockImplementation();

// This user took a time-out of three days fifty days ago.
signInBeforeEach("1006", { product: Product.Pickem, services: ["limits"] });
network.hasCache = true;

/** Returns whether it is confirmed that the account is locked. */
async function requestExclusion(exclusion: Parameters<typeof exclude>[0]) {
  let isConfirmed: boolean | undefined;
  void exclude(exclusion).then((result) => {
    isConfirmed = result;
  });
  await waitForRequests();
  while (isConfirmed === undefined) await passTime();
  return isConfirmed;
}

const countRequests = async () =>
  (await readBackend("requests")).filter(({ method }: { method: string }) => method === "POST").length;

test("an expired time-out isn't mistaken for a new one of the same length", async () => {
  const takeTimeOut = () => requestExclusion({ selfExcludeHours: 72, selfExcludeType: "TIME_OUT" });
  await controlBackend("switches", { "limits.exclusion": "lost before effect", "limits.history": "refused" });
  expect(await takeTimeOut()).toBe(false);

  // The first attempt was on day 0, and the next one is on day 60. After the reset, the user's time-out of fifty days ago is from day
  // 10. That is after the first attempt, so it looks like its result.
  jest.setSystemTime(Date.now() + 60 * 86_400_000);
  await resetBackend();
  expect(await takeTimeOut()).toBe(true);
  expect(await countRequests()).toBe(1);
});

/** Minus one year stands for an exclusion for life. */
const HOURS_FOR_LIFE = -365 * 24;
const excludeForLife = () => requestExclusion({ selfExcludeHours: HOURS_FOR_LIFE, selfExcludeType: "SELF_EXCLUDE" });

test.each<[when: string, historySwitch: string, confirmedByPress: boolean[]]>([
  ["at once", "fine", [true]],
  ["with the next press", "refused", [false, true]],
])(
  "an exclusion for life whose response is lost is found %s, and not sent again",
  async (_, historySwitch, confirmedByPress) => {
    await controlBackend("switches", { "limits.exclusion": "lost after effect", "limits.history": historySwitch });
    await controlBackend("switches", { "responses.lists": "with unknown items" }); // which must not hide the exclusion
    for (const isConfirmed of confirmedByPress) {
      expect(await excludeForLife()).toBe(isConfirmed);
      await controlBackend("switches", { "limits.history": "fine" });
    }
    expect(await countRequests()).toBe(1);
  },
);

test.each<[history: string, historySwitch: string, isSilent?: boolean]>([
  ["can't be read", "refused"],
  ["gets no response", "fine", true],
])(
  "an exclusion that failed is sent with the next press, even if the history %s",
  async (_, historySwitch, isSilent = false) => {
    const { fetch } = globalThis;
    if (isSilent)
      globalThis.fetch = (url, init) =>
        String(url).endsWith("/history") ? new Promise<never>(() => {}) : fetch(url, init);
    await controlBackend("switches", { "limits.exclusion": ["lost before effect"], "limits.history": historySwitch });
    const wasConfirmedAtOnce = await excludeForLife();
    const pressedAt = Date.now();
    const isConfirmed = await excludeForLife();
    expect([wasConfirmedAtOnce, isConfirmed]).toEqual([false, true]);
    expect(Date.now() - pressedAt).toBeLessThan(6000);
  },
);

test("an exclusion that had to be sent twice isn't reported as a duplicate payment", async () => {
  const report = jest.fn();
  const stopListening = duplicatePayments.subscribe(report);
  const { fetch } = globalThis;
  let failedReads = 0;
  globalThis.fetch = async (url, init) => {
    if (String(url).endsWith("/history") && ++failedReads <= 2) throw new TypeError("Failed to fetch");
    return fetch(url, init);
  };
  await controlBackend("switches", { "limits.exclusion": "lost after effect" });
  expect([await excludeForLife(), await excludeForLife()]).toEqual([false, true]);
  stopListening();
  expect([await countRequests(), report.mock.calls]).toEqual([2, []]);
});
