/*
 * Draws the strip above the picks of one event: logos, a title and a time label, inside a border
 * that the pick cards below continue. While the event is undefined, the row is empty but keeps its
 * height, so the content below doesn't move when the event arrives. Full NFL seasons are a special
 * case in each of the three parts, since they have no two teams or starting time to show.
 */
import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { isCollegeSport, nflFullSeason } from "../../sports/fantasy/leagues";
import { useToday } from "../../sports/fantasy/renderDate";
import { MergedLogos } from "../../sports/logos/MergedLogos";
import { type EventV2, isTeamEvent } from "../events/events";
import { gameUtils } from "../events/gameUtils";
import { LeagueLogo } from "../leagues/LeagueLogo";

/** The box around an event's header. Only its upper corners are round, because the picks follow below. */
export const BorderTopWrapper = ({ children }: PropsWithChildren) => (
  <Box borderColor="gray6" style={styles.top}>
    {children}
  </Box>
);

/**
 * Events without teams show the logo of their league. If a team event comes without its list of
 * teams, both logos and short codes are passed as undefined.
 */
function Logos({ event }: { event: EventV2 }) {
  if (!isTeamEvent(event) || nflFullSeason(event.league)) return <LeagueLogo league={event.league} />;
  const [away, home] = event.teams ?? [];
  const size = isCollegeSport(event.league) ? 24 : 16;
  return (
    <MergedLogos
      renderMode="team"
      logos={[away, home]}
      overlap={6}
      borderColor={designSystem.colors.gray8}
      imageShape="square"
      borderRadius={8}
      backdropSizes={[28, 24]}
      logoSizes={[size, size]}
      teamShortCodes={[away?.name, home?.name]}
    />
  );
}

/**
 * The bullet belongs to this text, not to the title, so an event without a date leaves no stray
 * bullet behind.
 */
function getTimeText(event: EventV2) {
  if (nflFullSeason(event.league) || !event.date) return "";
  return `• ${gameUtils.createTimeLabel(event, /* player */ undefined, /* withTeeTime */ false)}`;
}

/**
 * In a narrow row the time is cut first: the title doesn't shrink, but may take at most 60% of the
 * width.
 */
export function BasicEventHeader({ event, height = 56 }: { event: EventV2 | undefined; height?: number }) {
  useToday();
  const isLive = !!event && gameUtils.isLive(event);
  return (
    <BorderTopWrapper>
      <Row height={height} alignItems="center" paddingLeft="s16" paddingRight="s8">
        {event ? (
          <>
            <Logos event={event} />
            <Text variant="bodyMedium" numberOfLines={1} flexShrink={0} maxWidth="60%" marginLeft="s8" marginRight="s4">
              {nflFullSeason(event.league) ? "NFL Full Season" : gameUtils.createTitleLabel(event)}
            </Text>
            <Text
              variant="bodyMedium"
              numberOfLines={1}
              flexShrink={1}
              color={isLive ? "red2" : "gray2"}
              fontWeight={isLive ? "600" : undefined}
            >
              {getTimeText(event)}
            </Text>
          </>
        ) : null}
      </Row>
    </BorderTopWrapper>
  );
}

const styles = StyleSheet.create({
  top: { borderWidth: 1, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
});
