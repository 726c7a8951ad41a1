import { Text } from "../../primitives/Text";
import type { MeasuredTextProps } from "./types";

export const MeasuredText = ({ onLines, ...props }: MeasuredTextProps) => (
  <Text {...props} onTextLayout={({ nativeEvent }) => onLines(nativeEvent.lines.map(({ text }) => text))} />
);
