import { exclusion } from "../foundation/exclusion";
import { fillIn } from "../foundation/fillIn";
import { type OutcomeNotifier, outcomeNotifiers } from "../foundation/money/outcomes";
import { Product } from "../foundation/product";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { showPlacementNews } from "./slipScreen/showPlacementNews";

/** Bets can be read while the sportsbook is played. Whoever is excluded from play never comes there by themselves. */
const inSportsbook =
  (notify: OutcomeNotifier): OutcomeNotifier =>
  async (intents) => {
    const { product, actions } = useJurisdictionStore.getState();
    if (exclusion.getState()) actions.setProduct(Product.Sportsbook);
    else if (product !== Product.Sportsbook) return;
    return notify(intents);
  };

async function notifyOfBets() {
  const { useSbkBetSlipStore } = await import("./betslip/betSlipStore");
  const { persist, getState } = useSbkBetSlipStore;
  if (!persist.hasHydrated()) await new Promise((resolve) => void persist.onFinishHydration(resolve));
  const tell = await getState().actions.findNews();
  return tell && (() => showPlacementNews({ tell }));
}

export function registerSportsbook() {
  fillIn(outcomeNotifiers, {
    bet: inSportsbook(notifyOfBets),
    "cash-out": inSportsbook(async (intents) =>
      (await import("./betDetails/cashoutNotifier")).cashoutNotifier(intents),
    ),
  });
}
