/*
 * Requests a licence and decodes a location, first with the switches untouched and then with one
 * switch turned for each case. The payload is sent in Base64, and its state has to come back as
 * the region of the GPS node. A refusal also shortens the session from 300 to 10 seconds.
 */
import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("compliance");

testRequestsAndSwitches(
  {
    licence: {
      endpoint: "GET /services/compliance/license",
      headers: withHeaders.tokenWithoutBearer,
      response: /<license expires="[^"]+">\S+<\/license>/,
    },
    decode: {
      endpoint: "POST /services/compliance/decode",
      headers: withHeaders.json,
      json: { payload: Buffer.from('{"jurisdiction":"CO"}').toString("base64") },
      response: { can_bet: true, session_timeout: "300", original_payload: { nodes: { gps: { region_code: "CO" } } } },
    },
  },
  [
    {
      backendSwitch: "compliance.verdict",
      value: "refused",
      request: "decode",
      response: { can_bet: false, session_timeout: "10" },
    },
    { backendSwitch: "compliance.licence", value: "without a licence", request: "licence", response: /<none\/>/ },
  ],
);
