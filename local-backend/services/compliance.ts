import { randomUUID } from "node:crypto";
import { userOf } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { requireContentType } from "../core/morvane.ts";
import { readJson, refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

const licenceSwitch = defineSwitch("compliance.licence", ["fine", "refused", "without a licence"]);
/**
 * "entries only" rejects the position for bets, but reports the region "CJ", which stands for places where only entries in
 * Picks are allowed.
 */
const verdictSwitch = defineSwitch("compliance.verdict", [
  "allowed",
  "refused",
  "refused with several texts",
  "entries only",
  "undecided",
  "without a token",
  "not json",
  "silent",
]);

/** Reads the phone's location payload: JSON, plain or in Base64. Returns an empty object for anything else. */
function readPayload(payload: string): { jurisdiction?: string } {
  for (const text of [payload, Buffer.from(payload, "base64").toString()])
    try {
      const parsed: unknown = JSON.parse(text);
      if (parsed && typeof parsed === "object") return parsed;
    } catch {}
  return {};
}

const isWagerRefused = () => verdictSwitch.value.startsWith("refused") || verdictSwitch.value === "entries only";

/** Returns the US state that a payload proves, or undefined if it proves none or bets are rejected there. */
export const getProvenState = (payload: string) => (isWagerRefused() ? undefined : readPayload(payload).jurisdiction);

const advice = [{ content: "Turn off your VPN." }, { content: "Move closer to a window and try again." }];

function decode(request: ServiceRequest): ServiceResponse {
  requireContentType(request, "json");
  const { payload } = readJson<{ payload?: string }>(request);
  if (!payload) refuse(400, "payload_missing", "There is nothing to decode.");
  const verdict = verdictSwitch.value;
  if (verdict === "silent") return { connection: "silent" }; // never responds
  if (verdict === "not json") return { status: 502, html: "<h1>Bad gateway</h1>" };
  const isRefused = isWagerRefused();
  const region_code = readPayload(payload).jurisdiction ?? "NJ";
  const ipRegion = verdict === "entries only" ? "CJ" : region_code;
  // The vendor sends a single text as an object, and several as a list.
  const message = verdict === "refused with several texts" ? advice : advice[0];
  return {
    json: {
      ...(verdict !== "undecided" && { can_bet: !isRefused }),
      ...(verdict !== "without a token" && { geo_session_token: randomUUID() }),
      // For how many seconds the app reuses the answer. Refused users who have moved soon get a new one.
      session_timeout: verdict === "allowed" ? "300" : "10",
      original_payload: {
        nodes: {
          timestamp: new Date(clock.now()).toISOString(),
          ip: { ipaddress: "203.0.113.5", region_code: ipRegion },
          gps: { region_code },
          wifi: { region_code },
          gsm: { region_code: "" },
          error_message: isRefused ? "Location refused" : "",
          troubleshooter: { message: isRefused ? message : [] },
        },
      },
    },
  };
}

/** The location-compliance vendor, which decides whether a wager can be placed from the phone's position. */
const compliance: Service = {
  routes: {
    "GET /services/compliance/license": (request) => {
      userOf(request, { authorization: "token without Bearer" }); // rejects invalid tokens
      if (licenceSwitch.value === "refused") refuse(403, "licence_refused", "No licence.");
      const expires = new Date(clock.now() + 86_400_000).toISOString();
      const licence =
        licenceSwitch.value === "fine" ? `<license expires="${expires}">LOCAL-LICENCE</license>` : "<none/>";
      return { headers: { "content-type": "application/xml" }, text: `<?xml version="1.0"?>${licence}` };
    },
    "POST /services/compliance/decode": decode,
  },
};

export default compliance;
