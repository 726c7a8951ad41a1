import { Text, type TextProps } from "../../design/primitives/Text";
import { type MarketNameRequest, useMarketName } from "./marketNames";

type Props = Omit<MarketNameRequest, "replaceTeamBySide"> & Omit<TextProps, "children">;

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
