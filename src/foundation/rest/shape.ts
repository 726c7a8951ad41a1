import { keepTime } from "./answeredAt";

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

const fieldsOf = (value: unknown, place: string) =>
  typeof value === "object" && value !== null ? (value as Record<string, unknown>) : refuse(place, "a record");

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

/** What the first of these makes of it that takes it. */
export const anyOf =
  <Shapes extends Shape<unknown>[]>(...shapes: Shapes): Shape<Shaped<Shapes[number]>> =>
  (value, place = "") => {
    for (const shape of shapes) {
      try {
        return shape(value, place) as Shaped<Shapes[number]>;
      } catch {}
    }
    return refuse(place, "of any known kind");
  };

/** Gives the other value for what the shape refuses. */
export const orElse =
  <Value, Other>(shape: Shape<Value>, other: Other): Shape<Value | Other> =>
  (value, place) => {
    try {
      return shape(value, place);
    } catch {
      return other;
    }
  };

/** Takes the value as something else. What `convert` gives undefined for is refused. */
export const converted =
  <From, To>(shape: Shape<From>, convert: (value: From) => To | undefined): Shape<To> =>
  (value, place = "") =>
    convert(shape(value, place)) ?? refuse(place, "written as expected");

/** A number, or a text that is one: 12.5 for "12.50". */
export const numeric = anyOf(
  number,
  converted(text, (written) => {
    const read = Number(written.trim() || Number.NaN);
    return Number.isFinite(read) ? read : undefined;
  }),
);

export const listOf =
  <Value>(shape: Shape<Value>): Shape<Value[]> =>
  (value, place = "") =>
    Array.isArray(value) ? value.map((item, index) => shape(item, `${place}[${index}]`)) : refuse(place, "a list");

/** A list without the items that the shape refuses. */
export const listOfReadable = <Value>(shape: Shape<Value>): Shape<Value[]> => {
  const readable = converted(shape, (item) => [item]);
  const oneOrNone = orElse(readable, []);
  return (value, place = "") =>
    Array.isArray(value) ? value.flatMap((item) => oneOrNone(item, place)) : refuse(place, "a list");
};

/** Values under names that the service chooses, as ids are. */
export const mapOf =
  <Value>(shape: Shape<Value>): Shape<Record<string, Value>> =>
  (value, place = "") =>
    Object.fromEntries(
      Object.entries(fieldsOf(value, place)).map(([name, item]) => [name, shape(item, `${place}.${name}`)]),
    );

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
    const given = fieldsOf(value, place);
    const read = Object.entries(fields).map(([name, shape]) => [name, shape(given[name], `${place}.${name}`)]);
    return keepTime(given, Object.fromEntries(read) as RecordOf<Of>);
  };
