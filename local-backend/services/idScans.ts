import { browserScript } from "../core/browserScript.ts";
import { withFailureSwitch } from "../core/failureSwitches.ts";
import { morvaneRoutes, requireUser } from "../core/morvane.ts";
import { onReset } from "../core/onReset.ts";
import { html, page } from "../core/page.ts";
import type { ResponseTo } from "../core/responseTypes.ts";
import { readJson, refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { localSettings } from "../settings.ts";
import { type User, users, verify } from "../world/users.ts";

/** The outcome is chosen on the scan page, unless the switch sets it. */
const scanSwitch = defineSwitch("verification.scan", ["as scanned", "complete", "refused", "incomplete"]);

const scanPath = "/services/verification/scan";
const outcomes = {
  complete: "My ID is scanned",
  refused: "My ID is turned down",
  incomplete: "Leave without a scan",
};
type Outcome = keyof typeof outcomes;
const isOutcome = (text = ""): text is Outcome => text in outcomes;

/** The outcome of each applicant's scan. */
const scans = new Map<string, Outcome>();
onReset(() => scans.clear());

const applicantOf = ({ id }: User) => `applicant-${id}`;

function finishScan(applicant: string, outcome: Outcome) {
  scans.set(applicant, outcome);
  const user = users.find((each) => applicantOf(each) === applicant);
  if (user && outcome === "complete") verify(user);
}

/** Swaps localhost and 127.0.0.1, so that the page is on another site, like a real provider's. */
const providerOf = ({ protocol, hostname, port }: URL) =>
  `${protocol}//${hostname === "localhost" ? "127.0.0.1" : hostname}:${port}`;

function startScan(request: ServiceRequest): ResponseTo<"POST /auth/user/id-comply/document-scan"> {
  const user = requireUser(request, "json");
  if (!["web", "mobile"].includes(String(request.headers["x-agent-source"])))
    refuse(400, "agent_source_missing", "X-Agent-Source must be web or mobile.");
  const { applicant_id: applicant, source = "kyc" } = readJson<{ applicant_id?: string; source?: string }>(request);
  if (!["kyc", "account_setting", "manage_card"].includes(source))
    refuse(422, "invalid_field", "The source is unknown.");
  if (applicant !== applicantOf(user)) refuse(422, "applicant_unknown", "There is no such applicant.");
  scans.delete(applicant);
  const { origin } = request.url;
  // Phones wait for the operator's URL. In a browser, the page must return to the app.
  const isWeb = request.headers["x-agent-source"] === "web";
  const returnUrl = isWeb
    ? `${origin}/kyc-verifying-idpv`
    : localSettings.OPERATOR_SITE_URL.replace("{origin}", origin);
  const query = new URLSearchParams({ applicant, end: returnUrl });
  return { json: { data: { url: `${providerOf(request.url)}${scanPath}?${query}` } } };
}

function readScan(request: ServiceRequest): ResponseTo<"GET /auth/user/id-comply/document-scan"> {
  const applicant = applicantOf(requireUser(request, "json"));
  if (request.url.searchParams.get("applicant_id") !== applicant)
    refuse(422, "applicant_unknown", "There is no such applicant.");
  if (isOutcome(scanSwitch.value)) finishScan(applicant, scanSwitch.value);
  return { json: { data: { status: scans.get(applicant) ?? "incomplete" } } };
}

const showScan = ({ url }: ServiceRequest): ServiceResponse => ({
  html: page(
    "Scan your ID",
    html`<h1>Scan your ID</h1>
<video autoplay playsinline muted></video>
<p class="faint" role="status">Looking for the camera…</p>
${Object.entries(outcomes).map(
  ([end, text]) =>
    html`<a class="button ${end !== "complete" && "quiet"}" data-end="${end}" href="${scanPath}/${end}${url.search}">${text}</a>`,
)}
<script src="/services/verification/scan.js"></script>`,
    "video { width: 100%; border-radius: 12px } a:not([data-end=incomplete]) { visibility: hidden }",
  ),
});

function leaveScan({ url, params }: ServiceRequest): ServiceResponse {
  finishScan(url.searchParams.get("applicant") ?? "", isOutcome(params.end) ? params.end : "incomplete");
  const back = new URL(url.searchParams.get("end") ?? "/", url);
  return { status: 303, headers: { location: providerOf(back) === providerOf(url) ? back.href : "/" } };
}

/** The provider that scans users' IDs. */
const idScans: Service = {
  routes: {
    ...morvaneRoutes({
      "GET /auth/user/id-comply/applicant-id": (request) => ({
        json: { data: { applicant_id: applicantOf(requireUser(request, "json")) } },
      }),
      "POST /auth/user/id-comply/document-scan": withFailureSwitch("verification.scanStart", startScan),
      "GET /auth/user/id-comply/document-scan": withFailureSwitch("verification.scanStatus", readScan),
    }),
    [`GET ${scanPath}`]: showScan,
    "GET /services/verification/scan.js": () => browserScript("camera"),
    [`GET ${scanPath}/:end`]: leaveScan,
  },
};

export default idScans;
