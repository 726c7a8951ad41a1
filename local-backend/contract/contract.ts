import type { Schema } from "../../src/foundation/rest/schema.ts";
import type { ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";

/**
 * Which fields a response has. "usual": those that the service promises, and optional ones that have a value. "required":
 * only those that it always promises. "all": every field that the local back end has data for.
 */
const fieldsSwitch = defineSwitch("responses.fields", ["usual", "required", "all"]);

/** Makes responses contain all fields until the back end is reset. Used by `npm start`. */
export const enableAllResponseFields = () => {
  fieldsSwitch.value = "all";
};

export const areAllFieldsSent = () => fieldsSwitch.value === "all";

/** The schema of a field that the service doesn't promise. Responses omit it if it has no value, or if the switch is "required". */
export const optionalField =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value | undefined, Input | null | undefined> =>
  (value) =>
    value == null || value === "" || fieldsSwitch.value === "required" ? undefined : schema(value);

/** The contract of responses that only promise a status. */
export const statusOnly: Schema<unknown> = () => null;

/** Removes the fields that aren't in the contract, unless the switch is "all". Throws if a required one is missing. */
export function pickContractFields<Input>(contract: Schema<unknown, Input>, response: NoInfer<Input>) {
  const contractFields = contract(response);
  return areAllFieldsSent() ? response : contractFields;
}

/** Applies the contract to a whole response. Errors, pages and lost responses pass unchanged. */
export function withContract<Input>(
  contract: Schema<unknown, Input>,
  response: ServiceResponse<NoInfer<Input>>,
): ServiceResponse {
  const { status = 200, json } = response;
  if (json === undefined || status >= 300) return response;
  if (contract === statusOnly && !areAllFieldsSent()) return { ...response, json: undefined, text: "OK" };
  return { ...response, json: pickContractFields(contract, json) };
}
