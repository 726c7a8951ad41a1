import { useEffect, useRef } from "react";
import { Switch } from "../../design/inputs/Switch";
import { designSystem } from "../../design/tokens/designSystem";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import { logger } from "../../foundation/logging/logger";
import { useSource } from "../../foundation/source";
import { useTranslation } from "../../foundation/texts/texts";
import { AcceptEdgeCombos, useAuthUserSettings, useUpdateUserSettings } from "../../session/account/userSettings";
import { user } from "../../session/user/user";
import { reportStep } from "./reportStep";

const { ENABLED, DISABLED, UNDEFINED } = AcceptEdgeCombos;

/** Whether edge combos are added without asking. Who hasn't chosen yet agrees by being shown the switch. */
export function EdgeComboSwitch({ displayMode }: { displayMode: "modal" | "preferences" }) {
  const { t } = useTranslation("edge_combo_modal");
  const known = useAuthUserSettings().data?.accept_edge_combos;
  const isGuest = useSource(user, ({ guest }) => guest);
  const { mutate, mutateAsync, isPending, variables } = useUpdateUserSettings();

  // Once only: while the service refuses, the setting stays undefined.
  const isAgreed = useRef(false);
  useEffect(() => {
    if (known !== UNDEFINED || isAgreed.current) return;
    isAgreed.current = true;
    mutate({ accept_edge_combos: ENABLED });
  }, [known, mutate]);

  const toggle = (isOn: boolean) => {
    if (displayMode === "modal") {
      reportStep(isOn ? AnalyticsEvent.ALWAYS_MAKE_EDGE_COMBO : AnalyticsEvent.ALWAYS_MAKE_EDGE_COMBO_OFF);
    }
    mutateAsync({ accept_edge_combos: isOn ? ENABLED : DISABLED }).catch((error) =>
      logger.error("[edge combo switch]: ", "Error updating user settings", error),
    );
  };
  const shown = isPending ? variables.accept_edge_combos : known;
  return (
    <Switch
      aria-label={t("always_make_edge_combo")}
      testID="edgeComboSwitch"
      val={shown === ENABLED || shown === UNDEFINED}
      handleOnPress={toggle}
      disabled={isGuest}
      inactiveTrackColor={designSystem.colors.gray2}
    />
  );
}
