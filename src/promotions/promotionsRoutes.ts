import { loadScreen, route } from "../frame/navigation/routes";
import { stack } from "../frame/navigation/stack";

const promoHub = {
  Promohub: route<{ promoId?: string } | undefined>({
    access: "users",
    screen: loadScreen(() => import("./hub/PromohubScreen")),
    link: "promos/:promoId?",
  }),
};

/** The promotions, as a route of its own for links. */
export const promotionsRoutes = { Promohub: stack(promoHub) };

export const referralStackRoutes = {
  InviteFriends: route({ access: "users", screen: loadScreen(() => import("./referral/InviteFriendsScreen")) }),
  InviteFriendsV2: route({ access: "users", screen: loadScreen(() => import("./referral/InviteFriendsV2Screen")) }),
  ReferralHistory: route({ access: "users", screen: loadScreen(() => import("./referral/ReferralHistoryScreen")) }),
};

export const promotionsTabs = {
  PromohubStack: promotionsRoutes.Promohub,
  InviteFriendPromo: stack(referralStackRoutes),
};
