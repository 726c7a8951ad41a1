import { TrashIcon } from "../../design/icons/TrashIcon";
import { Touchable } from "../../design/primitives/Touchable";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { Player } from "../events/events";

const REMOVE = "Remove from lineup";

type Props = { player: Pick<Player, "firstName" | "lastName">; onRemove: () => void };

/** Takes the player of a row out of his lineup. */
export function RemoveButton({ player, onRemove }: Props) {
  const press = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, { button: REMOVE });
    onRemove();
  };
  return (
    <Touchable
      role="button"
      aria-label={`${REMOVE}: ${formatPlayerName(player)}`}
      testID="removeFromLineupIcon"
      hitSlop={12}
      onPress={press}
    >
      <TrashIcon />
    </Touchable>
  );
}
