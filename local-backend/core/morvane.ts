import type { Shape } from "../../src/foundation/rest/shape.ts";
import { asPromised } from "../contract/contract.ts";
import { isExcluded, type User } from "../world/users.ts";
import { notePlace } from "../world/whereabouts.ts";
import { userOf } from "./accessTokens.ts";
import { type Answers, type AnswerTo, answers } from "./answers.ts";
import { playOddOnes } from "./oddOnes.ts";
import { type Call, refuse, type Service } from "./service.ts";

/** Where the account, wallet and sportsbook service answers. */
export const morvane = "/services/morvane/api/v3";

type Routes = { [Request in keyof Answers]?: (call: Call) => AnswerTo<Request> | Promise<AnswerTo<Request>> };

/** Routes of this service. The compiler compares what they answer with what the app reads. */
export const morvaneRoutes = (routes: Routes): Service["routes"] =>
  Object.fromEntries(
    Object.entries(routes).map(([request, handle]) => [
      request.replace(" ", ` ${morvane}`),
      async (call: Call) => {
        const promise: Shape<unknown> = answers[request as keyof Answers];
        const answer = asPromised(promise, await handle(call));
        return { ...answer, json: playOddOnes(answer.json) };
      },
    ]),
  );

/**
 * What a call must carry beside its bearer token: `JURISDICTION` of the played product (which may be empty) or of the
 * funded wallet (which may not), and the type of its body.
 */
type Need = "played" | "funded" | "json" | "form";

const jurisdiction = /^(FANTASY|[A-Z]{2})$/;
const bodyTypes = { json: "application/json", form: "application/x-www-form-urlencoded" };

export function needBodyType({ headers }: Call, kind: keyof typeof bodyTypes) {
  if (!headers["content-type"]?.startsWith(bodyTypes[kind]))
    refuse(415, "wrong_content_type", `The Content-Type must be ${bodyTypes[kind]}.`);
}

function needJurisdiction({ headers }: Call, mayBeEmpty: boolean) {
  const asked = headers.jurisdiction;
  if (typeof asked !== "string" || !(jurisdiction.test(asked) || (asked === "" && mayBeEmpty)))
    refuse(400, "jurisdiction_invalid", "The JURISDICTION header is missing or unknown.");
}

/** The user who makes a call with everything it needs; anything missing is refused. */
export function callerOf(call: Call, ...needs: Need[]): User {
  const user = userOf(call, "bearer");
  if (needs.includes("played") || needs.includes("funded")) needJurisdiction(call, needs.includes("played"));
  if (needs.includes("played")) notePlace(user, call.headers.jurisdiction);
  if (needs.includes("json")) needBodyType(call, "json");
  if (needs.includes("form")) needBodyType(call, "form");
  return user;
}

/** The same for what moves money or loosens limits, which nobody does who is excluded from play, on whichever device. */
export function playerOf(call: Call, ...needs: Need[]): User {
  const user = callerOf(call, ...needs);
  if (isExcluded(user)) refuse(403, "user_self_excluded", "You have excluded yourself from play.");
  return user;
}

/** For what guests may read as well: they send "Bearer " without a token. */
export function checkVisitor(call: Call) {
  if (call.headers.authorization?.trim() === "Bearer") needJurisdiction(call, true);
  else callerOf(call, "played");
}

/** Refuses while a scenario switch stands on "refused"; its other values are the handler's own affair. */
export function heed({ value }: { value: string }) {
  if (value === "refused") refuse(422, "request_refused", "This can't be done now.");
}
