import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";

type ClosedBanners = Readonly<Record<string, number>>;

type EntriesWarnings = {
  /** When the record of a closed banner expires, by the entry's id. */
  closedEntryWarningBanners: ClosedBanners;
  actions: {
    addToEntryWarningBanners: (entryId: string, expiresAt: number) => void;
    /** Removes the expired records. */
    removeFromEntryWarningBanners: (now: number) => void;
  };
};

export const useEntriesWarningStore = createPersistedStore<EntriesWarnings>(
  { name: "warning-banner-store" },
  (set) => ({
    closedEntryWarningBanners: {},
    actions: {
      addToEntryWarningBanners: (entryId, expiresAt) =>
        set(({ closedEntryWarningBanners: closed }) => ({
          closedEntryWarningBanners: { ...closed, [entryId]: expiresAt },
        })),
      removeFromEntryWarningBanners: (now) =>
        set(({ closedEntryWarningBanners: closed }) => ({
          closedEntryWarningBanners: Object.fromEntries(Object.entries(closed).filter(([, until]) => until > now)),
        })),
    },
  }),
);
clearOnSignOut(() => useEntriesWarningStore.setState({ closedEntryWarningBanners: {} }));
