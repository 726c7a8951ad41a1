import { useAlerts } from "../../design/sheets/useAlerts";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { useTranslation } from "../../foundation/texts/texts";
import { productNames } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useOpenDeposit } from "../deposit/useOpenDeposit";
import { BalanceInfo } from "./BalanceInfo";

/** A sheet with the played product's money and the way to more of it. */
export function useBalanceModal() {
  const { t } = useTranslation("transactions");
  const { showInfoSheet } = useAlerts();
  const openDeposit = useOpenDeposit();
  return {
    showBalanceModal() {
      const { product } = useJurisdictionStore.getState();
      GASbkEvents.clickBalanceDropdown();
      showInfoSheet({
        description: <BalanceInfo product={product} />,
        buttonLabel: t("deposit_to_product", { product: productNames[product] }),
        handlePress: () => openDeposit(product),
        secondaryLabel: t("common:close"),
      });
    },
  };
}
