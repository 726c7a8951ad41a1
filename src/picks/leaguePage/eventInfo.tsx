import { StyleSheet } from "react-native";
import { Badge } from "../../design/primitives/Badge";
import { designSystem } from "../../design/tokens/designSystem";
import { EventAttributesType } from "../../foundation/graphql/enumerations";
import { type EventV2, findEventAttribute } from "../events/events";
import { gameUtils } from "../events/gameUtils";

export const RoundBadge = ({ label }: { label: string }) => <Badge label={label} style={styles.badge} />;

const styles = StyleSheet.create({
  badge: { alignSelf: "center", backgroundColor: designSystem.colors.darkBlue },
});

export const getRound = (event: EventV2) => findEventAttribute(event, EventAttributesType.RoundNumber);

/** Returns an event's time or state, or a tournament's dates if it has no time. */
export const getEventTime = (event: EventV2) =>
  gameUtils.createTimeLabel(event) ||
  gameUtils.formatTournamentDates(
    findEventAttribute(event, EventAttributesType.TournamentStartDateTime) ?? "",
    findEventAttribute(event, EventAttributesType.TournamentEndDateTime) ?? "",
  );
