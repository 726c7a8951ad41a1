/*
 * Draws one pick of an entry: picture, player, projection, result mark and progress bar, then a
 * line or combo link to the next pick. The pick comes from the entry, while `usePickValue` adds
 * faster values from the projection store during a game. That subscription sits in `PickProgress`,
 * below the memoised card, so a new value doesn't render the rest. The event may arrive later than
 * the pick; until then team details are left out and the pick's own data is shown.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Touchable } from "../../design/primitives/Touchable";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { checkIfRegularProjection } from "../../sports/fantasy/projectionTypes";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import type { DetailedPick } from "../entries/knownEntries";
import { PickMark } from "../entries/PickMarks";
import { PickProjectionsIcons } from "../entries/PickProjectionsIcons";
import { Progressbar } from "../entries/Progressbar";
import { getDecidedStatus, getIsStandardVoid } from "../entries/pickStatus";
import { type EventV2, eventUtils } from "../events/events";
import { gameUtils } from "../events/gameUtils";
import { usePlayerPicture } from "../leagues/playerPicture";
import { PlayerDescription } from "../players/PlayerDetails";
import { ProjectionDescription } from "../players/ProjectionDescription";
import { allPlayerPropsSelector, usePlayerProjections } from "../projections/playerProps";
import { getLineValue } from "../slip/projectionChanges";
import { EdgeComboIcon } from "../slip/slipIcons";
import { showAcceptEdgeComboPairModal } from "../slipSheets/openSheets";

type Props = {
  /**
   * `memo` compares by reference, so an unchanged pick has to stay the same object between
   * renders, as do the event and the partner. Fresh copies would render each card again.
   */
  pick: DetailedPick;
  /** Undefined until the events have loaded. */
  event: EventV2 | undefined;
  /**
   * The last card closes the box around the picks and has neither a line nor a combo link below
   * it, even if a partner is given.
   */
  isLast: boolean;
  /** The next pick, if the two form an edge combo. */
  comboPartner: DetailedPick | undefined;
};

/**
 * The pick's colours are written after the event's team and so replace its colours. They are also
 * there before the event has loaded, when spreading a missing team adds nothing.
 */
function Picture({ pick, event }: Pick<Props, "pick" | "event">) {
  const { player, league, teamId, teamColor, secondaryTeamColor } = pick;
  const team = { ...eventUtils.getTeamById(event, teamId), color: teamColor, secondaryColor: secondaryTeamColor };
  const picture = usePlayerPicture(player, league, team);
  // Without the event, the league's logo would flash before the team's.
  return <PlayerProfileImage {...picture} teamImageUrl={event && picture.teamImageUrl} />;
}

/** Returns the statistic's current value. In a live game, the player's projections are updated before the entry. */
function usePickValue({ eventId, player, projection, currentValue, result }: DetailedPick) {
  // The selector returns just the one value, not the list it searches, so the component renders
  // again only when that value changes.
  const liveValue = usePlayerProjections((state) => {
    // The store may already hold the player's projections for the next event. Then `null` makes this list empty.
    const projections = allPlayerPropsSelector(player.id, { eventId, projections: null })(state);
    // Key and type must both match, because projections of different types can share the key of a
    // statistic.
    return projections.find(({ key, type }) => key === projection.key && type === projection.type)?.currentValue;
  });
  // Once there is a result, the entry's own value is final and the store is ignored. Before that,
  // `??` falls back only if the store has no value: a live 0 is shown even if the entry says 3,
  // and without a live value an entry's 12 is shown.
  return result ? currentValue : (liveValue ?? currentValue);
}

function PickProgress({ pick }: Pick<Props, "pick">) {
  const { eventStatus, result, voidType, outcome, projection } = pick;
  const value = usePickValue(pick);
  // A missing value is normal before the game, so it counts as loading only after the start. A
  // standard void is excepted too, since its bar would otherwise wait for a value that isn't
  // needed.
  const hasStarted = eventStatus === "IN_PROGRESS" || gameUtils.hasEnded(eventStatus);
  return (
    <Progressbar
      value={value}
      max={getLineValue(projection)}
      result={result}
      voidType={voidType}
      outcome={outcome}
      loading={value === null && hasStarted && !getIsStandardVoid(result, voidType)}
    />
  );
}

