import { runNowAndOnReset } from "./reset.ts";

/** A scenario by which a test or developer changes how a service responds. */
export type Switch<Value extends string = string> = {
  name: string;
  values: readonly Value[];
  value: Value;
  /** Returns to the default value. */
  reset: () => void;
  /** Returns the current value and resets the switch, so that the value applies only once. */
  readAndReset: () => Value;
  /** Values for the next requests, one each, before `value` applies again. Only for switches that are read once per request. */
  nextValues?: Value[];
};

export const switches = new Map<string, Switch>();
runNowAndOnReset(() => {
  for (const target of switches.values()) setValue(target, target.values[0] ?? "");
});

/** The first value is the default. */
export function defineSwitch<const Value extends string>(name: string, values: readonly [Value, ...Value[]]) {
  const defined: Switch<Value> = {
    name,
    values,
    value: values[0],
    reset() {
      defined.value = values[0];
    },
    readAndReset() {
      const { value } = defined;
      defined.reset();
      return value;
    },
  };
  switches.set(name, defined as unknown as Switch);
  return defined;
}

/**
 * Defines a switch that can also have a value for each of the next requests. Returns a function that reads the value. It must
 * be called once per request.
 */
export function defineRequestSwitch<const Value extends string>(name: string, values: readonly [Value, ...Value[]]) {
  const defined = defineSwitch(name, values);
  defined.nextValues = [];
  return () => defined.nextValues?.shift() ?? defined.value;
}

function setValue(target: Switch, value: string, nextValues: string[] = []) {
  target.value = value;
  if (target.nextValues) target.nextValues = nextValues;
}

function findSwitch(name: string, newValues: string[]) {
  const found = switches.get(name);
  if (!found) throw new Error(`There is no switch "${name}".`);
  for (const value of newValues)
    if (!found.values.includes(value)) throw new Error(`"${name}" takes ${found.values.join(", ")}.`);
  return found;
}

/** Sets a switch until it is changed or the back end is reset. */
export function setSwitch(name: string, value: string) {
  setValue(findSwitch(name, [value]), value);
}

/** Sets a switch for the next requests, one value each. After them it has its default. */
export function setSwitchForNextRequests(name: string, nextValues: string[]) {
  const found = findSwitch(name, nextValues);
  if (!found.nextValues) throw new Error(`"${name}" takes one value, which holds until it is changed.`);
  setValue(found, found.values[0] ?? "", [...nextValues]);
}
