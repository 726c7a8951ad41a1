import type { ComponentProps } from "react";
import { LineSeparator } from "./LineSeparator";

type Props = {
  /** A white line that barely shows. It takes no `style`. */
  light?: boolean;
  /** The part that it takes of a row. */
  flex?: number;
  vertical?: boolean;
  /** Of a light vertical line. */
  height?: number;
  style?: ComponentProps<typeof LineSeparator>["style"];
};

export const Separator = ({ light = false, flex, vertical = false, height = 40, style }: Props) => (
  <LineSeparator
    vertical={vertical}
    variant={light ? "light" : undefined}
    style={[{ flex }, light ? { opacity: 0.1, ...(vertical && { height, marginTop: 2 }) } : style]}
  />
);
