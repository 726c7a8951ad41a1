import type { Shape } from "../../src/foundation/rest/shape.ts";
import type { Answer } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

/**
 * How much an answer holds. "promised": what the service promises, and what else it knows of this very record. "least":
 * what it promises alone. "all": whatever it has.
 */
const fieldsSwitch = defineSwitch("answers.fields", ["promised", "least", "all"]);

/** For the demo, until the world is reset for a test. */
export const answerInFull = () => {
  fieldsSwitch.value = "all";
};

export const isAnsweredInFull = () => fieldsSwitch.value === "all";

/** A field that a record lacks when there is nothing to tell. */
export const ifKnown =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Value | undefined, Given | null | undefined> =>
  (value) =>
    value == null || value === "" || fieldsSwitch.value === "least" ? undefined : shape(value);

/** For answers of which nothing but the status is promised. */
export const statusOnly: Shape<unknown> = () => null;

/** Leaves out what isn't promised. Fails where something that is promised is missing. */
export function keepTo<Given>(promise: Shape<unknown, Given>, answer: NoInfer<Given>) {
  const promised = promise(answer);
  return isAnsweredInFull() ? answer : promised;
}

/** The same for a whole answer. Failures, pages and what is lost on the way keep to nothing. */
export function asPromised<Given>(promise: Shape<unknown, Given>, answer: Answer<NoInfer<Given>>): Answer {
  const { status = 200, json } = answer;
  if (json === undefined || status >= 300) return answer;
  const kept = keepTo(promise, json);
  return promise === statusOnly && kept !== json
    ? { ...answer, json: undefined, text: "OK" }
    : { ...answer, json: kept };
}
