import { Text, type TextProps } from "../../design/primitives/Text";
import { type OptionNameRequest, useOptionName } from "./optionNames";

export function OptionName({
  optionType,
  marketType,
  homeTeam,
  awayTeam,
  fallback,
  sportName,
  isDisplayFullName = false,
  ...textProps
}: OptionNameRequest & Omit<TextProps, "children">) {
  const request = { optionType, marketType, homeTeam, awayTeam, fallback, sportName, isDisplayFullName };
  return <Text {...textProps}>{useOptionName(request)}</Text>;
}
