import { loadScreen, route } from "../frame/navigation/routes";
import { stack } from "../frame/navigation/stack";

const promoHub = {
  Promohub: route<{ promoId?: string } | undefined>({
    screen: loadScreen(() => import("./hub/PromohubScreen")),
    link: "promos/:promoId?",
  }),
};

/** The promotions as a separate route for links. */
export const promotionsRoutes = { Promohub: stack(promoHub) };

export const referralStackRoutes = {
  InviteFriends: route({
    screen: loadScreen(() => import("./referral/InviteFriendsScreen")),
    link: { path: "invite-friends", isWebOnly: true },
  }),
  InviteFriendsV2: route({ screen: loadScreen(() => import("./referral/InviteFriendsV2Screen")) }),
  ReferralHistory: route({ screen: loadScreen(() => import("./referral/ReferralHistoryScreen")) }),
};

export const promotionsTabs = {
  PromohubStack: promotionsRoutes.Promohub,
  InviteFriendPromo: stack(referralStackRoutes),
};
