import { memo, use } from "react";
import { Text, type TextProps } from "../../design/primitives/Text";
import { useMarketName } from "../markets/marketNames";
import { type OptionNameRequest, useOptionName } from "../markets/optionNames";
import type { SbkPerson } from "../markets/records";
import { GameNameContext } from "./GameNameContext";

type Props = Omit<OptionNameRequest, "isDisplayFullName"> &
  Omit<TextProps, "children"> & { player?: SbkPerson; marketFallback: string };

/**
 * The name of an option on its button. Who can't see the market around it hears that, too: "Total, 45 or more". New prices
 * don't redraw it.
 */
export const ButtonName = memo(function ButtonName({
  optionType,
  marketType,
  homeTeam,
  awayTeam,
  sportName,
  fallback,
  player,
  marketFallback,
  ...textProps
}: Props) {
  const name = useOptionName({ optionType, marketType, homeTeam, awayTeam, sportName, fallback });
  const marketName = useMarketName({
    sportName,
    marketType,
    event: { home_team: homeTeam, away_team: awayTeam },
    player,
    fallback: marketFallback,
    appendPlayerName: true,
    appendTeamName: true,
  });
  const label = [marketName, name, use(GameNameContext)].filter(Boolean).join(", ");
  return (
    <Text {...textProps} aria-label={label}>
      {name}
    </Text>
  );
});
