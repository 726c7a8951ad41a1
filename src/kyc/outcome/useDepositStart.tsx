import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../../design/sheets/useAlerts";
import { runAfterInteractions } from "../../foundation/effects/scheduling";
import { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { dropDepositLinks } from "../../frame/links/useLinking";
import { getHomeRoute, resetToRouteAbove } from "../../frame/navigation/homeNavigation";
import { productNames } from "../../session/state/activeProduct";
import { appFlag, appSetting, productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { getProductType } from "../../session/state/stateConfiguration";
import { getWalletForProduct } from "../../session/wallet/paymentWallet";
import { DepositNotice } from "../../wallet/deposit/OpenDepositButton";

/** Returns the state's notice if users can deposit for a product but can't play it now. */
function readNotice(product: Product) {
  const state = useJurisdictionStore.getState();
  const { jurisdiction = "", jurisdictionSettings } = state;
  const productConfig = jurisdictionSettings?.products?.find(({ uid }) => getProductType(uid) === product);
  if (product === Product.None || !productConfig?.gameplayOfflineStates.includes(jurisdiction)) return undefined;
  if (!productFlag("deposit_enabled")(state)) return undefined;
  return appSetting("BeforeYouDepositInfo", product)(state);
}

/**
 * Returns a function that switches to a product and opens its first deposit. The product's home and the deposit above it replace
 * all other screens, so that going back doesn't return to the verification.
 */
export function useDepositStart() {
  const { t } = useTranslation("kyc");
  const navigation = useNavigation();
  const { showInfoSheet } = useAlerts();

  /** Ignores a second press, which would start the deposit again. */
  const runIfStillFocused = (work: () => void) => runAfterInteractions(() => navigation.isFocused() && work());

  const openDeposit = (product: Product) => {
    void dropDepositLinks();
    resetToRouteAbove(navigation, getHomeRoute(product), "DepositScreen", {
      selectedAmount: "",
      wallet: getWalletForProduct(product),
      shouldRedirectToLobby: true,
      isRedirectedFromVerificationSuccess: true,
      forceDepositWithDebitCard: appFlag("kyc_CTA_debit_only")(useJurisdictionStore.getState()),
    });
  };

  return (product: Product) => {
    useJurisdictionStore.getState().actions.setProduct(product);
    const notice = readNotice(product);
    runIfStillFocused(() => {
      if (!notice) return openDeposit(product);
      showInfoSheet({
        title: t("before_you_deposit"),
        description: <DepositNotice text={notice} />,
        buttonLabel: t("transactions:deposit_to_product", { product: productNames[product] }),
        handlePress: () => runIfStillFocused(() => openDeposit(product)),
        secondaryLabel: t("common:cancel"),
      });
    });
  };
}
