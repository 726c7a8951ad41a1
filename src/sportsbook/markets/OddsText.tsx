import { Text, type TextProps } from "../../design/primitives/Text";
import { useFormatOdds } from "./odds";

type Props = Omit<TextProps, "children"> & { odds: number | null | undefined };

/** A price as the user likes to read odds. */
export const Odds = ({ odds, ...textProps }: Props) => <Text {...textProps}>{useFormatOdds(odds)}</Text>;
