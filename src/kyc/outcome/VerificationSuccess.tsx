import { useNavigation } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { View } from "react-native";
import { Button } from "../../design/primitives/Button";
import { triggerHapticFeedback } from "../../design/primitives/presses";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { isUserBlockedError } from "../../frame/blockedAccount";
import { prefetchScreens } from "../../frame/navigation/prefetchScreens";
import { OutcomeView } from "../../frame/OutcomeView";
import { SuccessIcon } from "../../frame/outcomeIcons";
import { usePreventAndroidBackNavigation } from "../../frame/preventLeaving";
import { navigateToAccountSuspendedModal } from "../../frame/suspendedAccount";
import { useAuthUserConfig } from "../../session/account/userConfig";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { switchActiveWallet } from "../../session/wallet/activeWallet";
import { depositRoutes } from "../../wallet/walletRoutes";
import { SportsbookSuccess } from "./SportsbookSuccess";
import { useDepositStart } from "./useDepositStart";

/** In ms after the screen has opened. */
const DEPOSIT_DELAY = 1000;
const BUTTON_DELAY = 3000;

/**
 * Opens the deposit automatically. In some states a notice asks the user first. The button is for users who cancel that, and stay here.
 */
function PicksSuccess({ product }: { product: Product }) {
  const { t } = useTranslation("common");
  const startDeposit = useDepositStart();
  const [isButtonShown, setIsButtonShown] = useState(false);
  const openDeposit = useEffectEvent(() => startDeposit(product));

  useEffect(() => {
    triggerHapticFeedback();
    const timers = [setTimeout(openDeposit, DEPOSIT_DELAY), setTimeout(() => setIsButtonShown(true), BUTTON_DELAY)];
    return () => timers.forEach(clearTimeout);
  }, []);

  return (
    <OutcomeView
      icon={<SuccessIcon />}
      title={t("identity_verified")}
      buttons={
        <View aria-hidden={!isButtonShown} style={{ opacity: isButtonShown ? 1 : 0 }}>
          <Button
            size="l"
            hierarchy="primary"
            label={t("next")}
            disabled={!isButtonShown}
            onPress={() => startDeposit(product)}
          />
        </View>
      }
    />
  );
}

export default function VerificationSuccess() {
  usePreventAndroidBackNavigation();
  const navigation = useNavigation();
  const { error } = useAuthUserConfig();
  // The user may choose the other product here. The screen then stays as it is until the deposit opens.
  const [product] = useState(() => useJurisdictionStore.getState().product);

  useEffect(() => prefetchScreens([depositRoutes.DepositScreen.screen]), []);
  // After a scan no wallet is active yet, and product events need its name.
  useEffect(() => switchActiveWallet(product), [product]);
  useEffect(() => {
    if (isUserBlockedError(error)) navigateToAccountSuspendedModal(navigation);
  }, [error, navigation]);

  return product === Product.Sportsbook ? <SportsbookSuccess /> : <PicksSuccess product={product} />;
}
