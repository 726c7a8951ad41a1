import { withFailureSwitch } from "../../core/failureSwitches.ts";
import { morvaneRoutes, requireUser } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { readJson, refuse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { aCard } from "../../world/records.ts";
import { savedMethods } from "../../world/wallet/savedMethods.ts";
import { getSavedMethods, logosOf } from "./paymentRequests.ts";

/** "not paid back": deposits of $500 must still be withdrawn to each card. */
const cardsSwitch = defineSwitch("wallet.cards", ["unchanged", "none", "not paid back", "not removable", "expired"]);

function readCards(request: ServiceRequest): ResponseTo<"GET /auth/wallet/removable-cards"> {
  const user = requireUser(request, { jurisdiction: "not empty", contentType: "json" });
  const cards = cardsSwitch.value === "none" ? [] : getSavedMethods(user, "paysafe");
  return {
    json: {
      data: cards.map((card) => ({
        ...aCard(),
        payment_type_id: card.id,
        is_removable: card.isRemovable && cardsSwitch.value !== "not removable",
        is_expired: card.isExpired || cardsSwitch.value === "expired",
        card_brand: card.brand,
        last4_digits: card.last4,
        logo_image_url: logosOf(request, card.type, card.brand)[0],
        payment_logos: logosOf(request, card.type, card.brand),
        closed_loop_remain: cardsSwitch.value === "not paid back" ? 500 : card.unreturnedCents / 100,
      })),
    },
  };
}

function requireOwnCard(request: ServiceRequest, id: string | undefined) {
  const user = requireUser(request, { jurisdiction: "not empty", contentType: "json" });
  const cards = getSavedMethods(user, "paysafe");
  return cards.find((card) => card.id === id) ?? refuse(404, "card_unknown", "There is no such card.");
}

/** The debit cards that a user has paid with. */
const cards: Service = {
  routes: morvaneRoutes({
    "GET /auth/wallet/removable-cards": readCards,
    "DELETE /auth/wallet/cards/:id": withFailureSwitch("wallet.cardRemoval", (request: ServiceRequest) => {
      savedMethods.splice(savedMethods.indexOf(requireOwnCard(request, request.params.id)), 1);
      return { json: { success: true } };
    }),
    "PUT /auth/wallet/card": withFailureSwitch("wallet.cardUpdate", (request: ServiceRequest) => {
      const change = readJson<{ payment_type_id: string; expiry_date_year: number; expiry_date_month: number }>(
        request,
      );
      const card = requireOwnCard(request, change.payment_type_id);
      if (!(change.expiry_date_month >= 1 && change.expiry_date_month <= 12 && change.expiry_date_year > 2000))
        refuse(422, "invalid_field", "The expiry date is wrong.");
      card.isExpired = false;
      return { json: { success: true } };
    }),
  }),
};

export default cards;
