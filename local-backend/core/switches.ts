import { onReset } from "./onReset.ts";

/** A scenario switch, by which a test or developer changes how a service responds. */
export type Switch<Value extends string = string> = {
  name: string;
  values: readonly Value[];
  /** The current value. */
  value: Value;
  /** Returns the current value and resets the switch, so that the value applies only once. */
  take: () => Value;
  /** Values for the next requests, before `value` applies again. Only for switches that are read once per request. */
  next?: Value[];
};

export const switches = new Map<string, Switch>();
onReset(() => {
  for (const target of switches.values()) setValue(target, target.values[0] ?? "");
});

/** The first value is the default. Names begin with their service: "identity.refresh". */
export function defineSwitch<const Value extends string>(name: string, values: readonly [Value, ...Value[]]) {
  const defined: Switch<Value> = {
    name,
    values,
    value: values[0],
    take() {
      const { value } = defined;
      defined.value = values[0];
      return value;
    },
  };
  switches.set(name, defined as unknown as Switch);
  return defined;
}

/**
 * A switch that also accepts a list: one value for each of the next requests. Returns its reader, to be called once per
 * request.
 */
export function defineRequestSwitch<const Value extends string>(name: string, values: readonly [Value, ...Value[]]) {
  const defined = defineSwitch(name, values);
  defined.next = [];
  return () => defined.next?.shift() ?? defined.value;
}

function setValue(target: Switch, value: string, next: string[] = []) {
  target.value = value;
  if (target.next) target.next = next;
}

export function setSwitch(name: string, values: string | string[]) {
  const found = switches.get(name);
  if (!found) throw new Error(`There is no switch "${name}".`);
  for (const value of [values].flat())
    if (!found.values.includes(value)) throw new Error(`"${name}" takes ${found.values.join(", ")}.`);
  if (typeof values === "string") setValue(found, values);
  else if (found.next) setValue(found, found.values[0] ?? "", [...values]);
  else throw new Error(`"${name}" takes one value, which holds until it is changed.`);
}
