import { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";

export const GAP_WIDTH = 8;

/** How much of the tile a slot takes, in percent. */
function calculateTileButtonWidth(
  isAllowed: boolean,
  isOtherAllowed: boolean,
  halfWidthPercent: number,
  hasSwap: boolean,
  hasOtherSwap: boolean,
  containerWidth?: number,
) {
  const thirds = (count: number) =>
    containerWidth ? (((containerWidth - GAP_WIDTH) * count) / 3) * (100 / containerWidth) : count === 1 ? 30 : 70;
  if (!isAllowed) return hasSwap ? thirds(1) : 0;
  if (isOtherAllowed) return halfWidthPercent;
  return hasOtherSwap ? thirds(2) : 100;
}

type Slot = { width: number; isSwapButton: boolean };

/** A side that can't be picked leaves its place to the other one, or to a button for what else is offered at this value. */
export function layOutTileButtons(
  allowedOutcomes: Projection["allowedOptions"] | undefined,
  offeredCount: number,
  containerWidth?: number,
): Record<Outcome, Slot> {
  const isAllowed = (side: Outcome) => !!allowedOutcomes?.some(({ outcome }) => outcome === side);
  const [more, less] = [isAllowed(Outcome.More), isAllowed(Outcome.Less)];
  const half = containerWidth ? ((containerWidth - GAP_WIDTH) / 2) * (100 / containerWidth) : 50;
  const canSwap = more !== less && offeredCount > 1;
  const [moreSwaps, lessSwaps] = [canSwap && less, canSwap && more];
  return {
    [Outcome.More]: {
      width: calculateTileButtonWidth(more, less, half, moreSwaps, lessSwaps, containerWidth),
      isSwapButton: moreSwaps,
    },
    [Outcome.Less]: {
      width: calculateTileButtonWidth(less, more, half, lessSwaps, moreSwaps, containerWidth),
      isSwapButton: lessSwaps,
    },
  };
}
