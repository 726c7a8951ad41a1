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

/**
 * What a request needs besides its bearer token. "jurisdictionOrEmpty": a `JURISDICTION` header that names the current product,
 * or is empty. "jurisdiction": one that names the payment's wallet, and can't be empty. "json" and "form": the content type.
 */
type Need = "jurisdictionOrEmpty" | "jurisdiction" | "json" | "form";

/** Picks sends "FANTASY", the sportsbook the code of the user's state. */
const jurisdictionPattern = /^(FANTASY|[A-Z]{2})$/;
const contentTypes = { json: "application/json", form: "application/x-www-form-urlencoded" };

export function requireContentType({ headers }: ServiceRequest, format: keyof typeof contentTypes) {
  if (!headers["content-type"]?.startsWith(contentTypes[format]))
    refuse(415, "wrong_content_type", `The Content-Type must be ${contentTypes[format]}.`);
}

function requireJurisdiction({ headers }: ServiceRequest, mayBeEmpty: boolean) {
  const { jurisdiction } = headers;
  const isValid =
    typeof jurisdiction === "string" && (jurisdictionPattern.test(jurisdiction) || (jurisdiction === "" && mayBeEmpty));
  if (!isValid) refuse(400, "jurisdiction_invalid", "The JURISDICTION header is missing or unknown.");
}

/** Returns the user who sent the request. Rejects it if anything that it needs is missing. */
export function requireUser(request: ServiceRequest, ...needs: Need[]): User {
  const user = userOf(request, { authorization: "Bearer token" });
  if (needs.includes("jurisdictionOrEmpty") || needs.includes("jurisdiction"))
    requireJurisdiction(request, /* mayBeEmpty */ needs.includes("jurisdictionOrEmpty"));
  if (needs.includes("jurisdictionOrEmpty")) rememberLocation(user, request.headers.jurisdiction);
  if (needs.includes("json")) requireContentType(request, "json");
  if (needs.includes("form")) requireContentType(request, "form");
  return user;
}

/**
 * Returns the user of a request that moves money or loosens a limit. Self-excluded users can't send such requests from
 * any device.
 */
export function requireActiveUser(request: ServiceRequest, ...needs: Need[]): User {
  const user = requireUser(request, ...needs);
  if (isExcluded(user)) refuse(403, "user_self_excluded", "You have excluded yourself from play.");
  return user;
}

/** Checks a request that guests can send, too. They send "Bearer " without a token. */
export function checkUserOrGuest(request: ServiceRequest) {
  if (request.headers.authorization?.trim() === "Bearer") requireJurisdiction(request, /* mayBeEmpty */ true);
  else requireUser(request, "jurisdictionOrEmpty");
}

/** Rejects the request while a switch is set to "refused". The handler applies the switch's other values. */
export function throwIfRefused({ value }: { value: string }) {
  if (value === "refused") refuse(422, "request_refused", "This can't be done now.");
}
