import assert from "node:assert/strict";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { after, before, beforeEach, describe, test } from "node:test";
import { issueAccessToken } from "../core/accessTokens.ts";
import { clock } from "../core/clock.ts";
import { resetWorld } from "../core/reset.ts";
import { noApp, startServer } from "../core/server.ts";
import { setSwitch } from "../core/switches.ts";
import { findUser, type User } from "../world/users.ts";

/** The tests' user. */
export const userId = "1001";
export const user = () => findUser(userId) as User;

type Headers = Record<string, string>;

// Tokens are issued with each request, because tests move the clock.
const tokenWithoutBearer = () => ({ authorization: issueAccessToken(user()) });
const token = () => ({ authorization: `Bearer ${issueAccessToken(user())}` });
const tokenAndJurisdiction = () => ({ jurisdiction: "FANTASY", ...token() });
const json = () => ({ "content-type": "application/json" });

/** The combinations of headers that services require. */
export const withHeaders = {
  json,
  tokenWithoutBearer,
  token,
  tokenAndJson: () => ({ ...token(), ...json() }),
  tokenAndJurisdiction,
  tokenJurisdictionAndJson: () => ({ ...tokenAndJurisdiction(), ...json() }),
};

export type Request = {
  /** "GET /auth/user/config". Paths that don't begin with "/services" belong to the account, wallet and sportsbook service. */
  endpoint: string;
  headers?: () => Headers;
  json?: Record<string, unknown>;
  form?: Record<string, string>;
};

type DocumentedRequest = Request & {
  /** The body's optional fields. The test expects that the request is rejected if any other field is missing. */
  optionalFields?: string[];
  /** Fields that the response's body must have. */
  response?: unknown;
};

/** A value of a switch, the request that it changes, and the expected response. */
type Scenario<Name> = { backendSwitch: string; value: string; request: Name; status?: number; response?: unknown };

/** Checks that the body contains the expected fields. An expected empty list only matches an empty list. */
function assertBody(body: unknown, expected: unknown) {
  if (expected instanceof RegExp) return assert.match(String(body), expected);
  assert.partialDeepStrictEqual(body, expected as object);
  for (const [name, value] of Object.entries(expected as object))
    if (Array.isArray(value) && value.length === 0) assert.deepEqual((body as Record<string, unknown>)[name], []);
}

const without = <Value>(record: Record<string, Value>, name: string) =>
  Object.fromEntries(Object.entries(record).filter(([key]) => key !== name));

/** Starts a back end with these services for a test file. Each test gets a fresh world, in which the clock doesn't tick. */
export function startBackend(...services: string[]) {
  let server: Server;
  let origin = "";
  before(async () => {
    server = await startServer(0, noApp, [...services, "control"]);
    origin = `http://localhost:${(server.address() as AddressInfo).port}`;
  });
  after(() => {
    server.close();
    server.closeAllConnections();
  });
  beforeEach(() => {
    resetWorld();
    clock.setRunning(false);
  });

  async function send({ endpoint, headers, json, form }: Request) {
    const [method = "", path = ""] = endpoint.split(" ");
    const address = path.startsWith("/services") ? path : `/services/morvane/api/v3${path}`;
    const body = json ? JSON.stringify(json) : form && new URLSearchParams(form);
    const response = await fetch(origin + address, { method, headers: headers?.(), body, redirect: "manual" });
    const text = await response.text();
    const isJson = response.headers.get("content-type")?.startsWith("application/json");
    return { status: response.status, headers: response.headers, body: isJson ? JSON.parse(text) : text };
  }

  return {
    origin: () => origin,
    send,

    /**
     * Sends each request as documented, then without each of its headers and fields in turn, which must be rejected. Then
     * sets the switch of each scenario and sends its request.
     */
    testRequestsAndSwitches<Name extends string>(
      requests: Record<Name, DocumentedRequest>,
      scenarios: Scenario<NoInfer<Name>>[] = [],
    ) {
      describe("a documented request", () => {
        for (const [name, request] of Object.entries<DocumentedRequest>(requests))
          test(name, async () => {
            const { headers = () => ({}), json, form, optionalFields = [], response } = request;
            const { status, body } = await send(request);
            assert.equal(status, 200, JSON.stringify(body));
            if (response) assertBody(body, response);

            const assertRejectedWithout = async (missing: string, change: Partial<Request>) =>
              assert.ok((await send({ ...request, ...change })).status >= 400, `without ${missing}`);
            for (const name of Object.keys(headers()))
              await assertRejectedWithout(name, { headers: () => without(headers(), name) });
            for (const name of Object.keys(json ?? form ?? {}))
              if (!optionalFields.includes(name))
                await assertRejectedWithout(
                  name,
                  json ? { json: without(json, name) } : { form: without(form ?? {}, name) },
                );
          });
      });
      describe("a switch", () => {
        for (const { backendSwitch: switchName, value, request: requestName, status = 200, response } of scenarios)
          test(`${switchName}: ${value}`, async () => {
            const { headers = () => ({}), ...request } = requests[requestName];
            const validHeaders = headers(); // issues a token, which would reset the switch "account.session"
            setSwitch(switchName, value);
            const received = await send({ ...request, headers: () => validHeaders });
            assert.equal(received.status, status, JSON.stringify(received.body));
            if (response) assertBody(received.body, response);
          });
      });
    },
  };
}
