import { clock } from "./clock.ts";
import { EarlyResponse, refuse, type ServiceResponse } from "./service.ts";
import { defineRequestSwitch } from "./switches.ts";

/**
 * The outcomes that can be simulated for a request with side effects. `GET /services/control` shows the explanations.
 */
export const requestFailures = {
  fine: "the request works normally",
  refused: "the service rejects the request, which has no effect",
  late: "it has its effect at once, and the response follows after five seconds of the back end's clock",
  "lost before effect":
    "it has no effect, and the response ends after its headers, so nothing repeats the request automatically",
  "lost after effect": "it has its effect, and the response ends after its headers",
  "closed before effect":
    "it has no effect, and the connection closes without a response, so browsers and phones may repeat the request",
  "closed after effect":
    "it has its effect, and the connection closes without a response: a repeated request has its effect again",
  "silent before effect": "it has no effect, and never gets a response",
  "silent after effect": "it has its effect, and never gets a response",
  "500 after effect": "it has its effect, and then the service fails: in GraphQL that looks like a rejection",
  "502 before effect": "it has no effect, and a gateway responds with an error page",
  "502 after effect": "it has its effect, and a gateway responds with an error page",
} as const;

type Failure = keyof typeof requestFailures;

/** By the first word of a failure's name. */
const failureResponses: Record<string, ServiceResponse | undefined> = {
  lost: { connection: "closed after headers" },
  closed: { connection: "closed" },
  silent: { connection: "silent" },
  500: { status: 500, json: { message: "Something broke.", error_codes: [], errors: {}, fields: [] } },
  502: { status: 502, html: "<h1>Bad gateway</h1>" },
};

const failures = Object.keys(requestFailures).filter((name): name is Failure => name !== "fine");
/** The delay of a "late" response, in ms. */
export const LATE_RESPONSE_DELAY = 5000;

/**
 * Wraps the route handler or GraphQL resolver of a request with side effects. The switch `name` then simulates its
 * failures.
 */
export function withFailureSwitch<Args extends unknown[], Result>(name: string, handle: (...args: Args) => Result) {
  const nextFailure = defineRequestSwitch(name, ["fine", ...failures]);
  return async (...args: Args): Promise<Awaited<Result>> => {
    const failure = nextFailure();
    if (failure === "refused") refuse(422, "request_refused", "This can't be done now.");
    // "lost before effect" -> "lost", "before"
    const [responseName = "", moment] = failure.split(" ");
    const failureResponse = failureResponses[responseName];
    if (failureResponse && moment === "before") throw new EarlyResponse(failureResponse);

    const result = (async () => handle(...args))();
    if (failureResponse) {
      await Promise.allSettled([result]);
      throw new EarlyResponse(failureResponse);
    }
    if (failure === "late") {
      await Promise.allSettled([result]);
      await clock.waitFor(LATE_RESPONSE_DELAY);
    }
    return await result;
  };
}

/** Wraps the handler of a request that moves money. Its switch is "money.NAME". */
export const withMoneyFailureSwitch: typeof withFailureSwitch = (name, handle) =>
  withFailureSwitch(`money.${name}`, handle);
