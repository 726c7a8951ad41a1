import { startBackend, userId, withHeaders } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests(
  {
    cards: {
      endpoint: "GET /auth/wallet/removable-cards",
      headers: withHeaders.productAndJson,
      response: { data: [{ last4_digits: "1234" }] },
    },
    removeCard: { endpoint: `DELETE /auth/wallet/cards/card-${userId}`, headers: withHeaders.productAndJson },
    updateCard: {
      endpoint: "PUT /auth/wallet/card",
      headers: withHeaders.productAndJson,
      json: { payment_type_id: `old-card-${userId}`, expiry_date_year: 2028, expiry_date_month: 4 },
    },
  },
  [
    ["wallet.cards", "owed", "cards", 200, { data: [{ closed_loop_remain: 500 }] }],
    ["wallet.cardRemoval", "502 before effect", "removeCard", 502],
  ],
);
