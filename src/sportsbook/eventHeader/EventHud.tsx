import { StyleSheet } from "react-native";
import { CloseIcon } from "../../design/icons/CloseIcon";
import { Banner } from "../../design/primitives/Banner";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { ScoreBoardGrid } from "../../sports/scoreboard/ScoreBoardGrid";
import { useScoreBoard } from "../../sports/scoreboard/useScoreBoard";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { getTeamName } from "../markets/names";
import { EventTime, useEventTime } from "./EventStatus";
import { SgcBadge } from "./eventIcons";
import { EventHudDetails } from "./matchUp/EventHudDetails";
import { useSgcInfoStore, useShowSgcInfo } from "./sameGame";
import { type Side, sides, TeamLogo, WinnerOdds } from "./teams";

type ScoreboardProps = {
  event: SbkEvent;
  /** The heading of the column with the teams. */
  matchDetails?: string;
};

export function SbkScoreboard({ event, matchDetails }: ScoreboardProps) {
  const { breakdown, finalScoreColumns, activePeriodIndex } = useScoreBoard(event);
  return (
    <ScoreBoardGrid
      awayTeamShortCode={getTeamName(event.away_team)}
      awayTeamIcon={event.away_team.logo_url}
      homeTeamShortCode={getTeamName(event.home_team)}
      homeTeamIcon={event.home_team.logo_url}
      breakdown={breakdown}
      finalScoreColumns={finalScoreColumns}
      activePeriodIndex={activePeriodIndex}
      matchDetails={matchDetails}
    />
  );
}

/** Says that all markets of the event can be combined in one bet, a same-game combo (SGC). */
export function SgcInfo() {
  const { t } = useTranslation("event_details_sbk");
  const { showInfoSheet } = useAlerts();
  const setHideSgpInfo = useSgcInfoStore((state) => state.setHideSgpInfo);
  const explain = () =>
    showInfoSheet({ title: t("sgc_title"), description: t("sgc_description"), buttonLabel: t("got_it") });
  return (
    <Banner
      style={styles.banner}
      leftIcon={<SgcBadge />}
      message={
        <Trans i18nKey="event_details_sbk:sgc_info">
          All markets can be combined in this event.
          <Text variant="bodySmall" lineHeight={20} fontWeight="700" role="link" onPress={explain}>
            Learn more
          </Text>
        </Trans>
      }
      rightIcon={
        <Touchable role="button" aria-label={t("common:close")} hitSlop={8} onPress={() => setHideSgpInfo(true)}>
          <CloseIcon width={16} height={16} />
        </Touchable>
      }
    />
  );
}

const styles = StyleSheet.create({ banner: { marginHorizontal: 16 } });

type HudProps = {
  event: SbkEvent;
  /** The result of `getHudHeight`. */
  hudHeight: number;
  showScoreboard: boolean;
};

const EventSgcInfo = ({ event }: Pick<HudProps, "event">) =>
  useShowSgcInfo(event.is_sgp_enabled) ? (
    <Box marginTop="s8" marginBottom="s12">
      <SgcInfo />
    </Box>
  ) : null;

/** The header of an event: teams, time and score, and below them the scores by period. */
export const EventHud = ({ event, hudHeight, showScoreboard }: HudProps) => (
  <Box height={hudHeight}>
    <EventHudDetails event={event} />
    {showScoreboard ? (
      <Box marginVertical="s16">
        <SbkScoreboard event={event} />
      </Box>
    ) : null}
    <EventSgcInfo event={event} />
  </Box>
);

type TeamProps = { event: SbkEvent; side: Side };

function TeamRow({ event, side }: TeamProps) {
  return (
    <Row alignItems="center" gap="s12">
      <Row flex={1} alignItems="center" gap="s8">
        <TeamLogo event={event} side={side} size={20} marginLeft="s0" />
        <Text variant="titleSmall" numberOfLines={1} flexShrink={1}>
          {getTeamName(event[`${side}_team`])}
        </Text>
      </Row>
      <WinnerOdds event={event} side={side} />
    </Row>
  );
}

/** Shown while there are no scores by period. */
const SecondaryEventCard = ({ event }: { event: SbkEvent }) => (
  <Box gap="s6">
    <EventTime event={event} variant="bodySmall" color="gray2" />
    {sides.map((side) => (
      <TeamRow key={side} event={event} side={side} />
    ))}
  </Box>
);

const TimedScoreboard = ({ event }: { event: SbkEvent }) => (
  <SbkScoreboard event={event} matchDetails={useEventTime(event)} />
);

/** The small header, for leagues without `primary_hud`. */
export const SecondaryEventHud = ({ event, hudHeight, showScoreboard }: HudProps) => (
  <Box height={hudHeight}>
    {showScoreboard ? (
      <Box marginVertical="s16">
        <TimedScoreboard event={event} />
      </Box>
    ) : (
      <Box padding="s16">
        <SecondaryEventCard event={event} />
      </Box>
    )}
    <EventSgcInfo event={event} />
  </Box>
);
