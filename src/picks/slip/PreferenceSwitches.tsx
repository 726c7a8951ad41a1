import { useEffect, useRef, useState } from "react";
import { Switch } from "../../design/inputs/Switch";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent, type PlainEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { logger } from "../../foundation/logging/logger";
import { trackRUMAction } from "../../foundation/logging/monitoring";
import { useSource } from "../../foundation/ports";
import { useTranslation } from "../../foundation/texts/texts";
import { AcceptEdgeCombos, useAuthUserSettings, useUpdateUserSettings } from "../../session/account/userSettings";
import { user } from "../../session/user/user";

/** Reports a decision about the slip to analytics and monitoring. */
export function trackDecision(event: PlainEvent) {
  KivoAnalytics.trackEvent(event);
  trackRUMAction(event);
}

const { ENABLED, DISABLED, UNDEFINED } = AcceptEdgeCombos;

/** Whether edge combos are added without asking. Seeing the switch turns it on for users who haven't chosen yet. */
export function EdgeComboSwitch({ displayMode }: { displayMode: "modal" | "preferences" }) {
  const { t } = useTranslation("edge_combo_modal");
  const savedSetting = useAuthUserSettings().data?.accept_edge_combos;
  const isGuest = useSource(user, ({ guest }) => guest);
  const { mutate, mutateAsync, isPending, variables } = useUpdateUserSettings();

  // Only once: if the request fails, the setting stays undefined and would be sent forever.
  const hasEnabled = useRef(false);
  useEffect(() => {
    if (savedSetting !== UNDEFINED || hasEnabled.current) return;
    hasEnabled.current = true;
    mutate({ accept_edge_combos: ENABLED });
  }, [savedSetting, mutate]);

  const toggle = (isOn: boolean) => {
    if (displayMode === "modal") {
      trackDecision(isOn ? AnalyticsEvent.ALWAYS_MAKE_EDGE_COMBO : AnalyticsEvent.ALWAYS_MAKE_EDGE_COMBO_OFF);
    }
    mutateAsync({ accept_edge_combos: isOn ? ENABLED : DISABLED }).catch((error) =>
      logger.error("[edge combo switch]: ", "Error updating user settings", error),
    );
  };
  // While a change is being saved, the switch already shows it.
  const setting = isPending ? variables.accept_edge_combos : savedSetting;
  return (
    <Switch
      aria-label={t("always_make_edge_combo")}
      testID="edgeComboSwitch"
      val={setting === ENABLED || setting === UNDEFINED}
      handleOnPress={toggle}
      disabled={isGuest}
      inactiveTrackColor={designSystem.colors.gray2}
    />
  );
}

type Props = {
  displayMode: "modal" | "preferences";
  /** If it is set, the choice is passed to it and isn't saved. */
  onSwitchChange?: (isOn: boolean) => void;
  /** False ignores presses, but without the disabled look. */
  editable?: boolean;
};

/** Whether changed lines are accepted without asking. Disabled for guests, who have no account to save it in. */
export function ProjectionChangeSwitch({ displayMode, onSwitchChange, editable }: Props) {
  const { t } = useTranslation("preferences");
  const savedSetting = useAuthUserSettings().data?.accept_all_odds_changes;
  const isGuest = useSource(user, ({ guest }) => guest);
  const { mutateAsync, isPending, variables } = useUpdateUserSettings();
  const [choice, setChoice] = useState<boolean>();

  const toggle = (isOn: boolean) => {
    if (displayMode === "modal" && isOn) trackDecision(AnalyticsEvent.ALWAYS_ACCEPT_PROJECTION_CHANGES);
    if (onSwitchChange) {
      setChoice(isOn);
      return onSwitchChange(isOn);
    }
    mutateAsync({ accept_all_odds_changes: isOn }).catch((error) =>
      logger.error("[projection change switch]: ", "Error updating user settings", error),
    );
  };
  const setting = isPending ? variables.accept_all_odds_changes : savedSetting;
  return (
    <Switch
      aria-label={t("always_accept_projection_changes")}
      testID="projectionChangeSwitch"
      val={choice ?? setting ?? false}
      handleOnPress={toggle}
      disabled={isGuest}
      editable={editable}
      inactiveTrackColor={designSystem.colors.gray2}
    />
  );
}
