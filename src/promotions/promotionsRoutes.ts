import { loadScreen, route } from "../frame/navigation/routes";
import { stack } from "../frame/navigation/stack";

const promoHub = {
  Promohub: route<{ promoId?: string } | undefined>({
    screen: loadScreen(() => import("./hub/PromohubScreen")),
    link: "promos/:promoId?",
  }),
};

/** Links open the promotions above the tabs, so that the user stays in the current product. */
export const promotionsRoutes = { Promohub: stack(promoHub) };

export const referralStackRoutes = {
  InviteFriends: route({
    screen: loadScreen(() => import("./referral/InviteFriendsScreen")),
    link: { path: "invite-friends", isWebOnly: true },
  }),
  InviteFriendsV2: route({ screen: loadScreen(() => import("./referral/InviteFriendsV2Screen")) }),
  ReferralHistory: route({ screen: loadScreen(() => import("./referral/ReferralHistoryScreen")) }),
};

/** Both products have these tabs. The first one has the same screens as the route for links. */
export const promotionsTabs = {
  PromohubStack: promotionsRoutes.Promohub,
  InviteFriendPromo: stack(referralStackRoutes),
};
