import { Switch } from "../../design/inputs/Switch";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Introduction } from "../../design/screen/Introduction";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { logger } from "../../foundation/logging/logger";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { EdgeComboSwitch, ProjectionChangeSwitch } from "../../picks/slip/PreferenceSwitches";
import { OddsFormat, useAuthUserSettings, useUpdateUserSettings } from "../../session/account/userSettings";
import { useActiveProductConfig } from "../../session/state/activeProduct";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { AcceptHigherMultiplerSwitch, AcceptMultiplierChangeSwitch } from "../../sportsbook/betslip/MultiplierSwitches";
import { AccountDetailsRow } from "../details/AccountDetailsRow";

function PicksPreferences() {
  const { t } = useTranslation("preferences");
  return (
    <>
      <AccountDetailsRow
        label={t("gameplay")}
        subLabel={t("always_accept_projection_changes")}
        renderAction={() => <ProjectionChangeSwitch displayMode="preferences" />}
      />
      <AccountDetailsRow
        label={t("gameplay")}
        subLabel={t("edge_combo_modal:always_make_edge_combo")}
        renderAction={() => <EdgeComboSwitch displayMode="preferences" />}
      />
    </>
  );
}

/** Switches to American odds. */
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

function SportsbookPreferences() {
  const { t } = useTranslation("preferences");
  const canAcceptHigher = useJurisdictionStore(productFlag("higher_multiplier_toggle_enabled"));
  return (
    <>
      <AccountDetailsRow label={t("accept_all_multiplier")} renderAction={() => <AcceptMultiplierChangeSwitch />} />
      {canAcceptHigher ? (
        <AccountDetailsRow
          label={t("accept_only_higher_mutiplier")}
          renderAction={() => <AcceptHigherMultiplerSwitch />}
        />
      ) : null}
      <AccountDetailsRow label={t("classic_mode")} renderAction={() => <ClassicModeSwitch />} />
    </>
  );
}

export default function PreferencesScreen() {
  const { t } = useTranslation("preferences");
  const settings = useAuthUserSettings();
  const product = useJurisdictionStore((state) => state.product);
  const hasSportsbook = useActiveProductConfig()?.settings?.native_sportsbook_enabled;
  return (
    <ScrollableScreen screenNavBarProps={{ title: t("preferences") }}>
      <Introduction title={t("preferences_title")} />
      <WhenLoaded query={settings}>
        {() => (
          <>
            {product === Product.Pickem ? <PicksPreferences /> : null}
            {product === Product.Sportsbook && hasSportsbook ? <SportsbookPreferences /> : null}
          </>
        )}
      </WhenLoaded>
    </ScrollableScreen>
  );
}
