import { browserScript, missingScript } from "../../core/browserScript.ts";
import { html, page } from "../../core/page.ts";
import { type Answer, type Call, refuse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { localSettings } from "../../settings.ts";
import { settleDeposit } from "../../world/wallet/payments.ts";
import { type TransactionStatus, transactions } from "../../world/wallet/transactions.ts";

const [bankDomain = ""] = localSettings.TRUSTLY_DOMAINS.split(",");

const scriptSwitch = defineSwitch("payments.script", ["fine", "missing"]);
const cardSwitch = defineSwitch("payments.card", ["accepted", "refused", "not supported", "high decline rate"]);
const bankSwitch = defineSwitch("payments.bankSignIn", ["as chosen", "submitted", "cancelled", "external browser"]);
/** A status goes on by itself; "never ends" shows a page without a way out. */
const pageSwitch = defineSwitch("payments.page", [
  "as chosen",
  "paypal_success",
  "paypal_error",
  "paypal_default",
  "never ends",
]);

const ends: { status: string; text: string; settles?: TransactionStatus }[] = [
  { status: "paypal_success", text: "Pay", settles: "PAYMENT_CONFIRMED" },
  { status: "paypal_error", text: "Let it fail", settles: "PAYMENT_FAILED" },
  // The app itself withdraws a deposit that its user walks away from.
  { status: "paypal_default", text: "Go back without paying" },
];

function depositOf({ params }: Call) {
  return (
    transactions.find(({ id }) => id === params.id) ?? refuse(404, "transaction_unknown", "There is no such deposit.")
  );
}

/** Back to the app: by the address of the page itself, or by the deposit-status link. */
const addressOf = ({ url, params }: Call, status: string) =>
  `/services/payments/provider/${params.id}/${status}${url.searchParams.has("return") ? "?return=link" : ""}`;

function showProvider(call: Call): Answer {
  const { cents } = depositOf(call);
  const { value } = pageSwitch;
  if (value === "never ends") return { html: page("Payment", html`<h1>One moment…</h1>`) };
  if (value !== "as chosen") return { status: 303, headers: { location: addressOf(call, value) } };
  const buttons = ends.map(
    ({ status, text }, index) =>
      html`<a class="button ${index > 0 && "quiet"}" href="${addressOf(call, status)}">${text}</a>`,
  );
  return {
    html: page(
      "Payment",
      html`<h1>Pay $${(cents / 100).toFixed(2)}</h1>
<p class="faint">The payment provider's page would open here. No real money moves.</p>${buttons}`,
    ),
  };
}

function endPayment(call: Call): Answer {
  const deposit = depositOf(call);
  const end = ends.find(({ status }) => status === call.params.status);
  if (!end) refuse(404, "status_unknown", "A payment can't end like this.");
  if (end.settles) settleDeposit(deposit, end.settles);
  if (!call.url.searchParams.has("return"))
    return { html: page("Payment", html`<p class="faint">Back to the app…</p>`) };
  const query = new URLSearchParams({
    selectedAmount: String(deposit.cents / 100),
    paymentProvider: deposit.method ?? "",
    currentStatus: end.status,
  });
  return { status: 303, headers: { location: `/deposit-status?${query}` } };
}

const serve = (name: string, blanks?: () => Record<string, string>) => () =>
  scriptSwitch.value === "fine" ? browserScript(name, blanks?.()) : missingScript;

/** The payment providers' pages and scripts. */
const payments: Service = {
  routes: {
    "GET /services/payments/provider/:id": showProvider,
    "GET /services/payments/provider/:id/:status": endPayment,
    "GET /services/payments/card-fields.js": serve("cardFields", () => ({ OUTCOME: cardSwitch.value })),
    "GET /services/payments/bank.js": serve("bank", () => ({ OUTCOME: bankSwitch.value, DOMAIN: bankDomain })),
    "GET /services/places/script.js": serve("places"),
  },
};

export default payments;
