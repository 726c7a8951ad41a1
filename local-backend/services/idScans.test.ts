import assert from "node:assert/strict";
import { test } from "node:test";
import { startBackend, user, userId, withHeaders } from "../testing/backend.ts";

const { send, testRequestsAndSwitches } = startBackend("idScans");

const startScan = {
  endpoint: "POST /auth/user/id-comply/document-scan",
  headers: () => ({ ...withHeaders.tokenAndJson(), "x-agent-source": "mobile" }),
  json: { applicant_id: `applicant-${userId}`, source: "kyc" },
};
const readScan = {
  endpoint: `GET /auth/user/id-comply/document-scan?applicant_id=applicant-${userId}`,
  headers: withHeaders.tokenAndJson,
};

testRequestsAndSwitches(
  {
    applicant: {
      endpoint: "GET /auth/user/id-comply/applicant-id",
      headers: withHeaders.tokenAndJson,
      response: { data: { applicant_id: `applicant-${userId}` } },
    },
    startScan: { ...startScan, optionalFields: ["source"], response: { data: {} } },
    readScan: { ...readScan, response: { data: { status: "incomplete" } } },
  },
  [
    {
      backendSwitch: "verification.scan",
      value: "complete",
      request: "readScan",
      response: { data: { status: "complete" } },
    },
  ],
);

test("a scan returns to the operator's page, and only a complete one verifies the user", async () => {
  const { flags } = user();
  for (const outcome of ["refused", "complete", "incomplete"]) {
    flags.USER_KYC = false;
    const { pathname, search } = new URL((await send(startScan)).body.data.url);
    const { headers } = await send({ endpoint: `GET ${pathname}/${outcome}${search}` });
    assert.match(headers.get("location") ?? "", /^http:\/\/localhost:\d+\/services\/pages\/operator\/$/);
    assert.equal((await send(readScan)).body.data.status, outcome);
    assert.equal(flags.USER_KYC, outcome === "complete");
  }
});
