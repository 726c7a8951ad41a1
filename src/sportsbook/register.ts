import { exclusion } from "../foundation/exclusion";
import { fillIn } from "../foundation/fillIn";
import { outcomeNotifiers } from "../foundation/money/outcomes";
import { Product } from "../foundation/product";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { showPlacementNews } from "./slipScreen/showPlacementNews";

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
      const tell = await getState().actions.findNews();
      return tell && (() => showPlacementNews({ tell }));
    },
  });
}
