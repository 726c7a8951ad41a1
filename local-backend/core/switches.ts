import { onReset } from "./onReset.ts";

/** Scenario switches: how a test or a curious developer makes a service answer differently. */
export type Switch<Value extends string = string> = {
  name: string;
  values: readonly Value[];
  /** The value in force. */
  value: Value;
  /** The value in force, which then goes back to normal: for what should happen once. */
  take: () => Value;
};

export const switches = new Map<string, Switch>();
onReset(() => {
  for (const held of switches.values()) held.take();
});

/** The first value is the normal one. Names begin with their service: "identity.refresh". */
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

export function turnSwitch(name: string, value: string) {
  const found = switches.get(name);
  if (!found) throw new Error(`There is no switch "${name}".`);
  if (!found.values.includes(value)) throw new Error(`"${name}" takes ${found.values.join(", ")}.`);
  found.value = value;
}
