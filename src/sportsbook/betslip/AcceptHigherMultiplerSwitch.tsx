import { Switch } from "../../design/inputs/Switch";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { AcceptMultiplierChanges, useUpdateUserSettings } from "../../session/account/userSettings";
import { useCopyUserSettings } from "./useCopyUserSettings";

const { ALL, HIGHER, NONE } = AcceptMultiplierChanges;

/** Lets the slip take risen prices by itself. Who takes every change takes those, too. */
export function AcceptHigherMultiplerSwitch() {
  const { t } = useTranslation("betslip_sbk");
  const accepted = useCopyUserSettings()?.accept_multiplier_changes;
  const { mutate } = useUpdateUserSettings();
  const change = (isOn: boolean) =>
    mutate(
      { accept_multiplier_changes: isOn ? HIGHER : NONE },
      { onError: (error) => logger.error("[higher multiplier switch]: ", "Error updating user settings", error) },
    );
  return (
    <Switch
      aria-label={t("always_accept_higher_multipliers")}
      val={accepted === HIGHER || accepted === ALL}
      disabled={accepted === ALL}
      handleOnPress={change}
    />
  );
}
