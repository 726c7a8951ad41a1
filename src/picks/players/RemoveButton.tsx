import { TrashIcon } from "../../design/icons/TrashIcon";
import { Touchable } from "../../design/primitives/Touchable";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";

const REMOVE = "Remove from lineup";

/** Takes the player of a row out of his lineup. */
export function RemoveButton({ onRemove }: { onRemove: () => void }) {
  const press = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, { button: REMOVE });
    onRemove();
  };
  return (
    <Touchable role="button" aria-label={REMOVE} testID="removeFromLineupIcon" hitSlop={12} onPress={press}>
      <TrashIcon />
    </Touchable>
  );
}
