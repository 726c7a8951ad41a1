import { Text, type TextProps } from "../../design/primitives/Text";
import { type MarketNameParams, type OptionNameParams, useMarketName, useOptionName } from "./names";

type Props = Omit<MarketNameParams, "replaceTeamBySide"> & Omit<TextProps, "children">;

export function MarketName({
  sportName,
  marketType,
  event,
  player,
  fallback,
  appendTeamName,
  appendPlayerName,
  appendMicroMarketDescription,
  isExtendedName,
  ...textProps
}: Props) {
  const name = useMarketName({
    sportName,
    marketType,
    event,
    player,
    fallback,
    appendTeamName,
    appendPlayerName,
    appendMicroMarketDescription,
    isExtendedName,
  });
  return <Text {...textProps}>{name}</Text>;
}

export function OptionName({
  optionType,
  marketType,
  homeTeam,
  awayTeam,
  fallback,
  sportName,
  isDisplayFullName = false,
  ...textProps
}: OptionNameParams & Omit<TextProps, "children">) {
  const request = { optionType, marketType, homeTeam, awayTeam, fallback, sportName, isDisplayFullName };
  return <Text {...textProps}>{useOptionName(request)}</Text>;
}
