import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearOnSignOut } from "../foundation/stores/userData";

type ApplicantStore = {
  /** The user's id at the service that scans identity documents. */
  applicantId: string;
  /** Set by `createPersistedStore` once the stored id is restored. */
  hydrated: boolean;
};

/** Stored, because in browsers the provider's page replaces the app. */
export const useApplicantStore = createPersistedStore<ApplicantStore>(
  { name: "global-storage", version: 2 }, // existing phones have stored it under this name
  () => ({ applicantId: "", hydrated: false }),
);

clearOnSignOut(() => useApplicantStore.setState({ applicantId: "" }));
