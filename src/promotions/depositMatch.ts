import { useFocusEffect } from "@react-navigation/native";
import { useMutation, useQuery } from "@tanstack/react-query";
import { useCallback, useEffect } from "react";
import { DepositMatchesSchema } from "../foundation/answers/promotions";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import { logger } from "../foundation/logging/logger";
import type { Product } from "../foundation/product";
import { useBonusEngineClient } from "../foundation/rest/BonusEngineClientProvider";
import { path } from "../foundation/rest/fields";
import { type Shaped, unread } from "../foundation/rest/shape";
import { user } from "../session/user/user";
import { promotionQuery } from "./data/promotionDocuments";
import { usePromotionsStore } from "./promotionsStore";

type DepositMatches = NonNullable<Shaped<typeof DepositMatchesSchema>>;
/** Money on top of a deposit: so many percent of it, up to an amount of dollars. */
export type DepositMatchPromotion = NonNullable<DepositMatches["promotions"]>[number];

/** What the user's next deposit may bring. */
export function useDepositMatchPromos(product: Product, enabled: boolean) {
  const client = useBonusEngineClient();
  const read = async () => {
    const { sub = "" } = user.profile;
    const address = path`/submission/deposit-match/available/user/${sub}/product/${product.toUpperCase()}`;
    return (await client.fetch(address, DepositMatchesSchema))?.promotions ?? [];
  };
  return useQuery({ queryKey: ["deposit-matches", product], queryFn: read, enabled });
}

/** Tells the bonus engine which offer the deposit is made for. It must know before the payment is asked for. */
export function useDepositMatchPromoActivation() {
  const client = useBonusEngineClient();
  return useMutation({
    mutationKey: ["activate-deposit-match-promotion"],
    mutationFn: (slug: string) =>
      client.fetch(path`/submission/activate/user/${user.profile.sub ?? ""}/promo/${slug}`, unread, {
        method: "PATCH",
      }),
    onSuccess: (_, slug) => logger.debug(`Deposit match promo: ${slug} activated`),
  });
}

/** Keeps the slug for the next deposit, or none. On phones the stored one is read late, and must not come back then. */
function keepForDeposit(slug?: string) {
  const { storeDepositMatchPromo, clearDepositMatchPromo } = usePromotionsStore.getState().actions;
  const keep = () => (slug ? storeDepositMatchPromo(slug) : clearDepositMatchPromo());
  if (usePromotionsStore.persist.hasHydrated()) keep();
  else return usePromotionsStore.persist.onFinishHydration(keep);
}

/**
 * For the deposit screen: the offer that its deposit will bring for the product that it pays for. That is the one asked for if the user may have it, else the
 * first. It is kept for the deposit while `enabled`.
 */
export function useDepositMatch(product: Product, promoSlug: string | undefined, enabled: boolean) {
  const { data: offers = [], refetch: refetchOffers } = useDepositMatchPromos(product, false);
  const slug = (offers.find((offer) => offer.slug === promoSlug) ?? offers[0])?.slug;
  const { data: promotion, refetch: refetchPromotion } = useQuery(promotionQuery(slug));
  const promotionToActivate = slug && promotion ? { ...promotion, promoSlug: slug } : undefined;

  const kept = promotionToActivate?.promoSlug;
  const keep = useCallback(() => (enabled ? keepForDeposit(kept) : undefined), [enabled, kept]);
  useEffect(keep, [keep]);
  // A payment that came to nothing has used it up, and whoever comes back for another try still reads of it.
  useFocusEffect(keep);

  const readAgain = useCallback(() => {
    if (!enabled) return;
    void refetchOffers();
    void refetchPromotion();
  }, [enabled, refetchOffers, refetchPromotion]);
  useResumeEffect(readAgain);

  return { promotionToActivate };
}
