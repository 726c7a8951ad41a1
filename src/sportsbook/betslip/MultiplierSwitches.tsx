import { Switch } from "../../design/inputs/Switch";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { AcceptMultiplierChanges, useUpdateUserSettings } from "../../session/account/userSettings";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useSyncSettingsToSlip } from "./hooks";

const { ALL, HIGHER, NONE } = AcceptMultiplierChanges;

/** Makes the slip accept all changes of odds, which users know as multipliers. */
export function AcceptMultiplierChangeSwitch() {
  const { t } = useTranslation("betslip_sbk");
  const settings = useSyncSettingsToSlip();
  const { mutate } = useUpdateUserSettings();
  const canAcceptHigher = useJurisdictionStore(productFlag("higher_multiplier_toggle_enabled"));
  const settingWhenOff = canAcceptHigher ? HIGHER : NONE;
  const change = (isOn: boolean) => {
    if (isOn) GASbkEvents.reviewMultiplierChanges("toggle_on");
    mutate(
      { accept_multiplier_changes: isOn ? ALL : settingWhenOff },
      { onError: (error) => logger.error("[multiplier change switch]: ", "Error updating user settings", error) },
    );
  };
  return (
    <Switch
      aria-label={t("always_accept_multiplier_changes")}
      val={settings?.accept_multiplier_changes === ALL}
      handleOnPress={change}
    />
  );
}

/** Makes the slip accept higher odds. While it accepts all changes, this switch is on and disabled. */
export function AcceptHigherMultiplerSwitch() {
  const { t } = useTranslation("betslip_sbk");
  const accepted = useSyncSettingsToSlip()?.accept_multiplier_changes;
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
