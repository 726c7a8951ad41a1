import { createContext, memo, use } from "react";
import { Text, type TextProps } from "../../design/primitives/Text";
import { type OptionNameParams, useMarketName, useOptionName } from "../markets/names";
import type { SbkPerson } from "../markets/records";

/** A game's name like "DEN @ LAL", for lists with several games. Screen readers say it with each option. */
export const GameNameContext = createContext<string | undefined>(undefined);

type Props = Omit<OptionNameParams, "isDisplayFullName"> &
  Omit<TextProps, "children"> & { player?: SbkPerson; marketFallback: string };

/**
 * The name of an option on its button. Screen readers also say the market: "Total points, 45 or more". Memoized, because prices
 * change much more often.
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
