import { defineSwitch } from "./switches.ts";

const listsSwitch = defineSwitch("answers.lists", ["as ever", "with odd ones"]);

export const hasOddOnes = () => listsSwitch.value === "with odd ones";

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** The list as a service may send it one day: with nothing, something else, and another item of a kind nobody has heard of. */
export function withOddOnes(list: readonly unknown[]) {
  const [first] = list;
  const change = ([name, value]: [string, unknown]) => {
    if (/type|action|status|result|duration/.test(name)) return [name, "NEVER_HEARD_OF"];
    return [name, name.endsWith("id") ? `another ${value}` : value];
  };
  const ofNewKind = isRecord(first) ? Object.fromEntries(Object.entries(first).map(change)) : 7;
  return [null, { never: "heard of" }, ...list, ofNewKind];
}

/** The same answer, whose lists hold odd ones, too, while the switch says so. */
export function playOddOnes(answer: unknown): unknown {
  if (!hasOddOnes() || !isRecord(answer)) return answer;
  if (Array.isArray(answer)) return withOddOnes(answer);
  return Object.fromEntries(Object.entries(answer).map(([name, value]) => [name, playOddOnes(value)]));
}
