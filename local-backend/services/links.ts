import { pickContractFields } from "../contract/contract.ts";
import { lookups } from "../contract/lookups.ts";
import { userOf } from "../core/accessTokens.ts";
import { runNowAndOnReset } from "../core/reset.ts";
import { EarlyResponse, readJson, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

const createSwitch = defineSwitch("links.create", ["fine", "refused", "without a URL"]);
/**
 * What the app finds when it opens a link. "as linked": the entry that was shared. "unknown": no entry. "settled": an entry that has been
 * paid out. "over": one whose games are over, but that isn't settled yet.
 */
const targetSwitch = defineSwitch("links.target", ["as linked", "unknown", "settled", "over"]);

type Link = { id: string; payload: { entryId: string }; type: string; meta: { title: string; desc: string } };

/** The links that exist after a reset: the ids of their entries by the link's id. */
const seededLinks = { demo: "S1", settled: "S-settled", over: "S-over" };

const links = new Map<string, Link>();
runNowAndOnReset(() => {
  links.clear();
  for (const [id, entryId] of Object.entries(seededLinks))
    links.set(id, {
      id,
      payload: { entryId },
      type: "fantasy",
      meta: { title: "3 picks for 6x", desc: "From a friend" },
    });
});

const refuseWithStatus = (status: number): never => {
  throw new EarlyResponse({ status, json: {} });
};

/** This service takes the token without "Bearer ", and an empty one for guests. */
function checkToken(request: ServiceRequest) {
  if (request.headers.authorization === undefined) refuseWithStatus(401);
  if (request.headers.authorization) userOf(request, { authorization: "token without Bearer" });
}

function createLink(request: ServiceRequest): ServiceResponse {
  checkToken(request);
  const { payload, type, meta } = readJson<Omit<Link, "id">>(request);
  if (!payload?.entryId || type !== "fantasy" || !meta?.title || createSwitch.value === "refused")
    refuseWithStatus(422);
  const id = `link${links.size + 1}`;
  links.set(id, { id, payload, type, meta });
  if (createSwitch.value === "without a URL") return { json: { id } };
  const shortUrl = `${request.url.origin}/services/links/e/${id}`;
  return { json: pickContractFields(lookups.createdLink, { shortUrl, id }) };
}

/** Short links to shared entries. */
const shortLinks: Service = {
  routes: {
    "GET /services/links/api/link/:id": (request) => {
      checkToken(request);
      // The other values are the ids of seeded links, except "unknown", which no link has.
      const linkId = targetSwitch.value === "as linked" ? request.params.id : targetSwitch.value;
      const link = links.get(linkId ?? "");
      if (!link) return refuseWithStatus(404);
      const { payload, type, meta } = link;
      return { json: pickContractFields(lookups.link, { payload, type, meta }) };
    },
    "POST /services/links/api/link": createLink,
    "POST /services/links/api/link/upload": (request) => {
      checkToken(request);
      const id = request.url.searchParams.get("refId") ?? "";
      const isFile =
        request.headers["content-type"]?.startsWith("multipart/form-data") && request.text.includes('name="file"');
      if (!links.has(id) || !isFile) refuseWithStatus(422);
      const url = `${request.url.origin}/services/pictures/links/${id}.svg`;
      return { json: pickContractFields(lookups.upload, { url }) };
    },
    "POST /services/links/api/link/conversion": (request) => {
      checkToken(request);
      if (!readJson<{ conversion_entry_id?: string }>(request).conversion_entry_id) refuseWithStatus(422);
      return { json: {} };
    },
    // In a browser a short link redirects to the app.
    "GET /services/links/e/:id": ({ params }) => ({ status: 302, headers: { location: `/entry/${params.id}` } }),
  },
};

export default shortLinks;
