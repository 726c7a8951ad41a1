import { morvaneRoutes, requireUser, throwIfRefused } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { EarlyResponse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { aDepositOption } from "../../world/records.ts";
import type { User } from "../../world/users.ts";
import { type PaymentMethod, providers } from "../../world/wallet/providers.ts";
import type { SavedMethod } from "../../world/wallet/savedMethods.ts";
import { getSavedMethods, logosOf } from "./paymentRequests.ts";

const optionsSwitch = defineSwitch("wallet.options", ["fine", "refused", "malformed"]);
const savedCardSwitch = defineSwitch("wallet.savedCard", ["unchanged", "valid", "expired", "none"]);
const savedPaypalSwitch = defineSwitch("wallet.savedPaypal", ["unchanged", "none"]);
const riskSwitch = defineSwitch("wallet.risk", ["false", "true", "refused"]);

const options = Object.entries(providers).map(([type, { name }]) => ({
  type: type as PaymentMethod,
  name,
  optionSwitch: defineSwitch(`wallet.option.${type}`, ["offered", "missing"]),
}));

function describeSavedMethods(request: ServiceRequest, user: User) {
  const methods = getSavedMethods(user).flatMap((method): SavedMethod[] => {
    if (method.type === "paysafe_paypal" && savedPaypalSwitch.value === "none") return [];
    if (method.type !== "paysafe" || savedCardSwitch.value === "unchanged") return [method];
    return savedCardSwitch.value === "none" ? [] : [{ ...method, isExpired: savedCardSwitch.value === "expired" }];
  });
  return methods.map((method) => ({
    type: method.type,
    payment_method: method.type === "paysafe" ? "card" : "account",
    email: method.email,
    venmo_id: method.venmoId,
    name: "",
    cc_type: method.brand,
    cc_last4: method.last4,
    logos: logosOf(request, method.type, method.brand),
    payment_logos: logosOf(request, method.type, method.brand),
    payment_type_id: method.id,
    is_expired: method.isExpired,
  }));
}

function readOptions(request: ServiceRequest): ResponseTo<"GET /auth/wallet/deposit/options"> {
  const user = requireUser(request, { jurisdiction: "not empty", contentType: "json" });
  throwIfRefused(optionsSwitch);
  // Thrown, because the type of returned responses allows no malformed ones.
  if (optionsSwitch.value === "malformed") throw new EarlyResponse({ json: { data: null } });
  const data = options
    .filter(({ optionSwitch }) => optionSwitch.value === "offered")
    .map(({ type, name }, index) => ({
      ...aDepositOption(),
      iframe: true,
      logos: logosOf(request, type),
      payment_logos: logosOf(request, type),
      max: 5000,
      methods: { card: { name, logos: logosOf(request, type), countries: ["US"], position: 1 } },
      name,
      order: index + 1,
      supplier: type.split("_")[0],
      type,
      value: type,
      accountId: String(1001 + index),
    }));
  return { json: { data, preferred_payments: describeSavedMethods(request, user) } };
}

const promoCodes = [
  { promo_code_name: "PLAY100", promo_code_description: "100% match up to $100", wallet_group: "FANTASY" },
  { promo_code_name: "BET50", promo_code_description: "Bet $5, get $50", wallet_group: "SPORTSBOOK" },
  { promo_code_name: "WELCOME", promo_code_description: "$10 for your first deposit", wallet_group: "BOTH" },
];

/** Deposit methods, promotion codes and the fraud check. */
const depositOptions: Service = {
  routes: morvaneRoutes({
    "GET /promo-codes": (request) => {
      requireUser(request, { jurisdiction: "not empty", contentType: "json" });
      return { json: { data: promoCodes } };
    },
    "GET /auth/wallet/deposit/options": readOptions,
    "GET /auth/wallet/deposit/fraud-risk": (request) => {
      requireUser(request, { jurisdiction: "not empty", contentType: "json" });
      throwIfRefused(riskSwitch);
      return { json: { data: { should_trigger_3ds: riskSwitch.value === "true" } } };
    },
  }),
};

export default depositOptions;
