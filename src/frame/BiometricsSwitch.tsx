import { useEffect, useEffectEvent, useState } from "react";
import { Switch } from "react-native";
import { designSystem } from "../design/tokens/designSystem";
import { AnalyticsEvent } from "../foundation/analytics/events";
import KivoAnalytics from "../foundation/analytics/KivoAnalytics";
import { t } from "../foundation/texts/texts";
import { isBiometricEnabledSelector, useAuthUserConfig } from "../session/account/userConfig";
import { getIsBiometricsGranted, isBiometricSupported, useBiometricSetting } from "../session/biometrics/biometrics";

const { gray1, gray2, green } = designSystem.colors;
/** Browsers have a second colour for the thumb of a switch that is on, which is green by default. */
export const switchColors = { trackColor: { false: gray2, true: green }, thumbColor: gray1, activeThumbColor: gray1 };

type Props = {
  /** Turns biometrics on when it mounts, if the device has them and the user agrees. */
  forceTrueOnDefault?: boolean;
};

/** Turns signing in with biometrics on or off. Renders nothing on a device without them. */
export function BiometricsSwitch({ forceTrueOnDefault = false }: Props) {
  const { data: isEnabled = false, isFetched } = useAuthUserConfig({ select: isBiometricEnabledSelector });
  const { mutate } = useBiometricSetting();
  /** Shown until the service has saved or rejected it. */
  const [chosen, setChosen] = useState<boolean | undefined>(forceTrueOnDefault || undefined);
  const [isAvailable, setIsAvailable] = useState(false);
  const saveSetting = (next: boolean) => mutate(next, { onSettled: () => setChosen(undefined) });

  const initialize = useEffectEvent(async (isCurrent: () => boolean) => {
    const { available } = await isBiometricSupported();
    if (!isCurrent()) return;
    setIsAvailable(available);
    if (!forceTrueOnDefault) return;
    // This may ask the user. Without the permission for biometrics, the switch goes back.
    if (available && (await getIsBiometricsGranted())) saveSetting(true);
    else setChosen(undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a changed `forceTrueOnDefault` starts over
  useEffect(() => {
    if (!isFetched) return;
    let isCurrent = true;
    void initialize(() => isCurrent);
    return () => {
      isCurrent = false;
    };
  }, [isFetched, forceTrueOnDefault]);

  const toggle = async (next: boolean) => {
    setChosen(next);
    const { DETAILS_EDIT_BIOMETRICS_TURNON, DETAILS_EDIT_BIOMETRICS_TURNOFF } = AnalyticsEvent;
    KivoAnalytics.trackProductEvent(next ? DETAILS_EDIT_BIOMETRICS_TURNON : DETAILS_EDIT_BIOMETRICS_TURNOFF);
    if (!next || (await getIsBiometricsGranted())) return saveSetting(next);
    // The permission is missing, so the switch goes back.
    setChosen(undefined);
    KivoAnalytics.trackProductEvent(DETAILS_EDIT_BIOMETRICS_TURNOFF);
  };

  if (!isAvailable) return null;
  return (
    <Switch
      {...switchColors}
      accessibilityLabel={t("account:biometrics")}
      value={chosen ?? isEnabled}
      onValueChange={(next) => void toggle(next)}
    />
  );
}
