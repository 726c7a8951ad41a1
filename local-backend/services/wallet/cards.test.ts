import { startBackend, userId, withHeaders } from "../../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("wallet");

testRequestsAndSwitches(
  {
    cards: {
      endpoint: "GET /auth/wallet/removable-cards",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: { data: [{ last4_digits: "1234" }] },
    },
    removeCard: { endpoint: `DELETE /auth/wallet/cards/card-${userId}`, headers: withHeaders.tokenJurisdictionAndJson },
    updateCard: {
      endpoint: "PUT /auth/wallet/card",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { payment_type_id: `old-card-${userId}`, expiry_date_year: 2028, expiry_date_month: 4 },
    },
  },
  [
    {
      backendSwitch: "wallet.cards",
      value: "not paid back",
      request: "cards",
      // The dollars that withdrawals must first pay back to the card.
      response: { data: [{ closed_loop_remain: 500 }] },
    },
    { backendSwitch: "wallet.cardRemoval", value: "502 before effect", request: "removeCard", status: 502 },
  ],
);
