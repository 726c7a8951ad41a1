import { keepTime } from "./answeredAt";

/** An answer that lacks a field or holds something else in it. Says where, never what. */
export class UnexpectedAnswerError extends Error {
  name = "UnexpectedAnswerError";
}

/**
 * Gives the value as what it was checked to be, or fails. `Sent` is what the service has agreed to send, which is often
 * stricter than what is let through.
 */
export type Shape<Value, Sent = unknown> = {
  (value: unknown, place?: string): Value;
  /** Never there: it carries the type. */
  readonly sent?: [Sent];
};

/** The type that a shape lets through. */
export type Shaped<Checked> = Checked extends Shape<infer Value> ? Value : never;

/** What a service that keeps to the shape sends: the local back end's answers are typed by it. */
export type Sent<Checked> = Checked extends { readonly sent?: [infer Given] } ? Given : never;

function refuse(place: string, expected: string): never {
  throw new UnexpectedAnswerError(`answer${place} is not ${expected}`);
}

const fieldsOf = (value: unknown, place: string) =>
  typeof value === "object" && value !== null ? (value as Record<string, unknown>) : refuse(place, "a record");

/** Takes whatever there is. */
export const anything: Shape<unknown> = (value) => value;

/** For an answer that nobody reads. */
export const unread: Shape<void> = () => {};

const primitive =
  <Value>(type: "string" | "number" | "boolean"): Shape<Value, Value> =>
  (value, place = "") =>
    typeof value === type ? (value as Value) : refuse(place, `a ${type}`);

export const text = primitive<string>("string");
export const number = primitive<number>("number");
export const flag = primitive<boolean>("boolean");

/** One of these texts. */
export const oneOf =
  <Value extends string>(...texts: Value[]): Shape<Value, Value> =>
  (value, place = "") =>
    texts.find((known) => known === value) ?? refuse(place, "a known value");

export const orNull =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Value | null, Given | null> =>
  (value, place) =>
    value === null ? null : shape(value, place);

/** May be missing, but not null. */
export const optional =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Value | undefined, Given | undefined> =>
  (value, place) =>
    value === undefined ? undefined : shape(value, place);

/** What the first of these makes of it that takes it. */
export const anyOf =
  <Shapes extends Shape<unknown>[]>(...shapes: Shapes): Shape<Shaped<Shapes[number]>, Sent<Shapes[number]>> =>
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
  <Value, Given>(shape: Shape<Value, Given>, other: NoInfer<Value>): Shape<Value, Given> =>
  (value, place) => {
    try {
      return shape(value, place);
    } catch {
      return other;
    }
  };

/** Undefined for what the shape refuses. The service may leave it out, or send null. */
export const ifReadable = <Value, Given>(
  shape: Shape<Value, Given>,
): Shape<Value | undefined, Given | null | undefined> => {
  const read = orElse<Value | undefined, Given>(shape, undefined);
  // Refusing takes longer, and most of what lacks is null or missing.
  return (value, place) => (value == null ? undefined : read(value, place));
};

/** Takes the value as something else. What `convert` gives undefined for is refused. */
export const converted =
  <From, Given, To>(shape: Shape<From, Given>, convert: (value: From) => To | undefined): Shape<To, Given> =>
  (value, place = "") =>
    convert(shape(value, place)) ?? refuse(place, "written as expected");

/** A number, or a text that is one: 12.5 for "12.50". */
export const numeric: Shape<number, number | string> = (value, place = "") => {
  const read = typeof value === "string" ? Number(value.trim() || Number.NaN) : value;
  return typeof read === "number" && Number.isFinite(read) ? read : refuse(place, "a number");
};

export const listOf =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Value[], Given[]> =>
  (value, place = "") =>
    Array.isArray(value) ? value.map((item, index) => shape(item, `${place}[${index}]`)) : refuse(place, "a list");

/** A list that holds something. */
export const filledListOf = <Value, Given>(shape: Shape<Value, Given>): Shape<Value[], Given[]> =>
  converted(listOf(shape), (list) => (list.length ? list : undefined));

/** A list without the items that the shape refuses. */
export const listOfReadable = <Value, Given>(shape: Shape<Value, Given>): Shape<Value[], Given[]> => {
  const readable = converted(shape, (item) => [item]);
  const oneOrNone = orElse(readable, []);
  return (value, place = "") =>
    Array.isArray(value) ? value.flatMap((item) => oneOrNone(item, place)) : refuse(place, "a list");
};

/**
 * A list without the items that aren't of this kind. Those that are must be readable: where one that can't be read were left
 * out, it would seem that there is none.
 */
export const listOfKind = <Value, Given>(kind: Shape<unknown>, shape: Shape<Value, Given>): Shape<Value[], Given[]> => {
  const isOfKind = orElse(
    converted(kind, () => true),
    false,
  );
  const list = listOf(shape);
  return (value, place) => list(Array.isArray(value) ? value.filter((item) => isOfKind(item)) : value, place);
};

/** Values under names that the service chooses, as ids are. */
export const mapOf =
  <Value, Given>(shape: Shape<Value, Given>): Shape<Record<string, Value>, Record<string, Given>> =>
  (value, place = "") =>
    Object.fromEntries(
      Object.entries(fieldsOf(value, place)).map(([name, item]) => [name, shape(item, `${place}.${name}`)]),
    );

type Shown<Value> = { [Name in keyof Value]: Value[Name] };
type OptionalName<Of> = { [Name in keyof Of]: undefined extends Of[Name] ? Name : never }[keyof Of];
/** What may be undefined may be missing, too. */
type WithOptionals<Of> = Shown<
  { [Name in Exclude<keyof Of, OptionalName<Of>>]: Of[Name] } & { [Name in OptionalName<Of>]?: Of[Name] }
>;

type Fields = Record<string, Shape<unknown>>;
type Read<Of extends Fields> = WithOptionals<{ [Name in keyof Of]: Shaped<Of[Name]> }>;
/** With whatever else the service sends. */
type Given<Of extends Fields> = WithOptionals<{ [Name in keyof Of]: Sent<Of[Name]> }> & { [Name: string]: unknown };

/** Takes the fields named here and leaves out all others. */
export const record =
  <Of extends Fields>(fields: Of): Shape<Read<Of>, Given<Of>> =>
  (value, place = "") => {
    const given = fieldsOf(value, place);
    const read = Object.entries(fields).map(([name, shape]) => [name, shape(given[name], `${place}.${name}`)]);
    return keepTime(given, Object.fromEntries(read) as Read<Of>);
  };

/** Takes those of these fields that are there and can be read. For records of which each has only a few. */
export const someOf = <Of extends Fields>(fields: Of): Shape<Partial<Read<Of>>, Partial<Given<Of>>> => {
  const shapes = new Map(Object.entries(fields).map(([name, shape]) => [name, ifReadable(shape)]));
  return (value, place = "") =>
    Object.fromEntries(
      Object.entries(fieldsOf(value, place)).flatMap(([name, item]) => {
        const read = shapes.get(name)?.(item);
        return read === undefined ? [] : [[name, read]];
      }),
    ) as Partial<Read<Of>>;
};
