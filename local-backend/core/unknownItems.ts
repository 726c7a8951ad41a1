import { defineSwitch } from "./switches.ts";

const listsSwitch = defineSwitch("responses.lists", ["known items", "with unknown items"]);

export const areUnknownItemsSent = () => listsSwitch.value === "with unknown items";

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** Returns a copy of a record with another id and with unknown values in fields like `type` and `status`. */
function withUnknownValues(record: Record<string, unknown>) {
  const fields = Object.entries(record).map(([name, value]) => {
    if (/type|action|status|result|duration/.test(name)) return [name, "NEVER_HEARD_OF"];
    return [name, name.endsWith("id") ? `another ${value}` : value];
  });
  return Object.fromEntries(fields);
}

/** Returns the list with items that a later version of the service may add, so that the app must ignore them. */
export function withUnknownItems(list: readonly unknown[]) {
  const [first] = list;
  // A list of texts gets a number.
  return [null, { never: "heard of" }, ...list, isObject(first) ? withUnknownValues(first) : 7];
}

/** Adds unknown items to a response's outermost lists while the switch is on. */
export function addUnknownItems(response: unknown): unknown {
  if (!areUnknownItemsSent() || !isObject(response)) return response;
  if (Array.isArray(response)) return withUnknownItems(response);
  return Object.fromEntries(Object.entries(response).map(([name, value]) => [name, addUnknownItems(value)]));
}
