import { browserScript, missingScript } from "../../core/browserScript.ts";
import { html, page } from "../../core/page.ts";
import { refuse, type Service, type ServiceRequest, type ServiceResponse } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { localSettings } from "../../settings.ts";
import { settleDeposit } from "../../world/wallet/payments.ts";
import { type Transaction, type TransactionStatus, transactions } from "../../world/wallet/transactions.ts";

const [bankDomain = ""] = localSettings.TRUSTLY_DOMAINS.split(",");

const scriptSwitch = defineSwitch("payments.script", ["fine", "missing", "silent"]);
const cardSwitch = defineSwitch("payments.card", [
  "accepted",
  "refused",
  "not supported",
  "high decline rate",
  "unavailable",
]);
const bankSwitch = defineSwitch("payments.bankSignIn", ["as chosen", "submitted", "cancelled", "external browser"]);
/**
 * What a payment page does automatically. One that "never ends" doesn't return to the app, whether the deposit is paid
 * or not.
 */
const pageSwitch = defineSwitch("payments.page", [
  "as chosen",
  "pay",
  "fail",
  "leave",
  "never ends",
  "paid and never ends",
  "unreachable",
]);

const steps: { step: string; text: string; settles?: TransactionStatus }[] = [
  { step: "pay", text: "Pay", settles: "PAYMENT_CONFIRMED" },
  { step: "fail", text: "Let it fail", settles: "PAYMENT_FAILED" },
  // The app itself rejects a deposit that its user has abandoned.
  { step: "leave", text: "Go back without paying" },
];

function depositOf({ params }: ServiceRequest) {
  return (
    transactions.find(({ id }) => id === params.id) ?? refuse(404, "transaction_unknown", "There is no such deposit.")
  );
}

/** How the app learns the outcome of a deposit. */
function outcomeOf({ status }: Transaction) {
  if (status === "PAYMENT_CONFIRMED") return "paypal_success";
  return status === "PAYMENT_CREATED" || status === "PAYMENT_CANCELLED" ? "paypal_default" : "paypal_error";
}

const addressOf = ({ url, params }: ServiceRequest, last: string) =>
  `/services/payments/provider/${params.id}/${last}${url.search}`;

function showProvider(request: ServiceRequest): ServiceResponse {
  const deposit = depositOf(request);
  const { value } = pageSwitch;
  if (value === "unreachable") return { lost: "closed" };
  if (value === "paid and never ends") settleDeposit(deposit, "PAYMENT_CONFIRMED");
  if (value.endsWith("never ends")) return { html: page("Payment", html`<h1>One moment…</h1>`) };
  if (value !== "as chosen") return { status: 303, headers: { location: addressOf(request, value) } };
  const buttons = steps.map(
    ({ step, text }, index) =>
      html`<a class="button ${index > 0 && "quiet"}" href="${addressOf(request, step)}">${text}</a>`,
  );
  return {
    html: page(
      "Payment",
      html`<h1>Pay $${(deposit.cents / 100).toFixed(2)}</h1>
<p class="faint">The payment provider's page would open here. No real money moves.</p>${buttons}`,
    ),
  };
}

/** Carries out a step and returns to the app: to a URL that ends in the outcome, or by the deposit-status link. */
function returnToApp(request: ServiceRequest): ServiceResponse {
  const deposit = depositOf(request);
  const chosen = steps.find(({ step }) => step === request.params.step);
  if (!chosen) return { html: page("Payment", html`<p class="faint">Back to the app…</p>`) };
  if (chosen.settles) settleDeposit(deposit, chosen.settles);
  const outcome = outcomeOf(deposit);
  const query = new URLSearchParams({
    selectedAmount: String(deposit.cents / 100),
    paymentProvider: deposit.method ?? "",
    currentStatus: outcome,
  });
  const isByLink = request.url.searchParams.has("return");
  return { status: 303, headers: { location: isByLink ? `/deposit-status?${query}` : addressOf(request, outcome) } };
}

function serveScript(name: string, placeholders?: () => Record<string, string>) {
  return (): ServiceResponse => {
    if (scriptSwitch.value === "silent") return { lost: "silent" };
    return scriptSwitch.value === "fine" ? browserScript(name, placeholders?.()) : missingScript;
  };
}

/** The payment providers' pages and scripts. */
const payments: Service = {
  routes: {
    "GET /services/payments/provider/:id": showProvider,
    "GET /services/payments/provider/:id/:step": returnToApp,
    "GET /services/payments/card-fields.js": serveScript("cardFields", () => ({ OUTCOME: cardSwitch.value })),
    "GET /services/payments/bank.js": serveScript("bank", () => ({ OUTCOME: bankSwitch.value, DOMAIN: bankDomain })),
    "GET /services/places/script.js": serveScript("places"),
  },
};

export default payments;
