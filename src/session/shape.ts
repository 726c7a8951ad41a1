/** An answer that lacks a field or holds something else in it. Says where, never what. */
export class UnexpectedAnswerError extends Error {
  name = "UnexpectedAnswerError";
}

/** Gives the value as what it was checked to be, or fails. */
export type Shape<Value> = (value: unknown, place?: string) => Value;

/** The type that a shape lets through. */
export type Shaped<Checked> = Checked extends Shape<infer Value> ? Value : never;

function refuse(place: string, expected: string): never {
  throw new UnexpectedAnswerError(`answer${place} is not ${expected}`);
}

const primitive =
  <Value>(type: "string" | "number" | "boolean"): Shape<Value> =>
  (value, place = "") =>
    typeof value === type ? (value as Value) : refuse(place, `a ${type}`);

export const text = primitive<string>("string");
export const number = primitive<number>("number");
export const flag = primitive<boolean>("boolean");

/** One of a table's values. */
export const oneOf =
  <Value extends string>(table: Record<string, Value>): Shape<Value> =>
  (value, place = "") =>
    Object.values(table).find((known) => known === value) ?? refuse(place, "a known value");

export const orNull =
  <Value>(shape: Shape<Value>): Shape<Value | null> =>
  (value, place) =>
    value === null ? null : shape(value, place);

/** May be missing, but not null. */
export const optional =
  <Value>(shape: Shape<Value>): Shape<Value | undefined> =>
  (value, place) =>
    value === undefined ? undefined : shape(value, place);

export const listOf =
  <Value>(shape: Shape<Value>): Shape<Value[]> =>
  (value, place = "") =>
    Array.isArray(value) ? value.map((item, index) => shape(item, `${place}[${index}]`)) : refuse(place, "a list");

type Fields = Record<string, Shape<unknown>>;
type OptionalName<Of extends Fields> = {
  [Name in keyof Of]: undefined extends Shaped<Of[Name]> ? Name : never;
}[keyof Of];
type Shown<Value> = { [Name in keyof Value]: Value[Name] };
type RecordOf<Of extends Fields> = Shown<
  { [Name in Exclude<keyof Of, OptionalName<Of>>]: Shaped<Of[Name]> } & {
    [Name in OptionalName<Of>]?: Shaped<Of[Name]>;
  }
>;

/** Takes the fields named here and leaves out all others. */
export const record =
  <Of extends Fields>(fields: Of): Shape<RecordOf<Of>> =>
  (value, place = "") => {
    if (typeof value !== "object" || value === null) return refuse(place, "a record");
    const given = value as Record<string, unknown>;
    return Object.fromEntries(
      Object.entries(fields).map(([name, shape]) => [name, shape(given[name], `${place}.${name}`)]),
    ) as RecordOf<Of>;
  };
