import { useState } from "react";
import { Switch } from "../../design/inputs/Switch";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import { logger } from "../../foundation/logging/logger";
import { useSource } from "../../foundation/source";
import { useTranslation } from "../../foundation/texts/texts";
import { useAuthUserSettings, useUpdateUserSettings } from "../../session/account/userSettings";
import { user } from "../../session/user/user";
import { reportStep } from "./reportStep";

type Props = {
  displayMode: "modal" | "preferences";
  /** Takes the choice, which is then not stored. */
  onSwitchChange?: (isOn: boolean) => void;
};

/** Whether changed lines of picks are taken without asking. Guests have no account that could keep it. */
export function ProjectionChangeSwitch({ displayMode, onSwitchChange }: Props) {
  const { t } = useTranslation("preferences");
  const known = useAuthUserSettings().data?.accept_all_odds_changes;
  const isGuest = useSource(user, ({ guest }) => guest);
  const { mutateAsync, isPending, variables } = useUpdateUserSettings();
  const [choice, setChoice] = useState<boolean>();

  const toggle = (isOn: boolean) => {
    if (displayMode === "modal" && isOn) reportStep(AnalyticsEvent.ALWAYS_ACCEPT_PROJECTION_CHANGES);
    if (onSwitchChange) {
      setChoice(isOn);
      return onSwitchChange(isOn);
    }
    mutateAsync({ accept_all_odds_changes: isOn }).catch((error) =>
      logger.error("[projection change switch]: ", "Error updating user settings", error),
    );
  };
  const stored = isPending ? variables.accept_all_odds_changes : known;
  return (
    <Switch
      aria-label={t("always_accept_projection_changes")}
      testID="projectionChangeSwitch"
      val={choice ?? stored ?? false}
      handleOnPress={toggle}
      disabled={isGuest}
      inactiveTrackColor={designSystem.colors.gray2}
    />
  );
}
