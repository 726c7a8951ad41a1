import { planned } from "../frame/navigation/planned";
import { route } from "../frame/navigation/routes";
import { stack } from "../frame/navigation/stack";

const promoHub = {
  Promohub: route<{ promoId?: string } | undefined>({
    access: "users",
    screen: planned("Promotions"),
    link: "promos/:promoId?",
  }),
};

/** The promotions, as a route of its own for links. */
export const promotionsRoutes = { Promohub: stack(promoHub) };

export const promotionsTabs = {
  PromohubStack: promotionsRoutes.Promohub,
  InviteFriendPromo: route({ access: "users", screen: planned("Refer a friend") }),
};
