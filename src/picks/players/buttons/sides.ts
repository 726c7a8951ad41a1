import { Outcome } from "../../../foundation/graphql/enumerations";
import type { Projection } from "../../events/events";

export const sideNames: Record<Outcome, string> = { [Outcome.More]: "More", [Outcome.Less]: "Less" };

/** What the presentations of More and Less have in common. */
export type Sides = {
  allowedOutcomes: Projection["allowedOptions"] | undefined;
  /** The side that stands in the slip. */
  selection?: Outcome;
  onSelection: (outcome: Outcome) => void;
  onRemove: () => void;
  /** The id of the line that they are about. */
  lineId?: string;
  testID?: string;
};

/** Says in a browser, where the keyboard goes from button to button, what there is to be more or less of. */
export const describedBy = (lineId: string | undefined): object => ({ "aria-describedby": lineId });
