import { LayoutAnimation } from "react-native";
import { Box } from "../../../design/primitives/Box";
import { Touchable } from "../../../design/primitives/Touchable";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { useTranslation } from "../../../foundation/texts/texts";
import { type EventV2, eventUtils } from "../../events/events";
import type { LobbyPlayer } from "../../events/players";
import type { PickOperations } from "../../players/linePresses";
import { PickButtonsWithFunctionality } from "../../players/PickButtonsWithFunctionality";
import { PlayerRow } from "../../players/PlayerRow";
import { PlayerRowSkeleton } from "../../players/PlayerRowSkeleton";
import { RemoveButton } from "../../players/RemoveButton";
import { EdgeComboIcon } from "../../slip/EdgeComboIcon";
import type { BetSlipPick } from "../../slip/picks";
import { showAcceptEdgeComboPairModal } from "../../slipSheets/comboSheets";

type EdgeComboPlayers = [BetSlipPick, BetSlipPick];

type Props = BetSlipPick &
  PickOperations & {
    /** The pick's event, once it has been read. */
    eventDetails?: EventV2;
    presentation: "default" | "sheet";
    loading?: boolean;
    shouldDisplaySeparator?: boolean;
    /** This pick and the next, where they mostly win or lose together. */
    edgeComboPlayers?: EdgeComboPlayers;
  };

/** As the event has him now. */
function findPlayer(player: LobbyPlayer, event: EventV2 | undefined): LobbyPlayer {
  const team = eventUtils.getTeamById(event, player.team?.id);
  const listed = team?.players?.find(({ id }) => id === player.id);
  const { league, sport } = player;
  return { ...(listed ?? player), team: team ?? player.team, league, sport };
}

const Hairline = () => <LineSeparator style={common.hairlineHeight} />;

function EdgeComboMark({ edgeCombo }: { edgeCombo: EdgeComboPlayers }) {
  const { t } = useTranslation("edge_combo_modal");
  return (
    <Box gap="s8" paddingTop="s8" paddingBottom="s16">
      <Touchable
        role="button"
        aria-label={t("title")}
        hitSlop={32}
        onPress={() => showAcceptEdgeComboPairModal({ edgeCombo, displayMode: "info" })}
        style={common.selfCenter}
      >
        <EdgeComboIcon width={16} height={16} color={designSystem.colors.gray3} />
      </Touchable>
      <Hairline />
    </Box>
  );
}

/** A pick of the slip, to be turned or removed. */
export function PlayerPickSlipCard({
  eventId,
  player,
  projection,
  outcome,
  eventDetails,
  presentation,
  loading = false,
  shouldDisplaySeparator = false,
  edgeComboPlayers,
  ...operations
}: Props) {
  const row = { player: findPlayer(player, eventDetails), event: eventDetails };
  const remove = () => {
    LayoutAnimation.configureNext({ duration: 300, update: { type: "easeInEaseOut" } });
    runStoreUpdate(() => operations.removeSelection?.([{ player, eventId }]));
  };
  return (
    <>
      {loading ? (
        <PlayerRowSkeleton showSeparator paddingVertical="s0" />
      ) : (
        <PlayerRow
          {...row}
          projection={projection}
          presentation={presentation}
          paddingVertical="s0"
          openPlayerPickModal={operations.openPlayerPickModal}
        >
          <PickButtonsWithFunctionality
            {...row}
            {...operations}
            removeSelection={remove}
            selectedProjection={projection}
            outcome={outcome}
            backgroundColor={presentation === "sheet" ? "gray5" : "gray6"}
          />
          <RemoveButton onRemove={remove} />
        </PlayerRow>
      )}
      {edgeComboPlayers ? (
        <EdgeComboMark edgeCombo={edgeComboPlayers} />
      ) : shouldDisplaySeparator ? (
        <Box paddingVertical="s16">
          <Hairline />
        </Box>
      ) : null}
    </>
  );
}
