import { storage } from "../../device/storage/storage";
import { logs } from "../logging/logger";
import { clearAllKeysWithExceptions, read, remove, save } from "./storage";

beforeEach(() => jest.spyOn(console, "error").mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

test.each([[7], [false], ["text"], [[1, { a: null }]], [null]])("returns %p as it was saved", async (value) => {
  await save("value", value);
  expect(await read("value")).toEqual(value);
  await remove("value");
  expect(await read("value")).toBeNull();
});

test("a value that can't be parsed is undefined, and isn't logged", async () => {
  await storage.setItem("broken", "{123-45-6789");
  expect(await read("broken")).toBeUndefined();
  expect(logs[0]?.msg).toContain("broken");
  expect(JSON.stringify(logs)).not.toContain("6789");
});

test("failures of the device's storage are logged, not thrown", async () => {
  for (const operation of ["setItem", "removeItem", "getAllKeys"] as const)
    jest.spyOn(storage, operation as "setItem").mockImplementation(() => Promise.reject(new Error("disk")));
  const logCountBefore = logs.length;
  await save("value", 1);
  await remove("value");
  await clearAllKeysWithExceptions(); // logs two failures, because it removes the session separately
  expect(logs.length - logCountBefore).toBe(4);
});

test("clearing keeps only the choice of cookies, and keys that contain the name of a hint that was already shown", async () => {
  const kept = ["OptanonConsent", "Picks_EntryScreen_GameTrackerTooltip", "old.PushPrimer_SkipCount.2"];
  for (const key of [...kept, "session", "jurisdiction-storage", "betslip-storage"]) await save(key, 1);
  await clearAllKeysWithExceptions();
  expect([...(await storage.getAllKeys())].sort()).toEqual(kept);
  expect(await read("session")).toBeNull();
});
