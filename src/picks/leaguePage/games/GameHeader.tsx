import { ChevronDownIcon } from "../../../design/icons/chevronIcons";
import { Row, TouchableBox } from "../../../design/primitives/Box";
import { Picture } from "../../../design/primitives/Picture";
import { Text } from "../../../design/primitives/Text";
import { designSystem } from "../../../design/tokens/designSystem";
import { isUFC } from "../../../sports/fantasy/leagues";
import { MergedLogos } from "../../../sports/logos/MergedLogos";
import { type EventV2, eventUtils, isIndividualEvent, type Team } from "../../events/events";
import { gameUtils } from "../../events/gameUtils";
import { useLiveGamePeriod } from "../../events/livePeriod";
import { useLeagueConfig } from "../../leagues/useLeagueConfig";
import { getEventTime, getRound, RoundBadge } from "../eventInfo";

const logoStyle = {
  overlap: 14,
  backdropSizes: [40, 36],
  imageShape: "square",
  borderColor: designSystem.colors.gray8,
} as const;
const photoSize = { width: 36, height: 36 };

/** Returns the font size of a team's name that replaces its logo. */
function getNameFontSize({ name }: Team) {
  const { length } = name ?? "";
  if (length <= 2) return 16;
  return length <= 4 ? 12 : 8;
}

function GameLogos({ game }: { game: EventV2 }) {
  const { leagueColor } = useLeagueConfig(game.league);
  if (isUFC(game.league) && isIndividualEvent(game)) {
    const [firstFighter, secondFighter] = game.players ?? [];
    const logos = [firstFighter, secondFighter].map((fighter) => ({ icon: fighter?.icon ?? "", color: leagueColor }));
    return (
      <MergedLogos
        {...logoStyle}
        renderMode="player"
        league={game.league}
        logos={logos}
        playerImageSizes={photoSize}
        imagePlayerBgColor={leagueColor}
      />
    );
  }
  const [away, home] = eventUtils.getTeams(game);
  if (!away || !home) return <Picture source={game.icon} width={36} height={36} />;
  return (
    <MergedLogos
      {...logoStyle}
      renderMode="team"
      logos={[away, home]}
      showFullTeamName
      teamShortCodes={[away.name, home.name]}
      fontSizes={[getNameFontSize(away), getNameFontSize(home)]}
    />
  );
}

function GameTime({ game }: { game: EventV2 }) {
  const period = useLiveGamePeriod(game);
  const isLive = gameUtils.isLive(game);
  return (
    <Text
      variant={isLive ? "titleSmall" : "bodySmall"}
      color={gameUtils.getEventInfoTextColor(/* isVoided */ false, isLive)}
      textAlign="right"
    >
      {(isLive && period) || getEventTime(game)}
    </Text>
  );
}

type Props = { game: EventV2; isOpen: boolean; onPress: () => void; testID: string };

export function GameHeader({ game, isOpen, onPress, testID }: Props) {
  const round = getRound(game);
  return (
    <TouchableBox role="button" aria-expanded={isOpen} onPress={onPress}>
      <Row alignItems="center" gap="s12" padding="s16" testID={testID}>
        <GameLogos game={game} />
        <Text variant="titleMedium" flex={1} numberOfLines={2}>
          {gameUtils.createTitleLabel(game)}
        </Text>
        {round ? <RoundBadge label={`R${round}`} /> : null}
        <GameTime game={game} />
        <ChevronDownIcon />
      </Row>
    </TouchableBox>
  );
}
