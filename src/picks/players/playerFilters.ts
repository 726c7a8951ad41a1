import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearOnSignOut } from "../../foundation/stores/userData";
import type { EventV2, Player, Projection } from "../events/events";
import { eventUtils } from "../events/events";

export const Filters = { Position: "Position", Projection: "Projection" } as const;
export type Filters = (typeof Filters)[keyof typeof Filters];

type SelectedFilters = {
  /** The key of the selected statistic. */
  playerProjectionFilter?: string;
  playerProjectionLabel?: string;
  /** With "All", don't call `filterPositionFunction`: it would match nobody. */
  playerPositionFilter?: string;
  playerPositionDescription?: string;
};

type PlayerFilters = SelectedFilters & {
  actions: {
    setPlayerProjectionFilter: (key: string, label: string) => void;
    resetProjectionsFilter: () => void;
    setPlayerPositionFilter: (position: string, description: string) => void;
    resetPositionFilter: () => void;
    resetAllFilters: () => void;
    /** Whether a player has the selected statistic. */
    filterProjectionsFunction: (player: Pick<Player, "projections">) => boolean;
    /** Whether a player has the selected position. */
    filterPositionFunction: (player: Pick<Player, "position">) => boolean;
  };
};

const noProjection = { playerProjectionFilter: undefined, playerProjectionLabel: undefined };
const noPosition = { playerPositionFilter: undefined, playerPositionDescription: undefined };

/** Other positions that a filter also matches: "P" shows all pitchers. */
const specialPositionFilter: Record<string, string[]> = { P: ["RP", "SP"] };

/** The filters that the user has selected on the leagues' pages. */
export const usePlayerFiltersStore = createPersistedStore<PlayerFilters>(
  { name: "playerFilters-storage", version: 2 },
  (set, get) => ({
    actions: {
      setPlayerProjectionFilter: (playerProjectionFilter, playerProjectionLabel) =>
        set({ playerProjectionFilter, playerProjectionLabel }),
      resetProjectionsFilter: () => set(noProjection),
      setPlayerPositionFilter: (playerPositionFilter, playerPositionDescription) =>
        set({ playerPositionFilter, playerPositionDescription }),
      resetPositionFilter: () => set(noPosition),
      resetAllFilters: () => set({ ...noProjection, ...noPosition }),
      filterProjectionsFunction({ projections }) {
        const { playerProjectionFilter: selectedKey } = get();
        return !selectedKey || !!projections?.some(({ key }) => key === selectedKey);
      },
      filterPositionFunction({ position }) {
        const { playerPositionFilter: selected } = get();
        if (!selected || position === selected) return true;
        return !!specialPositionFilter[selected]?.includes(position ?? "");
      },
    },
  }),
);

clearOnSignOut(() => usePlayerFiltersStore.getState().actions.resetAllFilters());

/** Returns the statistics of these events' players, sorted and without duplicates. */
export function listProjections(events: readonly EventV2[] | null | undefined): Projection[] {
  const projections = events?.flatMap(eventUtils.getAllPlayers).flatMap((player) => player.projections ?? []) ?? [];
  const byKey = new Map(projections.map((projection) => [projection.key, projection]));
  return [...byKey.values()].sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
}
