import type { TextProps } from "../../primitives/Text";

export type MeasuredTextProps = Omit<TextProps, "children"> & {
  children: string;
  /** Called with the text of each line after layout. */
  onLines: (lines: string[]) => void;
};
