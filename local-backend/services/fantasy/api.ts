import { readFileSync } from "node:fs";
import type { IncomingHttpHeaders, IncomingMessage } from "node:http";
import { buildASTSchema, defaultFieldResolver, graphql, isObjectType, parse, visit } from "graphql";
import { useServer as serveSubscriptions } from "graphql-ws/use/ws";
import { areAllFieldsSent } from "../../contract/contract.ts";
import { uncertainFields } from "../../contract/fantasy.ts";
import { userOf, userOfToken } from "../../core/accessTokens.ts";
import { EarlyResponse, readJson, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { areUnknownItemsSent } from "../../core/unknownItems.ts";
import { rememberLocation } from "../../world/locations.ts";
import type { User } from "../../world/users.ts";
import type { Context } from "./context.ts";
import * as entries from "./entries.ts";
import * as events from "./events.ts";
import * as lobby from "./lobby.ts";
import * as slip from "./slip.ts";
import { sockets } from "./sockets.ts";

const source = parse(readFileSync(new URL("../../../schema.graphql", import.meta.url), "utf8"));

/**
 * The app's schema, but with all fields nullable. In the file, a field is non-null if the app requires it, although the
 * service may respond without it.
 */
const schema = buildASTSchema(
  visit(source, {
    FieldDefinition: (field) => ({ ...field, type: visit(field.type, { NonNullType: ({ type }) => type }) }),
  }),
);

const fields = Object.values(schema.getTypeMap())
  .filter(isObjectType)
  .filter(({ name }) => !name.startsWith("__")) // the types that describe the schema itself
  .flatMap((type) => Object.values(type.getFields()).map((field) => ({ type: type.name, field })));

/** A field that is null in all records: "Team.name". */
const missingSwitch = defineSwitch("fantasy.missing", [
  "nothing",
  ...fields.map(({ type, field }) => `${type}.${field.name}`),
]);

/** The fields that hold a picture. The stored data has only their paths, responses have full URLs. */
const pictureFields = new Set(["icon", "largeIcon", "headerImage", "logo"]);

for (const { type, field } of fields) {
  const name = `${type}.${field.name}`;
  const isPicture = pictureFields.has(field.name);
  // The documentation of the real service doesn't make clear whether it sends these fields.
  const isUncertain = uncertainFields[type]?.includes(field.name);
  // The app reads lists marked with `@allItemsRequired` by position, or counts their items, so no unknown items are added to them.
  const areAllItemsRequired = field.astNode?.directives?.some(
    (directive) => directive.name.value === "allItemsRequired",
  );
  field.resolve = (source, args, context: Context, info) => {
    if (isUncertain && !areAllFieldsSent()) return null;
    if (missingSwitch.value === name) return null;
    const value = defaultFieldResolver(source, args, context, info);
    if (isPicture && typeof value === "string" && value.startsWith("/")) return context.origin + value;
    // In GraphQL, items that the app doesn't know arrive as null.
    if (Array.isArray(value) && !areAllItemsRequired && areUnknownItemsSent()) return [null, ...value, null];
    return value;
  };
}

const queries = { ...entries.query, ...events.query, ...lobby.query, ...slip.query };
/** Only POST requests can run these. */
const mutations = { ...entries.mutation, ...lobby.mutation, ...slip.mutation };

function refuse(status: number, message: string): never {
  throw new EarlyResponse({ status, json: { data: null, errors: [{ message }] } });
}

const channels = ["IOS", "ANDROID", "OTHER", "WEB", "MOBILE_WEB"];

function checkHeaders(headers: IncomingHttpHeaders) {
  if (headers.authorization === undefined) refuse(401, "The Authorization header is missing.");
  if (headers["fantasy-api-version"] !== "8.0") refuse(400, "Fantasy-Api-Version must be 8.0.");
  if (!headers["fantasy-application-version"]) refuse(400, "Fantasy-Application-Version is missing.");
  if (!channels.includes(String(headers.channel))) refuse(400, `Channel must be one of ${channels.join(", ")}.`);
  if (headers.jurisdiction !== undefined && !/^[A-Z]{2}$/.test(String(headers.jurisdiction)))
    refuse(400, "Jurisdiction must be the code of a state.");
}

type GraphqlRequest = { query?: string; variables?: Record<string, unknown>; operationName?: string };

function readRequest(request: ServiceRequest): GraphqlRequest {
  if (request.method === "POST") return readJson<GraphqlRequest>(request);
  const { query, operationName, variables = "{}" } = Object.fromEntries(request.url.searchParams);
  return { query, operationName, variables: readJson({ ...request, text: variables }) };
}

async function handleRequest(request: ServiceRequest) {
  const { headers, url, method } = request;
  checkHeaders(headers);
  const context: Context = {
    user: headers.authorization ? userOf(request, { authorization: "token without Bearer" }) : undefined,
    state: headers.jurisdiction?.toString(),
    origin: url.origin,
  };
  if (context.user) rememberLocation(context.user, context.state);
  const { query: source = "", variables: variableValues, operationName } = readRequest(request);
  const json = await graphql({
    schema,
    source,
    rootValue: method === "POST" ? { ...queries, ...mutations } : queries,
    contextValue: context,
    variableValues,
    operationName,
  });
  // Simulated failures of the network or a gateway replace GraphQL's response.
  for (const { originalError } of json.errors ?? [])
    if (
      originalError instanceof EarlyResponse &&
      (originalError.response.connection || originalError.response.status === 502)
    )
      throw originalError;
  return { json: { ...json, data: json.data ?? null } };
}

/** The users of websockets, by the request that opened the socket. Guests have none. */
const socketUsers = new WeakMap<IncomingMessage, User>();

serveSubscriptions<{ Authorization?: string }>(
  {
    schema,
    roots: { subscription: { ...entries.subscription, ...events.subscription, ...lobby.subscription } },
    onConnect: ({ connectionParams, extra }) => {
      if (!connectionParams?.Authorization) return true;
      try {
        socketUsers.set(extra.request, userOfToken(connectionParams.Authorization));
        return true;
      } catch {
        return false;
      }
    },
    context: ({ extra: { request } }): Context => ({
      user: socketUsers.get(request),
      origin: `http://${request.headers.host}`,
    }),
  },
  sockets,
);

/** The Picks API. */
const fantasy: Service = {
  routes: { "POST /services/fantasy/graphql": handleRequest, "GET /services/fantasy/graphql": handleRequest },
  sockets: { "/services/fantasy/subscriptions": sockets },
};

export default fantasy;
