import { Switch } from "../../design/inputs/Switch";
import { logger } from "../../foundation/logging/logger";
import { useTranslation } from "../../foundation/texts/texts";
import { OddsFormat, useAuthUserSettings, useUpdateUserSettings } from "../../session/account/userSettings";

/** Shows odds in the American format. */
export function ClassicModeSwitch() {
  const { t } = useTranslation("preferences");
  const { data } = useAuthUserSettings();
  const { mutate } = useUpdateUserSettings();
  const change = (isOn: boolean) =>
    mutate(
      { odds_format: isOn ? OddsFormat.AMERICAN : OddsFormat.DECIMAL },
      { onError: (error) => logger.error("[Classic Mode Switch]", "Error updating user settings", error) },
    );
  return (
    <Switch aria-label={t("classic_mode")} val={data?.odds_format === OddsFormat.AMERICAN} handleOnPress={change} />
  );
}
