import assert from "node:assert/strict";
import { test } from "node:test";
import { startBackend, user, userId, withHeaders } from "../testing/backend.ts";

const { send, testRequests } = startBackend("idScans");

const start = {
  endpoint: "POST /auth/user/id-comply/document-scan",
  headers: () => ({ ...withHeaders.tokenAndJson(), "x-agent-source": "mobile" }),
  json: { applicant_id: `applicant-${userId}`, source: "kyc" },
};
const read = {
  endpoint: `GET /auth/user/id-comply/document-scan?applicant_id=applicant-${userId}`,
  headers: withHeaders.tokenAndJson,
};

testRequests(
  {
    applicant: {
      endpoint: "GET /auth/user/id-comply/applicant-id",
      headers: withHeaders.tokenAndJson,
      response: { data: { applicant_id: `applicant-${userId}` } },
    },
    start: { ...start, optional: ["source"], response: { data: {} } },
    read: { ...read, response: { data: { status: "incomplete" } } },
  },
  [{ switch: "verification.scan", value: "complete", request: "read", response: { data: { status: "complete" } } }],
);

test("a scan returns to the operator, and only a successful one verifies the user", async () => {
  const { flags } = user();
  for (const end of ["refused", "complete", "incomplete"]) {
    flags.USER_KYC = false;
    const { pathname, search } = new URL((await send(start)).body.data.url);
    const { headers } = await send({ endpoint: `GET ${pathname}/${end}${search}` });
    assert.match(headers.get("location") ?? "", /^http:\/\/localhost:\d+\/services\/pages\/operator\/$/);
    assert.equal((await send(read)).body.data.status, end);
    assert.equal(flags.USER_KYC, end === "complete");
  }
});
