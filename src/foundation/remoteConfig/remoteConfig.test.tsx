import { act, renderHook } from "@testing-library/react-native";
import {
  activateRemoteConfig,
  getAllRemoteConfigs,
  getRemoteConfigByKey,
  FirebaseRemoteSettings as Keys,
  refetchRemoteConfigs,
  useFetchAndActivateFirebaseRemoteConfigs,
} from "./remoteConfig";

const service = jest.spyOn(globalThis, "fetch");
const respondWith = (values: Record<string, string | null> | null) =>
  service.mockResolvedValueOnce(Response.json(values));
const mountScreen = () => act(async () => void (await renderHook(useFetchAndActivateFirebaseRemoteConfigs)));

test("values are unset until a fetch succeeds, and a failed fetch keeps them", async () => {
  service.mockRejectedValueOnce(new Error("offline"));
  await mountScreen();
  const unset = getRemoteConfigByKey(Keys.FANTASY_MIN_ENTRY_AMOUNT);
  expect([unset.asNumber(), unset.asBoolean(), unset.asString()]).toEqual([0, false, ""]);

  respondWith({ fantasy_min_entry_amount: "5", kyc_dob_first: "true", max_picks_for_perfect_play: null });
  await mountScreen();
  expect(getRemoteConfigByKey(Keys.FANTASY_MIN_ENTRY_AMOUNT).asNumber()).toBe(5);
  expect(getRemoteConfigByKey(Keys.KYC_DOB_FIRST).asBoolean()).toBe(true);

  service.mockRejectedValueOnce(new Error("too many"));
  await expect(refetchRemoteConfigs()).rejects.toThrow("too many");
  respondWith(null);
  await expect(refetchRemoteConfigs()).rejects.toThrow();
  expect(Object.keys(getAllRemoteConfigs())).toEqual(["fantasy_min_entry_amount", "kyc_dob_first"]);
});

test("refetched values apply after they are activated", async () => {
  respondWith({ fantasy_min_entry_amount: "10" });
  await refetchRemoteConfigs();
  expect(getRemoteConfigByKey(Keys.FANTASY_MIN_ENTRY_AMOUNT).asNumber()).not.toBe(10);
  await activateRemoteConfig();
  expect(getRemoteConfigByKey(Keys.FANTASY_MIN_ENTRY_AMOUNT).asNumber()).toBe(10);
});
