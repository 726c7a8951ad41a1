import { startBackend, userId, withHeaders } from "../testing/backend.ts";

const { testRequests } = startBackend("bonus");

testRequests(
  {
    promotions: {
      ask: `GET /services/bonus/api/promotions/user/${userId}/product/PICKEM`,
      headers: withHeaders.tokenAndJson,
      gives: { promotions: [{ slug: "spring", optInMandatory: true, hasOptedIn: false }] },
    },
    promotionsInfo: {
      ask: `GET /services/bonus/api/v2/promotions/user/${userId}?productType=PICKEM&status=AVAILABLE`,
      headers: withHeaders.tokenAndJson,
      gives: { promotionsInfo: [{ promoSlug: "spring", optedInTime: null }] },
    },
    depositMatch: {
      ask: `GET /services/bonus/api/submission/deposit-match/available/user/${userId}/product/PICKEM`,
      headers: withHeaders.tokenAndJson,
      gives: { promotions: [{ slug: "match100", maxAmount: 100, percentage: 100 }] },
    },
    activation: {
      ask: `PATCH /services/bonus/api/submission/activate/user/${userId}/promo/match100`,
      headers: withHeaders.tokenAndJson,
      gives: {},
    },
  },
  [
    ["bonus.promotions", "none", "promotions", 200, { promotions: [] }],
    ["bonus.activation", "refused", "activation", 409],
  ],
);
