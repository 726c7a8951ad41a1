import { common } from "../tokens/common";
import { Text, type TextProps } from "./Text";

/** A text for screen readers alone, in place of what only the eye can put together. */
export const Spoken = (props: TextProps) => <Text {...props} style={common.unseen} />;
