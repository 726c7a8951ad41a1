import { storage as pageStorage } from "../../device/storage/storage";
import type { KeyValueStorage } from "../../device/storage/types";
import { createPersistedStore } from "./persistedStore";

const storage: KeyValueStorage = pageStorage;

type Flags = { hydrated: boolean; shown: string[]; draft: string; actions: { show: (flag: string) => void } };

const createFlags = (migrate?: () => Partial<Flags>) =>
  createPersistedStore<Flags>({ name: "flags", version: 2, migrate, leaveOut: ["draft"] }, (set, get) => ({
    hydrated: false,
    shown: ["default"],
    draft: "",
    actions: { show: (flag) => set({ shown: [...get().shown, flag] }) },
  }));

const stored = async () => JSON.parse((await storage.getItem("flags")) ?? "null");

beforeEach(() => storage.removeItem("flags"));
afterEach(() => jest.restoreAllMocks());

test("restores the stored state, without actions and excluded fields", async () => {
  const flags = createFlags();
  flags.setState({ draft: "half" });
  flags.getState().actions.show("beta");
  expect(await stored()).toEqual({ state: { shown: ["default", "beta"] }, version: 2 });

  expect(createFlags().getState()).toMatchObject({ hydrated: true, shown: ["default", "beta"], draft: "" });
});

test("writes after every update, unless it changes only excluded fields", async () => {
  const flags = createFlags();
  flags.getState().actions.show("beta");
  void storage.removeItem("flags");
  flags.setState({ draft: "half" });
  expect(await stored()).toBeNull();
  flags.setState({ shown: flags.getState().shown });
  expect((await stored()).state.shown).toEqual(["default", "beta"]);
});

test.each([
  ["no record", null],
  ["invalid JSON", "{"],
  ["a record of another version", JSON.stringify({ state: { shown: ["old"] }, version: 1 })],
  ["a record of another type", "7"],
])("starts from its defaults after %s", (_, record) => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  if (record) void storage.setItem("flags", record);
  expect(createFlags().getState()).toMatchObject({ hydrated: true, shown: ["default"] });
});

test("converts and replaces a record of an earlier version", async () => {
  void storage.setItem("flags", JSON.stringify({ state: {}, version: 1 }));
  const flags = createFlags(() => ({ shown: ["converted"] }));
  await new Promise(process.nextTick);
  expect(await stored()).toEqual({ state: { shown: ["converted"] }, version: 2 });
  expect(flags.persist.hasHydrated()).toBe(true);
});

test("is hydrated even if the device's storage fails", async () => {
  jest.spyOn(console, "error").mockImplementation(() => {});
  // Phones read asynchronously.
  jest.spyOn(storage, "getItem").mockReturnValue(Promise.reject(new Error("disk")));
  const flags = createFlags();
  expect(flags.getState().hydrated).toBe(false);
  await new Promise(process.nextTick);
  expect(flags.getState()).toMatchObject({ hydrated: true, shown: ["default"] });
});

test("a change before hydration doesn't overwrite the stored record", async () => {
  const record = JSON.stringify({ state: { shown: ["stored"] }, version: 2 });
  void storage.setItem("flags", record);
  // Phones read asynchronously.
  jest.spyOn(storage, "getItem").mockReturnValueOnce(Promise.resolve(record));
  const flags = createFlags();
  flags.setState({ draft: "early" });
  expect(await storage.getItem("flags")).toBe(record);
  await new Promise(process.nextTick);
  expect(flags.getState()).toMatchObject({ shown: ["stored"], draft: "early" });
  expect((await stored()).state).toEqual({ shown: ["stored"] });
});

test("stores throttled fields once a second, or immediately with any other change", async () => {
  jest.useFakeTimers();
  const prices = createPersistedStore<{ price: number; bet: string }>(
    { name: "flags", throttledFields: ["price"] },
    () => ({
      price: 0,
      bet: "",
    }),
  );
  const change = async (changes: { price?: number; bet?: string }) => {
    prices.setState(changes);
    return (await stored())?.state;
  };
  await change({ bet: "a" });
  expect(await change({ price: 1 })).toEqual({ price: 0, bet: "a" });
  jest.advanceTimersByTime(600);
  expect(await change({ price: 2 })).toEqual({ price: 0, bet: "a" });
  jest.advanceTimersByTime(400);
  expect((await stored()).state).toEqual({ price: 2, bet: "a" });
  await change({ price: 3 });
  expect(await change({ bet: "b" })).toEqual({ price: 3, bet: "b" });
  jest.useRealTimers();
});
