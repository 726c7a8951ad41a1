import type { Shape } from "../../src/foundation/rest/shape.ts";
import type { Answer } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

/**
 * Which fields a response has. "promised": those that the service promises, and optional ones that have a value. "least":
 * only those that it always promises. "all": everything that the world knows.
 */
const fieldsSwitch = defineSwitch("answers.fields", ["promised", "least", "all"]);

/** Makes responses contain all fields until the world is reset. Used by `npm start`. */
export const sendAllFields = () => {
  fieldsSwitch.value = "all";
};

export const sendsAllFields = () => fieldsSwitch.value === "all";

/** An optional field: missing from records without a value. */
export const ifKnown =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Value | undefined, Given | null | undefined> =>
  (value) =>
    value == null || value === "" || fieldsSwitch.value === "least" ? undefined : shape(value);

/** The contract of responses that only promise a status. */
export const statusOnly: Shape<unknown> = () => null;

/** Removes the fields that aren't promised. Throws if a promised one is missing. */
export function applyContract<Given>(contract: Shape<unknown, Given>, answer: NoInfer<Given>) {
  const promised = contract(answer);
  return sendsAllFields() ? answer : promised;
}

/** Applies the contract to a whole response. Errors, pages and lost responses pass unchanged. */
export function withContract<Given>(contract: Shape<unknown, Given>, answer: Answer<NoInfer<Given>>): Answer {
  const { status = 200, json } = answer;
  if (json === undefined || status >= 300) return answer;
  const promisedJson = applyContract(contract, json);
  return contract === statusOnly && promisedJson !== json
    ? { ...answer, json: undefined, text: "OK" }
    : { ...answer, json: promisedJson };
}
