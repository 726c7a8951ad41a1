import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";

type ClosedBanners = Readonly<Record<string, number>>;

type EntriesWarnings = {
  /** When a closed banner may show again, by the entry's id. */
  closedEntryWarningBanners: ClosedBanners;
  actions: {
    addToEntryWarningBanners: (entryId: string, expiresAt: number) => void;
    /** Removes the banners that may show again. */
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
