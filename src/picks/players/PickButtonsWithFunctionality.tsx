import type { Outcome } from "../../foundation/graphql/enumerations";
import { useTranslation } from "../../foundation/texts/texts";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { EventV2, Player, Projection, Team } from "../events/events";
import { createPropsForPickOut, getPlayerArcDetails } from "../events/playerCards";
import { getPlayerJerseyNumber } from "../events/playerTexts";
import { playerPropsSelector, usePlayerPropsStore } from "../lines/playerProps";
import { isPlayerSelected } from "../slip/betslipStore";
import { slipSheets } from "../slip/slipNeighbours";
import type { usePickSelection } from "../slip/usePickSelection";
import { PlusIcon } from "./buttons/icons";
import { PlayerRowPickButtons, RoundButton } from "./PlayerRowPickButtons";
import { PlayerTilePickButtons, type ValueGroup } from "./PlayerTilePickButtons";

/** What a row or tile shows and allows. */
type PlayerMode =
  | "all"
  | "display"
  /** The player is in the slip, or in a lineup that is being put together. */
  | "selection"
  | "highlight"
  /** The line has changed, and the side may follow. */
  | "change"
  | "disable-changes"
  | "unavailable";

/** What the slip does with presses, from `usePickSelection`. */
export type PickOperations = Partial<ReturnType<typeof usePickSelection>>;

export type PickButtonsProps = PickOperations & {
  player: Player & { team?: Team };
  event?: EventV2;
  mode: PlayerMode;
  /** The chosen side in the modes "selection" and "change". */
  outcome?: Outcome;
  /** Takes the presses on sides in those modes, for lineups that aren't in the slip yet. */
  onOutcomeChange?: (outcome: Outcome, projection: Projection) => void;
  showTrash?: boolean;
  onRemoveFromLineup?: () => void;
  presentation?: "default" | "sheet";
  /** The id of the shown line, for screen readers. */
  lineId?: string;
  /** Where the user is, for the reports of picks. */
  analyticsTag?: string;
  testID?: string;
};

type Props = PickButtonsProps & {
  selectedProjection?: Projection;
  leagueIcon?: string;
  leagueColor?: string;
  viewMode?: "row" | "tile";
  selectedProjectionsByValue?: ValueGroup;
  swapProjection?: () => void;
  containerWidth?: number;
};

/** The player as the slip and his card take him, with the lines that are open at this moment. */
function describePlayer({ player, event, analyticsTag }: Props) {
  const own = event && { eventId: event.id, projections: player.projections };
  const playerProjections = playerPropsSelector(player.id, own)(usePlayerPropsStore.getState());
  return createPropsForPickOut({ event, playerProjections, player, analyticsTag });
}

function choose(outcome: Outcome, props: Props) {
  const { selectedProjection: projection, mode, onOutcomeChange, makeSelection, analyticsTag } = props;
  if (!projection) return;
  if (onOutcomeChange && (mode === "selection" || mode === "change")) return onOutcomeChange(outcome, projection);

  const described = describePlayer(props);
  if (!described || !makeSelection) return;
  const { event, player } = described;
  const add = () => void makeSelection({ eventId: event.id, player, projection, outcome }, analyticsTag);
  const currentPick = isPlayerSelected({ eventId: event.id, playerId: player.id });
  const picked = currentPick?.projection;
  if (!picked || (picked.name === projection.name && picked.type === projection.type)) return add();

  const { team } = player;
  const { teamLogo, arcText } = getPlayerArcDetails(player, event.league, team);
  slipSheets.showReplacePickModal({
    currentPick,
    newPick: { projection, outcome },
    player,
    teamIcon: teamLogo ?? props.leagueIcon,
    teamColor: props.leagueColor ?? team?.color ?? undefined,
    teamSecondaryColor: team?.secondaryColor ?? undefined,
    arcText,
    playerNumber: getPlayerJerseyNumber(event.league, player.jerseyNumber),
    onReplacePick: add,
  });
}

function remove(props: Props) {
  if (props.mode === "change" || !props.event) return;
  if (props.showTrash) return props.onRemoveFromLineup?.();
  const described = describePlayer(props);
  if (described) props.removeSelection?.([{ eventId: described.event.id, player: described.player }]);
}

/** More and Less, and what they do to the slip. A player without a single line to show gets a button to his card. */
export function PickButtonsWithFunctionality(props: Props) {
  const { t } = useTranslation("common");
  const { selectedProjection, mode, viewMode = "row", presentation = "default", testID } = props;
  const backgroundColor = presentation === "default" ? "gray6" : "gray5";
  if (!selectedProjection) {
    const openCard = () => {
      const card = describePlayer(props);
      if (card) props.openPlayerPickModal?.(card);
    };
    return (
      <RoundButton
        label={<PlusIcon />}
        aria-label={`${t("see_more")}: ${formatPlayerName(props.player)}`}
        onPress={openCard}
        backgroundColor={backgroundColor}
        analyticsTag="expandPlayerCard"
        testID={testID}
      />
    );
  }
  const sides = {
    allowedOutcomes: selectedProjection.allowedOptions,
    selection: mode === "selection" || mode === "change" ? props.outcome : undefined,
    onSelection: (outcome: Outcome) => choose(outcome, props),
    onRemove: () => remove(props),
    lineId: props.lineId,
    testID,
  };
  if (viewMode === "row") {
    const showButtonsLabels = presentation === "default" && !props.showTrash;
    return <PlayerRowPickButtons {...sides} backgroundColor={backgroundColor} showButtonsLabels={showButtonsLabels} />;
  }
  const { selectedProjectionsByValue, swapProjection, containerWidth } = props;
  return (
    <PlayerTilePickButtons
      {...sides}
      selectedProjectionsByValue={selectedProjectionsByValue}
      swapProjection={swapProjection}
      containerWidth={containerWidth}
    />
  );
}
