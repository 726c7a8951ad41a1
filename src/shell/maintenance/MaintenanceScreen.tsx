import { useFocusEffect } from "@react-navigation/native";
import { useCallback } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Middle } from "../../design/screen/Middle";
import { Screen } from "../../design/screen/Screen";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { usePreventAndroidBackNavigation } from "../../frame/usePreventAndroidBackNavigation";
import { useProductSwitchModal } from "../../frame/useProductSwitchModal";
import { isUnderMaintenance } from "../../session/state/isUnderMaintenance";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useFreshSettings } from "../useFreshSettings";
import { MaintenanceIcon } from "./MaintenanceIcon";

/** Stands in for a home while its product is closed, and gives way to it by itself. */
export default function MaintenanceScreen() {
  const { t } = useTranslation("common");
  const { openHome } = useCoreNavigation();
  const { availableProducts, switchingAvailable, changeProduct } = useProductSwitchModal();
  const played = useJurisdictionStore((state) => state.product);
  const isClosed = useJurisdictionStore(isUnderMaintenance);
  const message = useJurisdictionStore(
    ({ jurisdictionSettings }) => jurisdictionSettings?.productConfig?.appMaintenanceConfig?.primary,
  );
  const otherProduct = availableProducts.find((product) => product !== played);

  usePreventAndroidBackNavigation();
  useFreshSettings();
  // Opening the home closes whatever is open above it, a deposit even. So it waits until this screen is in front.
  useFocusEffect(
    useCallback(() => {
      if (!isClosed) openHome();
    }, [isClosed, openHome]),
  );

  return (
    <Screen edges={["top", "right", "bottom", "left"]}>
      <Middle>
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
      </Middle>
    </Screen>
  );
}
