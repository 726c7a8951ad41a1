import type { Schema } from "../../src/foundation/rest/schema.ts";
import { withContract } from "../contract/contract.ts";
import { rememberLocation } from "../world/locations.ts";
import { isExcluded, type User } from "../world/users.ts";
import { userOf } from "./accessTokens.ts";
import { type Responses, type ResponseTo, responses } from "./responseTypes.ts";
import { refuse, type Service, type ServiceRequest } from "./service.ts";
import { addUnknownItems } from "./unknownItems.ts";

/** The path of the account, wallet and sportsbook service. */
export const morvanePath = "/services/morvane/api/v3";

type Routes = {
  [Request in keyof Responses]?: (request: ServiceRequest) => ResponseTo<Request> | Promise<ResponseTo<Request>>;
};

/** Returns routes of this service, whose responses follow the contract. */
export const morvaneRoutes = (routes: Routes): Service["routes"] =>
  Object.fromEntries(
    Object.entries(routes).map(([route, handle]) => [
      route.replace(" ", ` ${morvanePath}`),
      async (request: ServiceRequest) => {
        const contract: Schema<unknown> = responses[route as keyof Responses];
        const response = withContract(contract, await handle(request));
        return { ...response, json: addUnknownItems(response.json) };
      },
    ]),
  );

/** The headers that a request must have besides its bearer token. */
type RequiredHeaders = {
  /**
   * "not empty": the `JURISDICTION` header names the wallet for payments. "may be empty": it says where the user is, in Picks or
   * in a state's sportsbook.
   */
  jurisdiction?: "may be empty" | "not empty";
  /** The real service requires it of some GETs, too. */
  contentType?: keyof typeof contentTypes;
};

/** Picks sends "FANTASY", the sportsbook the code of the user's state. */
const jurisdictionPattern = /^(FANTASY|[A-Z]{2})$/;
const contentTypes = { json: "application/json", form: "application/x-www-form-urlencoded" };

export function requireContentType({ headers }: ServiceRequest, format: keyof typeof contentTypes) {
  if (!headers["content-type"]?.startsWith(contentTypes[format]))
    refuse(415, "wrong_content_type", `The Content-Type must be ${contentTypes[format]}.`);
}

function requireJurisdiction({ headers }: ServiceRequest, expected: RequiredHeaders["jurisdiction"]) {
  const { jurisdiction } = headers;
  if (jurisdiction === "" && expected === "may be empty") return;
  if (!jurisdictionPattern.test(String(jurisdiction)))
    refuse(400, "jurisdiction_invalid", "The JURISDICTION header is missing or unknown.");
}

/** Returns the user who sent the request. Rejects it if a required header is missing or wrong. */
export function requireUser(request: ServiceRequest, { jurisdiction, contentType }: RequiredHeaders): User {
  const user = userOf(request, { authorization: "Bearer token" });
  if (jurisdiction) requireJurisdiction(request, jurisdiction);
  if (jurisdiction === "may be empty") rememberLocation(user, request.headers.jurisdiction);
  if (contentType) requireContentType(request, contentType);
  return user;
}

/**
 * Returns the user of a request that moves money or changes a limit. Self-excluded users can't send such requests from
 * any device.
 */
export function requireActiveUser(request: ServiceRequest, requiredHeaders: RequiredHeaders): User {
  const user = requireUser(request, requiredHeaders);
  if (isExcluded(user)) refuse(403, "user_self_excluded", "You have excluded yourself from play.");
  return user;
}

/** Checks a request that guests can send, too. They send "Bearer " without a token. */
export function checkUserOrGuest(request: ServiceRequest) {
  if (request.headers.authorization?.trim() === "Bearer") requireJurisdiction(request, "may be empty");
  else requireUser(request, { jurisdiction: "may be empty" });
}

/** Rejects the request while a switch is set to "refused". */
export function throwIfRefused({ value }: { value: string }) {
  if (value === "refused") refuse(422, "request_refused", "This can't be done now.");
}
