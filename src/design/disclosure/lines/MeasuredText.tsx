import { Text } from "../../primitives/Text";
import type { MeasuredTextProps } from "./types";

/** A text that reports the lines into which it was broken. */
export const MeasuredText = ({ onLines, ...props }: MeasuredTextProps) => (
  <Text {...props} onTextLayout={({ nativeEvent }) => onLines(nativeEvent.lines.map(({ text }) => text))} />
);