/**
 * The empty ring for an undecided pick is as large as the mark, 20 by 20, so the card doesn't
 * shift when the result comes in. Its radius of 10, half the size, makes it a circle.
 */
function ResultMark({ pick }: Pick<Props, "pick">) {
  const status = getDecidedStatus(pick);
  if (!status) return <Box width={20} height={20} borderColor="gray5" style={styles.ring} />;
  return <PickMark size={20} status={status} />;
}

/**
 * Drawn by the first pick of the pair, in place of the line between the two cards.
 */
function ComboLink({ picks: [first, second], event }: { picks: [DetailedPick, DetailedPick] } & Pick<Props, "event">) {
  const { t } = useTranslation("edge_combo_modal");
  // Here the colour comes from the event's team and overrides the one in the pick. Without the
  // event, colour and icon become empty strings, so the sheet gets strings in either case.
  const withTeam = (pick: DetailedPick) => {
    const team = eventUtils.getTeamById(event, pick.teamId);
    return { ...pick, teamColor: team?.color ?? "", teamIcon: team?.icon ?? "" };
  };
  // Reuses the sheet that accepts a combo in the slip. "info" is passed because the entry has
  // already been placed.
  const explain = () =>
    showAcceptEdgeComboPairModal({ edgeCombo: [withTeam(first), withTeam(second)], displayMode: "info" });
  return (
    <Row alignItems="center" gap="s8">
      <Touchable role="button" aria-label={t("title")} hitSlop={12} onPress={explain}>
        <EdgeComboIcon width={16} height={16} color={designSystem.colors.gray3} />
      </Touchable>
      <LineSeparator style={styles.shortLine} />
    </Row>
  );
}

/** A pick of an entry with the player's progress. A new live value renders only the progress bar. */
export const EntryPickPlayerCard = memo(function EntryPickPlayerCard({ pick, event, isLast, comboPartner }: Props) {
  const { player, projection, outcome, result, voidType } = pick;
  // Decided once and handed to the descriptions and icons, so that they change together with the
  // picture, which fades to 0.4.
  const isVoided = getIsStandardVoid(result, voidType);
  return (
    <Box paddingHorizontal="s16" paddingTop="s12" borderColor="gray6" style={[styles.card, isLast && styles.last]}>
      <Row alignItems="center" gap="s12">
        <Box opacity={isVoided ? 0.4 : 1}>
          <Picture pick={pick} event={event} />
        </Box>
        <Box flex={1} gap="s4">
          <PlayerDescription
            player={player}
            teamName={eventUtils.getTeamById(event, pick.teamId)?.name}
            event={event}
            isVoided={isVoided}
          />
          <Row alignItems="center" gap="s6">
            <PickProjectionsIcons
              projection={projection}
              outcome={outcome}
              isVoided={isVoided}
              arrowStyles={checkIfRegularProjection(projection.type) ? undefined : styles.arrowBelowBadge}
            />
            <Box flex={1}>
              <ProjectionDescription selectedProjection={projection} isVoided={isVoided} />
            </Box>
          </Row>
        </Box>
        <Box width={24} alignItems="center">
          <ResultMark pick={pick} />
        </Box>
      </Row>
      <Box marginVertical="s8">
        <PickProgress pick={pick} />
      </Box>
      {isLast ? null : comboPartner ? (
        <ComboLink picks={[pick, comboPartner]} event={event} />
      ) : (
        <LineSeparator style={styles.line} />
      )}
    </Box>
  );
});

/**
 * A card has borders only at its sides. Stacked under `BorderTopWrapper` the cards form one box,
 * which the last one closes with the same radius of 16 as the upper corners.
 */
const styles = StyleSheet.create({
  card: { borderLeftWidth: 1, borderRightWidth: 1 },
  last: { borderBottomWidth: 1, borderBottomLeftRadius: 16, borderBottomRightRadius: 16, marginBottom: 16 },
  ring: { borderWidth: 2, borderRadius: 10 },
  /** Special projections have a badge, whose edge covers that of the arrow. */
  arrowBelowBadge: { marginLeft: -3 },
  line: { backgroundColor: designSystem.colors.gray6 },
  shortLine: { flex: 1, backgroundColor: designSystem.colors.gray6 },
});
