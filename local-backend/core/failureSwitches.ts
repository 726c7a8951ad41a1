import { clock } from "./clock.ts";
import { type Answer, Refusal, refuse } from "./service.ts";
import { defineRequestSwitch } from "./switches.ts";

/**
 * The outcomes that can be simulated for a request with side effects, with the explanations for `GET
 * /services/control`.
 */
export const simulatedFailures = {
  fine: "it is answered as ever",
  refused: "it takes no effect, and the service says so",
  late: "it takes effect at once, and is answered when the back end's clock has gone on by five seconds",
  "lost before": "it takes no effect, and its answer ends after the head: nobody sends a request again by itself then",
  "lost after": "it takes effect, and its answer ends after the head",
  "closed before": "it takes no effect, and the connection closes without an answer: browsers and phones may repeat it",
  "closed after": "it takes effect, and the connection closes without an answer: a repeated request takes effect again",
  "silent before": "it takes no effect, and is never answered",
  "silent after": "it takes effect, and is never answered",
  "500 after": "it takes effect, and then the service itself fails: GraphQL tells that as it tells a refusal",
  "502 before": "it takes no effect, and a gateway answers instead of the service",
  "502 after": "it takes effect, and a gateway answers instead of the service",
} as const;

type Failure = keyof typeof simulatedFailures;

const answersInstead: Record<string, Answer | undefined> = {
  lost: { lost: "cut" },
  closed: { lost: "closed" },
  silent: { lost: "silent" },
  500: { status: 500, json: { message: "Something broke.", error_codes: [], errors: {}, fields: [] } },
  502: { status: 502, html: "<h1>Bad gateway</h1>" },
};

const failures = Object.keys(simulatedFailures).filter((name): name is Failure => name !== "fine");
const delay = 5000;

/**
 * Marks the handler of a request with side effects: a route's handler or a GraphQL resolver. The switch of this name then
 * simulates everything that can go wrong with the request.
 */
export function withFailureSwitch<Args extends unknown[], Result>(name: string, handle: (...args: Args) => Result) {
  const nextFailure = defineRequestSwitch(name, ["fine", ...failures]);
  return async (...args: Args): Promise<Awaited<Result>> => {
    const failure = nextFailure();
    if (failure === "refused") refuse(422, "request_refused", "This can't be done now.");
    const [way = "", moment] = failure.split(" ");
    const instead = answersInstead[way];
    if (instead && moment === "before") throw new Refusal(instead);
    const result = (async () => handle(...args))();
    if (instead || failure === "late") await Promise.allSettled([result]);
    if (instead) throw new Refusal(instead);
    if (failure === "late") await clock.passes(delay);
    return await result;
  };
}

/** Does the same for a request that moves money. Its switch is "money.NAME". */
export const withMoneyFailureSwitch: typeof withFailureSwitch = (name, handle) =>
  withFailureSwitch(`money.${name}`, handle);
