import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { LOGO_MARK_PATH } from "../../design/icons/LogoMarkIcon";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { CenteredContent } from "../../design/screen/CenteredContent";
import { Screen } from "../../design/screen/Screen";
import { Circle, G, Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { useProductSwitchModal } from "../../frame/useProductSwitchModal";
import { isUnderMaintenance } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useRefetchSettingsOnResume } from "../startUp/useSettingsEffect";

const { gray1, gray6 } = designSystem.colors;

const WRENCH_PATH =
  "M22.7 19l-9.1-9.1c.9-2.3.4-5-1.5-6.9-2-2-5-2.4-7.4-1.3L9 6 6 9 1.6 4.7C.4 7.1.9 10.1 2.9 12.1c1.9 1.9 4.6 2.4 6.9 1.5l9.1 9.1c.4.4 1 .4 1.4 0l2.3-2.3c.5-.4.5-1.1.1-1.4z";

const MaintenanceIcon = () => (
  <Svg width={80} height={80} viewBox="0 0 80 80">
    <Circle cx={40} cy={40} r={40} fill={gray6} />
    <Path d={LOGO_MARK_PATH} fill={gray1} transform="translate(-1.4 -1.4) scale(3.45)" />
    {/* The first wrench, with a border in the circle's colour, separates the second from the logo. */}
    <G transform="translate(26 26) scale(1.17)">
      <Path d={WRENCH_PATH} fill={gray1} stroke={gray6} strokeWidth={6} strokeLinejoin="round" />
      <Path d={WRENCH_PATH} fill={gray1} />
    </G>
  </Svg>
);

/** Replaces a home while its product is under maintenance, and opens the home afterwards. */
export default function MaintenanceScreen() {
  const { t } = useTranslation("common");
  const { openHome } = useCoreNavigation();
  const { availableProducts, switchingAvailable, changeProduct } = useProductSwitchModal();
  const currentProduct = useJurisdictionStore((state) => state.product);
  const isClosed = useJurisdictionStore(isUnderMaintenance);
  const message = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.productConfig?.appMaintenanceConfig?.primary,
  );
  const otherProduct = availableProducts.find((product) => product !== currentProduct);

  usePreventAndroidBackNavigation();
  useRefetchSettingsOnResume();
  // Opening the home closes everything above it, even a deposit. So it waits until this screen is focused.
  useFocusEffect(
    useCallback(() => {
      if (!isClosed) openHome();
    }, [isClosed, openHome]),
  );

  return (
    <Screen edges={["top", "right", "bottom", "left"]}>
      <CenteredContent>
        <Box alignItems="center" gap="s16" padding="s24">
          <MaintenanceIcon />
          {message?.header ? (
            <Text role="heading" variant="headlineMedium" textAlign="center">
              {message.header}
            </Text>
          ) : null}
          {message?.description ? (
            <Text variant="bodyMedium" textAlign="center">
              {message.description}
            </Text>
          ) : null}
          {otherProduct && switchingAvailable ? (
            <Button
              hierarchy="tertiary"
              label={t("go_to_product", { product: t(otherProduct === Product.Sportsbook ? "sportsbook" : "picks") })}
              onPress={() => changeProduct(otherProduct)}
            />
          ) : null}
        </Box>
      </CenteredContent>
    </Screen>
  );
}
