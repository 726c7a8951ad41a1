import { Spoken } from "../../design/primitives/Spoken";
import { Text, type TextProps } from "../../design/primitives/Text";
import type { Outcome } from "../../foundation/graphql/enumerations";
import type { Projection } from "../events/events";
import { getPickInfo } from "./gameModes";
import { getPickLabel } from "./pickLabels";

type Props = Omit<TextProps, "children"> & { pick: { outcome: Outcome; projection: Projection } };

/** "↑ 25.5 Points". */
export const PickInfo = ({ pick: { outcome, projection }, ...text }: Props) => (
  <>
    <Text {...text} aria-hidden>
      {getPickInfo(outcome, projection)}
    </Text>
    <Spoken>{getPickLabel(outcome, projection)}</Spoken>
  </>
);
