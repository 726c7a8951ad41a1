import { applyContract } from "../contract/contract.ts";
import { lookups } from "../contract/lookups.ts";
import { userOf } from "../core/accessTokens.ts";
import { onReset } from "../core/onReset.ts";
import { Refusal, readJson, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

const createSwitch = defineSwitch("links.create", ["fine", "refused", "without a URL"]);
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
function checkToken(request: ServiceRequest) {
  if (request.headers.authorization === undefined) fail(401);
  if (request.headers.authorization) userOf(request, "without Bearer");
}

function create(request: ServiceRequest): ServiceResponse {
  checkToken(request);
  const { payload, type, meta } = readJson<Omit<Link, "id">>(request);
  if (!payload?.entryId || type !== "fantasy" || !meta?.title || createSwitch.value === "refused") fail(422);
  const id = `link${links.size + 1}`;
  links.set(id, { id, payload, type, meta });
  const shortUrl = `${request.url.origin}/services/links/e/${id}`;
  return {
    json: createSwitch.value === "without a URL" ? { id } : applyContract(lookups.createdLink, { shortUrl, id }),
  };
}

/** Short links to shared entries. */
const shortLinks: Service = {
  routes: {
    "GET /services/links/api/link/:id": (request) => {
      checkToken(request);
      const { value } = targetSwitch;
      const link = links.get(value === "as linked" ? (request.params.id ?? "") : value);
      if (!link) return fail(404);
      const { payload, type, meta } = link;
      return { json: applyContract(lookups.link, { payload, type, meta }) };
    },
    "POST /services/links/api/link": create,
    "POST /services/links/api/link/upload": (request) => {
      checkToken(request);
      const id = request.url.searchParams.get("refId") ?? "";
      const isFile =
        request.headers["content-type"]?.startsWith("multipart/form-data") && request.text.includes('name="file"');
      if (!links.has(id) || !isFile) fail(422);
      const url = `${request.url.origin}/services/pictures/links/${id}.svg`;
      return { json: applyContract(lookups.upload, { url }) };
    },
    "POST /services/links/api/link/conversion": (request) => {
      checkToken(request);
      if (!readJson<{ conversion_entry_id?: string }>(request).conversion_entry_id) fail(422);
      return { json: {} };
    },
    // In a browser a short link redirects to the app, which opens the import.
    "GET /services/links/e/:id": ({ params }) => ({ status: 302, headers: { location: `/entry/${params.id}` } }),
  },
};

export default shortLinks;
