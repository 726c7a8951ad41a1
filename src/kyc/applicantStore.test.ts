import { storage as pageStorage } from "../device/storage/storage";
import type { KeyValueStorage } from "../device/storage/types";
import { clearUserData } from "../foundation/stores/userData";
import { useApplicantStore } from "./applicantStore";

/** The storage with the type that it has on phones, where its functions return promises. */
const storage: KeyValueStorage = pageStorage;

test("the stored id of a scan's applicant is restored, and cleared when the user signs out", async () => {
  await storage.setItem("global-storage", '{"state":{"applicantId":"ap1"},"version":2}');
  await useApplicantStore.persist.rehydrate();
  expect(useApplicantStore.getState().applicantId).toBe("ap1");
  clearUserData();
  expect(await storage.getItem("global-storage")).toBe('{"state":{"applicantId":""},"version":2}');
});
