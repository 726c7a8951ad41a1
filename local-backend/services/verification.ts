import { callerOf, morvane } from "../core/morvane.ts";
import { onReset } from "../core/onReset.ts";
import { html, page } from "../core/page.ts";
import { type Answer, type Call, readJson, refuse, type Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { movesMoney, takesEffect } from "../core/takesEffect.ts";
import { localSettings } from "../settings.ts";
import type { User } from "../world/users.ts";
import { payIn } from "../world/wallet/payments.ts";

const prefillSwitch = defineSwitch("verification.prefill", ["found", "empty", "refused"]);
const checkSwitch = defineSwitch("verification.check", ["good", "bad", "force_idpv", "broken"]);
/** What the scan page itself says decides, unless the switch does. */
const scanSwitch = defineSwitch("verification.scan", [
  "as scanned",
  "complete",
  "incomplete",
  "applicant refused",
  "status refused",
]);
const bankSwitch = defineSwitch("verification.bank", ["verified and deposited", "verified only", "refused", "broken"]);

/** How each applicant's scan has ended. */
const scans = new Map<string, "complete" | "incomplete">();
onReset(() => scans.clear());

const applicantOf = ({ id }: User) => `applicant-${id}`;

function verify(user: User) {
  Object.assign(user.flags, { USER_KYC: true, CAN_DEPOSIT: true, CAN_WITHDRAW: true, FORCE_IDPV: false });
}

function prefill(call: Call): Answer {
  const user = callerOf(call, "played", "json");
  const { ssn4 = "" } = readJson<{ ssn4?: string }>(call);
  if (!/^\d{4}$/.test(ssn4)) refuse(422, "invalid_field", "ssn4 must be four digits.");
  if (prefillSwitch.value === "refused") refuse(404, "person_unknown", "Nobody was found.");
  if (prefillSwitch.value === "empty") return { json: { response: { individual: { addresses: [] } } } };
  const individual = {
    firstName: user.firstName || "Test",
    lastName: user.lastName || "User",
    dob: "1990-07-04",
    ssn: `12345${ssn4}`,
    addresses: [{ address: "12 Main St", city: "Newark", region: "NJ", postalCode: "07102" }],
  };
  return { json: { response: { individual } } };
}

function checkIdentity(call: Call): Answer {
  const user = callerOf(call, "played", "json");
  if (!["true", "false"].includes(call.url.searchParams.get("check_duplicate_accounts") ?? ""))
    refuse(422, "invalid_field", "check_duplicate_accounts is missing.");
  if (checkSwitch.value === "broken") refuse(502, "provider_down", "The identity check is out of order.");
  const isGood = checkSwitch.value === "good" && user.firstName !== "" && user.nationalId !== "";
  if (isGood) verify(user);
  else user.flags.FAILED_KYC_COUNT += 1;
  user.flags.FORCE_IDPV = checkSwitch.value === "force_idpv";
  return {
    json: {
      verification_success: isGood,
      verification_message: isGood ? "Verified" : "We could not verify your identity.",
      duplicate_account: null,
      applicant_id: null,
      force_idpv: user.flags.FORCE_IDPV,
    },
  };
}

function startScan(call: Call): Answer {
  const user = callerOf(call, "json");
  if (!["web", "mobile"].includes(String(call.headers["x-agent-source"])))
    refuse(400, "agent_source_missing", "X-Agent-Source must be web or mobile.");
  const { applicant_id: applicant, source = "kyc" } = readJson<{ applicant_id?: string; source?: string }>(call);
  if (!["kyc", "account_setting", "manage_card"].includes(source))
    refuse(422, "invalid_field", "The source is unknown.");
  if (scanSwitch.value === "applicant refused" || applicant !== applicantOf(user))
    refuse(422, "applicant_unknown", "There is no such applicant.");
  scans.delete(applicant);
  const { origin } = call.url;
  // A phone watches for the operator's site; a browser window has to come back to the app itself.
  const isWeb = call.headers["x-agent-source"] === "web";
  const end = isWeb ? `${origin}/kyc-verifying-idpv` : localSettings.OPERATOR_SITE_URL.replace("{origin}", origin);
  return { json: { data: { url: `${origin}${scanPath}?${new URLSearchParams({ applicant, end })}` } } };
}

function readScan(call: Call): Answer {
  const user = callerOf(call, "json");
  const applicant = call.url.searchParams.get("applicant_id") ?? "";
  if (scanSwitch.value === "status refused" || applicant !== applicantOf(user))
    refuse(422, "applicant_unknown", "There is no such applicant.");
  const ended = scans.get(applicant) ?? "incomplete";
  const isForced = scanSwitch.value === "complete" || scanSwitch.value === "incomplete";
  const status = isForced ? scanSwitch.value : ended;
  if (status === "complete") verify(user);
  return { json: { data: { status } } };
}

function takeBankVerification(call: Call): Answer {
  const user = callerOf(call, "played", "json");
  const { transaction_id: id, amount, currency } = readJson<Record<string, string | undefined>>(call);
  if (id === undefined || !/^\d+(\.\d{1,2})?$/.test(amount ?? "") || currency !== "USD")
    refuse(422, "invalid_field", "The deposit is incomplete.");
  if (bankSwitch.value === "broken") refuse(502, "provider_down", "The bank can't be reached.");
  if (bankSwitch.value === "refused") return { json: { verification_success: false, deposit_status: "failed" } };
  verify(user);
  user.flags.TRUSTLY_COMPLETED = true;
  const wallet = call.headers.jurisdiction === "FANTASY" ? "fantasyWallet" : "wallet";
  const cents = Math.round(Number(amount) * 100);
  const hasDeposited =
    bankSwitch.value === "verified and deposited" &&
    payIn({ user, wallet, cents, method: "trustly" }).status === "PAYMENT_CONFIRMED";
  return { json: { verification_success: true, deposit_status: hasDeposited ? "success" : "failed" } };
}

const scanPath = "/services/verification/scan";
const ends = [
  { status: "complete", text: "My document is scanned" },
  { status: "incomplete", text: "Leave without a scan" },
];

/** Who the user really is: look-ups, checks, document scans and the bank's word. */
const verification: Service = {
  routes: {
    [`POST ${morvane}/auth/user/prove-kyc`]: prefill,
    [`POST ${morvane}/auth/user/check-id-comply`]: takesEffect("verification.checkRequest", checkIdentity),
    [`GET ${morvane}/auth/user/id-comply/applicant-id`]: (call) => ({
      json: { data: { applicant_id: applicantOf(callerOf(call, "json")) } },
    }),
    [`POST ${morvane}/auth/user/id-comply/document-scan`]: startScan,
    [`GET ${morvane}/auth/user/id-comply/document-scan`]: readScan,
    [`POST ${morvane}/auth/user/trustly/kyc`]: movesMoney("bankVerification", takeBankVerification),

    [`GET ${scanPath}`]: ({ url }) => ({
      html: page(
        "Scan your ID",
        html`<h1>Scan your ID</h1>
<p class="faint">The provider's camera would open here. Choose how the scan ends.</p>
${ends.map(({ status, text }, index) => html`<a class="button ${index > 0 && "quiet"}" href="${scanPath}/${status}${url.search}">${text}</a>`)}`,
      ),
    }),
    [`GET ${scanPath}/:status`]: ({ url, params }) => {
      scans.set(url.searchParams.get("applicant") ?? "", params.status === "complete" ? "complete" : "incomplete");
      const end = new URL(url.searchParams.get("end") ?? "/", url);
      return { status: 303, headers: { location: end.origin === url.origin ? end.href : "/" } };
    },
  },
};

export default verification;
