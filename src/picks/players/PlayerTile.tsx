import { memo } from "react";
import { Pressable, StyleSheet } from "react-native";
import { PadlockIcon } from "../../design/icons/PadlockIcon";
import { DeferredContent } from "../../design/loading/deferred";
import { AnimatedPressableOpacity } from "../../design/primitives/AnimatedPressableOpacity";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { disabledFocusable } from "../../design/primitives/disabledFocusable";
import { common } from "../../design/tokens/common";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import type { EventV2, Projection } from "../events/events";
import { createPropsForPickOut } from "../events/playerDetails";
import type { LobbyPlayer } from "../events/players";
import { usePlayerPicture } from "../leagues/playerPicture";
import { areAllSuspended, isOpen } from "../projections/playerProps";
import { useSelectedPick } from "../slip/pickSlipStore";
import { PlayerDetailsTile } from "./PlayerDetailsTile";
import { PlayerTilePickButtons } from "./PlayerTilePickButtons";
import { createPickHandlers, type PickOperations } from "./pickHandlers";
import { usePlayerFiltersStore } from "./playerFilters";
import { ProjectionDescriptionTile } from "./tile/ProjectionDescriptionTile";
import {
  borderWidth,
  containerHeight,
  TileProfileImage,
  tilePaddingHorizontal,
  tilePaddingTop,
} from "./tile/TileProfileImage";
import { useShownProjection } from "./tile/useShownProjection";

type Props = PickOperations & {
  player: LobbyPlayer;
  event: EventV2;
  /** The projections that can be picked. */
  playerProjections: Projection[];
  /** Also includes suspended projections. */
  allProjections: Projection[];
  /** The section of the list that the tile is in. */
  projectionTypeSection: ProjectionType;
  containerWidth: number;
  analyticsTag?: string;
  testID?: string;
};

function Tile({ statistic, ...props }: Props & { statistic: string | undefined }) {
  const { player, event, playerProjections, allProjections, projectionTypeSection, analyticsTag, testID } = props;
  const { makeSelection, removeSelection, openPlayerPickModal } = props;
  const { team } = player;
  const picture = usePlayerPicture(player, event.league ?? team?.league ?? player.league, team);
  const pick = useSelectedPick({ eventId: event.id, playerId: player.id });
  const { projection, valueGroup, swapProjection, ...toggleProps } = useShownProjection({
    playerProjections,
    allProjections,
    statistic,
    section: projectionTypeSection,
  });
  if (!projection) return null;

  const isPicked = pick?.projection.key === projection.key && pick.projection.type === projection.type;
  const isPlayerSuspended = areAllSuspended(allProjections);
  const isSuspended = !isOpen(projection);
  const openCard = () => {
    const card = createPropsForPickOut({ event, playerProjections, player, analyticsTag });
    if (!card || !openPlayerPickModal) return;
    openPlayerPickModal(card);
    if (analyticsTag) KivoAnalytics.trackEvent(AnalyticsEvent.EXPAND_PLAYER_PROPS, { location: analyticsTag });
  };
  return (
    <AnimatedPressableOpacity
      disabled={isPlayerSuspended}
      onPress={openCard}
      // Screen readers and keyboards use the buttons inside instead: the player's name opens the card.
      pressableProps={{ accessible: false, tabIndex: -1, style: styles.card }}
      flex={1}
    >
      <DeferredContent style={styles.picture}>
        <TileProfileImage picture={picture} bgColor="gray6" selectedProjection={projection} />
      </DeferredContent>
      <Box flex={1} rowGap="s8" style={styles.content}>
        <Pressable role="button" {...disabledFocusable(isPlayerSuspended)} onPress={openCard} style={common.zIndex1}>
          <PlayerDetailsTile
            player={player}
            selectedProjection={projection}
            event={event}
            isSuspended={isSuspended}
            testID={`playerEventDetails-${testID}`}
          />
        </Pressable>
        <Box flex={1} />
        <ProjectionDescriptionTile selectedProjection={projection} isSuspended={isSuspended} {...toggleProps} />
        {isSuspended ? (
          <Button size="s" disabled label={<PadlockIcon />} aria-label="Suspended" style={styles.buttons} />
        ) : (
          <DeferredContent style={styles.buttons}>
            <PlayerTilePickButtons
              {...createPickHandlers({ player, event, analyticsTag }, projection, { makeSelection, removeSelection })}
              allowedOutcomes={projection.allowedOptions}
              selection={isPicked ? pick.outcome : undefined}
              selectedProjectionsByValue={valueGroup}
              swapProjection={swapProjection}
              playerProjection={{ player, projection }}
              containerWidth={props.containerWidth - 2 * (tilePaddingHorizontal + borderWidth)}
              testID={testID}
            />
          </DeferredContent>
        )}
      </Box>
    </AnimatedPressableOpacity>
  );
}

/** A player in a grid, with the statistic that is selected in the league's filter. */
export const PlayerTile = memo(function PlayerTile(props: Props) {
  const statistic = usePlayerFiltersStore((state) => state.playerProjectionFilter);
  // The key resets the state of a recycled tile when its player or statistic changes.
  const tileKey = [props.event.id, props.player.id, statistic, props.projectionTypeSection].join();
  return <Tile key={tileKey} {...props} statistic={statistic} />;
});

const { gray7, white } = designSystem.colors;

const styles = StyleSheet.create({
  card: {
    overflow: "hidden",
    paddingTop: tilePaddingTop,
    borderWidth,
    borderRadius: 16,
    borderCurve: "continuous",
    borderColor: withOpacity(white, 0.06),
    backgroundColor: gray7,
  },
  picture: { height: containerHeight },
  buttons: { height: 36 },
  content: { paddingHorizontal: tilePaddingHorizontal, paddingBottom: tilePaddingHorizontal },
});
