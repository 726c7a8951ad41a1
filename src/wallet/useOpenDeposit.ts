import { useNavigation } from "@react-navigation/native";
import { useAlerts } from "../design/sheets/useAlerts";
import type { Product } from "../foundation/product";
import { useTranslation } from "../foundation/texts/texts";
import type { Routes } from "../frame/navigation/routes";
import { productFlag } from "../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { switchActiveWallet } from "../session/wallet/activeWallet";

/** Leads to a deposit into the product's wallet, or says that the state takes none. */
export function useOpenDeposit() {
  const navigation = useNavigation();
  const { showInfoSheet } = useAlerts();
  const { t } = useTranslation("wallet");
  return (product: Product, params?: Routes["DepositScreen"]) => {
    if (productFlag("deposit_enabled")(useJurisdictionStore.getState())) {
      switchActiveWallet(product);
      navigation.navigate("DepositScreen", { selectedAmount: "", ...params });
    } else {
      showInfoSheet({
        title: t("deposits_unavailable"),
        description: t("unavailable_deposit"),
        buttonLabel: t("common:close"),
      });
    }
  };
}
