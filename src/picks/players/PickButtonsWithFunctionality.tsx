import type { ComponentProps } from "react";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { useTranslation } from "../../foundation/texts/texts";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { Projection } from "../events/events";
import { PlayerRowPickButtons, RoundButton } from "./PlayerRowPickButtons";
import { createPickHandlers, getPlayerCardData, type ListedPlayer, type PickOperations } from "./pickHandlers";
import { PlusIcon } from "./pickIcons";

type Props = PickOperations &
  ListedPlayer &
  Pick<ComponentProps<typeof PlayerRowPickButtons>, "backgroundColor" | "showButtonsLabels" | "testID"> & {
    selectedProjection?: Projection;
    /** The outcome that is in the slip. */
    outcome?: Outcome;
  };

/** The More and Less buttons, which change the slip. Without a projection, a single button opens the player's card. */
export function PickButtonsWithFunctionality({
  player,
  event,
  analyticsTag,
  selectedProjection,
  outcome,
  backgroundColor = "gray6",
  showButtonsLabels,
  testID,
  ...operations
}: Props) {
  const { t } = useTranslation("common");
  const listedPlayer = { player, event, analyticsTag };
  if (selectedProjection) {
    return (
      <PlayerRowPickButtons
        {...createPickHandlers(listedPlayer, selectedProjection, operations)}
        playerProjection={{ player, projection: selectedProjection }}
        allowedOutcomes={selectedProjection.allowedOptions}
        selection={outcome}
        backgroundColor={backgroundColor}
        showButtonsLabels={showButtonsLabels}
        testID={testID}
      />
    );
  }
  const openCard = () => {
    const card = getPlayerCardData(listedPlayer);
    if (card) operations.openPlayerPickModal?.(card);
  };
  return (
    <RoundButton
      label={<PlusIcon />}
      aria-label={`${t("see_more")}: ${formatPlayerName(player)}`}
      onPress={openCard}
      backgroundColor={backgroundColor}
      analyticsTag="expandPlayerCard"
      testID={testID}
    />
  );
}
