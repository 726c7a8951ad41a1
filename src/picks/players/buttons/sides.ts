import type { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";
import type { PlayerLine } from "../../slip/pickLabels";

/** What the presentations of More and Less have in common. */
export type Sides = {
  /** For the buttons' accessibility labels. */
  line: PlayerLine;
  allowedOutcomes: Projection["allowedOptions"] | undefined;
  /** The side that stands in the slip. */
  selection?: Outcome;
  onSelection: (outcome: Outcome) => void;
  onRemove: () => void;
  testID?: string;
};
