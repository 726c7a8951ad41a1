import type { PromotionDocument } from "./promotionDocuments";

type Viewer = {
  /** The state's code; unknown, it hides nothing. */
  jurisdiction?: string;
  hasDeposited: boolean;
  hasBonus: boolean;
};

/** Leaves out what editors keep from users like this one. */
export const promotionsFor = ({ jurisdiction, hasDeposited, hasBonus }: Viewer, promotions: PromotionDocument[]) =>
  promotions.filter(({ data }) => {
    if (jurisdiction && data.excluded_states?.some(({ abbreviation }) => abbreviation === jurisdiction)) return false;
    return hasDeposited ? hasBonus || !data.exclude_depositor_zero_bonus : !data.exclude_non_depositor;
  });

/** Leaves out what is for chosen users only, unless the bonus engine has chosen this one. */
export const getPromotionsToDisplay = (chosen?: { promoSlug: string }[], promotions: PromotionDocument[] = []) =>
  promotions.filter(({ uid, data }) => !data.segmented || chosen?.some(({ promoSlug }) => promoSlug === uid));
