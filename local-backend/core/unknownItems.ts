import { defineSwitch } from "./switches.ts";

const listsSwitch = defineSwitch("responses.lists", ["known items", "with unknown items"]);

export const areUnknownItemsSent = () => listsSwitch.value === "with unknown items";

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/**
 * Returns the list as a later version of the service may send it: with null, a value of another type, and an item of an
 * unknown kind.
 */
export function withUnknownItems(list: readonly unknown[]) {
  const [first] = list;
  const change = ([name, value]: [string, unknown]) => {
    if (/type|action|status|result|duration/.test(name)) return [name, "NEVER_HEARD_OF"];
    return [name, name.endsWith("id") ? `another ${value}` : value];
  };
  const ofNewKind = isRecord(first) ? Object.fromEntries(Object.entries(first).map(change)) : 7;
  return [null, { never: "heard of" }, ...list, ofNewKind];
}

/** Adds unknown items to all lists of a response while the switch is on. */
export function addUnknownItems(response: unknown): unknown {
  if (!areUnknownItemsSent() || !isRecord(response)) return response;
  if (Array.isArray(response)) return withUnknownItems(response);
  return Object.fromEntries(Object.entries(response).map(([name, value]) => [name, addUnknownItems(value)]));
}
