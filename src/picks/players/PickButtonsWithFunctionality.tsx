import type { ComponentProps } from "react";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { useTranslation } from "../../foundation/texts/texts";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { Projection } from "../events/events";
import { PlusIcon } from "./buttons/icons";
import { describePlayer, type ListedPlayer, linePresses, type PickOperations } from "./linePresses";
import { PlayerRowPickButtons, RoundButton } from "./PlayerRowPickButtons";

type Props = PickOperations &
  ListedPlayer &
  Pick<ComponentProps<typeof PlayerRowPickButtons>, "backgroundColor" | "showButtonsLabels" | "testID"> & {
    selectedProjection?: Projection;
    /** The side that the slip holds. */
    outcome?: Outcome;
  };

/** More and Less that fill the slip. A player without a single line to show gets a button to his card. */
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
  const listed = { player, event, analyticsTag };
  if (selectedProjection) {
    return (
      <PlayerRowPickButtons
        {...linePresses(listed, selectedProjection, operations)}
        line={{ player, projection: selectedProjection }}
        allowedOutcomes={selectedProjection.allowedOptions}
        selection={outcome}
        backgroundColor={backgroundColor}
        showButtonsLabels={showButtonsLabels}
        testID={testID}
      />
    );
  }
  const openCard = () => {
    const card = describePlayer(listed);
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
