import { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../../sports/fantasy/events";

export const sideNames: Record<Outcome, string> = { [Outcome.More]: "More", [Outcome.Less]: "Less" };

/** What the presentations of More and Less have in common. */
export type Sides = {
  allowedOutcomes: Projection["allowedOptions"] | undefined;
  /** The side that stands in the slip. */
  selection?: Outcome;
  onSelection: (outcome: Outcome) => void;
  onRemove: () => void;
  testID?: string;
};
