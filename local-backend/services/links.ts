import { applyContract } from "../contract/contract.ts";
import { lookups } from "../contract/lookups.ts";
import { userOf } from "../core/accessTokens.ts";
import { onReset } from "../core/onReset.ts";
import { type Call, Refusal, readJson, type Service, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

const createSwitch = defineSwitch("links.create", ["fine", "refused", "without an address"]);
/** Makes all links lead to the same entry. With "as linked", each link leads to its own entry. */
const targetSwitch = defineSwitch("links.target", ["as linked", "unknown", "settled", "over"]);

type Link = { id: string; payload: { entryId: string }; type: string; meta: { title: string; desc: string } };

const links = new Map<string, Link>();
onReset(() => {
  links.clear();
  for (const [id, entryId] of Object.entries({ demo: "S1", settled: "S-settled", over: "S-over" }))
    links.set(id, {
      id,
      payload: { entryId },
      type: "fantasy",
      meta: { title: "3 picks for 6x", desc: "From a friend" },
    });
});

const fail = (status: number): never => {
  throw new Refusal({ status, json: {} });
};

/** This service takes the token without "Bearer ", and an empty one for guests. */
function checkToken(call: Call) {
  if (call.headers.authorization === undefined) fail(401);
  if (call.headers.authorization) userOf(call, "bare");
}

function create(call: Call): ServiceResponse {
  checkToken(call);
  const { payload, type, meta } = readJson<Omit<Link, "id">>(call);
  if (!payload?.entryId || type !== "fantasy" || !meta?.title || createSwitch.value === "refused") fail(422);
  const id = `link${links.size + 1}`;
  links.set(id, { id, payload, type, meta });
  const shortUrl = `${call.url.origin}/services/links/e/${id}`;
  return {
    json: createSwitch.value === "without an address" ? { id } : applyContract(lookups.createdLink, { shortUrl, id }),
  };
}

/** Short links to shared entries. */
const shortLinks: Service = {
  routes: {
    "GET /services/links/api/link/:id": (call) => {
      checkToken(call);
      const { value } = targetSwitch;
      const link = links.get(value === "as linked" ? (call.params.id ?? "") : value);
      if (!link) return fail(404);
      const { payload, type, meta } = link;
      return { json: applyContract(lookups.link, { payload, type, meta }) };
    },
    "POST /services/links/api/link": create,
    "POST /services/links/api/link/upload": (call) => {
      checkToken(call);
      const id = call.url.searchParams.get("refId") ?? "";
      const isFile =
        call.headers["content-type"]?.startsWith("multipart/form-data") && call.text.includes('name="file"');
      if (!links.has(id) || !isFile) fail(422);
      const url = `${call.url.origin}/services/pictures/links/${id}.svg`;
      return { json: applyContract(lookups.upload, { url }) };
    },
    "POST /services/links/api/link/conversion": (call) => {
      checkToken(call);
      if (!readJson<{ conversion_entry_id?: string }>(call).conversion_entry_id) fail(422);
      return { json: {} };
    },
    // In a browser a short link redirects to the app, which opens the import.
    "GET /services/links/e/:id": ({ params }) => ({ status: 302, headers: { location: `/entry/${params.id}` } }),
  },
};

export default shortLinks;
