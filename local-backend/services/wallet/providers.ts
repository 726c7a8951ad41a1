import { browserScript, missingScript } from "../../core/browserScript.ts";
import { html, page } from "../../core/page.ts";
import { refuse, type Service, type ServiceRequest, type ServiceResponse } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { localSettings } from "../../settings.ts";
import { settleDeposit } from "../../world/wallet/payments.ts";
import { type Transaction, type TransactionStatus, transactions } from "../../world/wallet/transactions.ts";

const [bankDomain = ""] = localSettings.TRUSTLY_DOMAINS.split(",");

/** "silent": the request for a script gets no response. */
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
 * What a payment page does. "as chosen": it waits until the user presses a button. "pay", "fail" and "leave": it presses that button
 * itself. One that "never ends" doesn't return to the app.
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

/** The payment page's buttons, and the status that each gives the deposit. */
const steps: { step: string; text: string; status?: TransactionStatus }[] = [
  { step: "pay", text: "Pay", status: "PAYMENT_CONFIRMED" },
  { step: "fail", text: "Let it fail", status: "PAYMENT_FAILED" },
  // The app itself cancels a deposit that its user has abandoned.
  { step: "leave", text: "Go back without paying" },
];

function depositOf({ params }: ServiceRequest) {
  return (
    transactions.find(({ id }) => id === params.id) ?? refuse(404, "transaction_unknown", "There is no such deposit.")
  );
}

/** Returns a deposit's outcome by the name that the app expects. All providers use PayPal's names. */
function outcomeOf({ status }: Transaction) {
  if (status === "PAYMENT_CONFIRMED") return "paypal_success";
  return status === "PAYMENT_CREATED" || status === "PAYMENT_CANCELLED" ? "paypal_default" : "paypal_error";
}

const pathOf = ({ url, params }: ServiceRequest, last: string) =>
  `/services/payments/provider/${params.id}/${last}${url.search}`;

function showPaymentPage(request: ServiceRequest): ServiceResponse {
  const deposit = depositOf(request);
  const { value } = pageSwitch;
  if (value === "unreachable") return { connection: "closed" };
  if (value === "paid and never ends") settleDeposit(deposit, "PAYMENT_CONFIRMED");
  if (value.endsWith("never ends")) return { html: page("Payment", html`<h1>One moment…</h1>`) };
  if (value !== "as chosen") {
    const automaticStep = value;
    return { status: 303, headers: { location: pathOf(request, automaticStep) } };
  }
  const buttons = steps.map(
    ({ step, text }, index) =>
      html`<a class="button ${index > 0 && "quiet"}" href="${pathOf(request, step)}">${text}</a>`,
  );
  return {
    html: page(
      "Payment",
      html`<h1>Pay $${(deposit.cents / 100).toFixed(2)}</h1>
<p class="faint">The payment provider's page would open here. No real money moves.</p>${buttons}`,
    ),
  };
}

/**
 * Settles the deposit as the user has chosen. Then returns to the app: by the deposit-status link, or by a page whose URL ends
 * in the outcome, which the app recognises.
 */
function takeStep(request: ServiceRequest): ServiceResponse {
  const deposit = depositOf(request);
  const chosenStep =
    steps.find(({ step }) => step === request.params.step) ?? refuse(404, "step_unknown", "There is no such step.");
  if (chosenStep.status) settleDeposit(deposit, chosenStep.status);
  const outcome = outcomeOf(deposit);
  const query = new URLSearchParams({
    selectedAmount: String(deposit.cents / 100),
    paymentProvider: deposit.method ?? "",
    currentStatus: outcome,
  });
  const returnsByLink = request.url.searchParams.has("return");
  const location = returnsByLink ? `/deposit-status?${query}` : pathOf(request, `outcome/${outcome}`);
  return { status: 303, headers: { location } };
}

const showOutcome = (): ServiceResponse => ({ html: page("Payment", html`<p class="faint">Back to the app…</p>`) });

function serveScript(name: string, placeholders?: () => Record<string, string>) {
  return (): ServiceResponse => {
    if (scriptSwitch.value === "silent") return { connection: "silent" }; // never responds
    return scriptSwitch.value === "fine" ? browserScript(name, placeholders?.()) : missingScript;
  };
}

/** The payment providers' pages and scripts. */
const payments: Service = {
  routes: {
    "GET /services/payments/provider/:id": showPaymentPage,
    "GET /services/payments/provider/:id/:step": takeStep,
    "GET /services/payments/provider/:id/outcome/:outcome": showOutcome,
    "GET /services/payments/card-fields.js": serveScript("cardFields", () => ({ OUTCOME: cardSwitch.value })),
    "GET /services/payments/bank.js": serveScript("bank", () => ({ OUTCOME: bankSwitch.value, DOMAIN: bankDomain })),
    "GET /services/places/script.js": serveScript("places"),
  },
};

export default payments;
