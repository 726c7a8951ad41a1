import { createPersistedStore } from "../../foundation/stores/persistedStore";
import { clearWithUser } from "../../foundation/stores/userData";
import type { EventV2, Player, Projection } from "../events/events";
import { eventUtils } from "../events/events";

/** The two ways to narrow a league's players. */
export const Filters = { Position: "Position", Projection: "Projection" } as const;
export type Filters = (typeof Filters)[keyof typeof Filters];

type Chosen = {
  /** The key of the statistic by which players are shown. */
  playerProjectionFilter?: string;
  playerProjectionLabel?: string;
  /** "All" stands for every position. */
  playerPositionFilter?: string;
  playerPositionDescription?: string;
};

type PlayerFilters = Chosen & {
  actions: {
    setPlayerProjectionFilter: (key: string, label: string) => void;
    resetProjectionsFilter: () => void;
    setPlayerPositionFilter: (position: string, description: string) => void;
    resetPositionFilter: () => void;
    resetAllFilters: () => void;
    /** Whether a player has the chosen statistic. */
    filterProjectionsFunction: (player: Pick<Player, "projections">) => boolean;
    /** Whether a player has the chosen position. While that is "All", don't ask. */
    filterPositionFunction: (player: Pick<Player, "position">) => boolean;
  };
};

const noProjection = { playerProjectionFilter: undefined, playerProjectionLabel: undefined };
const noPosition = { playerPositionFilter: undefined, playerPositionDescription: undefined };

/** One position of a league may stand for several of its players'. */
const specialPositionFilter: Record<string, string[]> = { P: ["RP", "SP"] };

/** What the user has chosen on the leagues' pages. */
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
        const { playerProjectionFilter: chosen } = get();
        return !chosen || !!projections?.some(({ key }) => key === chosen);
      },
      filterPositionFunction({ position }) {
        const { playerPositionFilter: chosen } = get();
        return !chosen || position === chosen || !!specialPositionFilter[chosen]?.includes(position ?? "");
      },
    },
  }),
);

clearWithUser(() => usePlayerFiltersStore.getState().actions.resetAllFilters());

/** The statistics that the players of these events have, each as it was listed last. */
export function listProjections(events: readonly EventV2[] | null | undefined): Projection[] {
  const projections = events?.flatMap(eventUtils.getAllPlayers).flatMap((player) => player.projections ?? []) ?? [];
  const byKey = new Map(projections.map((projection) => [projection.key, projection]));
  return [...byKey.values()].sort((one, other) => (one.order ?? 0) - (other.order ?? 0));
}
