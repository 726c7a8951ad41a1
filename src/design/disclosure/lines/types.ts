import type { TextProps } from "../../primitives/Text";

export type MeasuredTextProps = Omit<TextProps, "children"> & {
  children: string;
  /** Hears the text of each line once they are laid out. */
  onLines: (lines: string[]) => void;
};
