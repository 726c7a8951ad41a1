import { createPersistedStore } from "../foundation/stores/persistedStore";
import { clearWithUser } from "../foundation/stores/userData";

type KnownApplicant = {
  /** Names the user at the service that scans identity documents. */
  applicantId: string;
  hydrated: boolean;
};

/**
 * Whose ID is being scanned, also for a window that comes back from the provider's page. Loaded at the start, so that it
 * goes with the user whether or not there was a scan.
 */
export const useKnownApplicant = createPersistedStore<KnownApplicant>(
  { name: "global-storage", version: 2 }, // so named on all phones
  () => ({ applicantId: "", hydrated: false }),
);

clearWithUser(() => useKnownApplicant.setState({ applicantId: "" }));
