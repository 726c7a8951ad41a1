import { exclusion } from "../foundation/exclusion";
import { fillIn } from "../foundation/fillIn";
import { outcomeNotifiers } from "../foundation/money/outcomes";
import { Product } from "../foundation/product";
import { navigate } from "../frame/navigation/navigationRef";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";

export function registerSportsbook() {
  fillIn(outcomeNotifiers, {
    async bet() {
      const { product, actions } = useJurisdictionStore.getState();
      // Whoever is excluded from play never comes to the sportsbook by themselves.
      if (exclusion.getState()) actions.setProduct(Product.Sportsbook);
      else if (product !== Product.Sportsbook) return;
      const { useSbkBetSlipStore } = await import("./betslip/betSlipStore");
      const { persist, getState } = useSbkBetSlipStore;
      if (!persist.hasHydrated()) await new Promise((resolve) => void persist.onFinishHydration(resolve));
      const hasNews = await getState().actions.hasNews();
      return hasNews ? () => navigate("BetSlipModal") : undefined;
    },
  });
}
