/** A response doesn't match its schema. The message names the field, but never its value. */
export class UnexpectedResponseError extends Error {
  name = "UnexpectedResponseError";
}

/**
 * Validates a value and returns it typed, or throws. `Input` is the type that the service has promised to send, which is often
 * stricter than what the schema accepts.
 */
export type Schema<Value, Input = unknown> = {
  (value: unknown): Value;
  /** Never set. It only carries the type for `InferInput`. */
  readonly sent?: [Input];
};

/** The type that a schema returns. */
export type Infer<Checked> = Checked extends Schema<infer Value> ? Value : never;

/** The type that the service must send. The local back end's responses have this type. */
export type InferInput<Checked> = Checked extends { readonly sent?: [infer Input] } ? Input : never;

function fail(expected: string): never {
  throw new UnexpectedResponseError(`response is not ${expected}`);
}

/**
 * Adds the field's name to the error: "response is not a number" becomes "response.amount is not a number".
 * Validation builds paths only then, because responses have thousands of valid values.
 */
function failAt(path: string, error: unknown): never {
  if (error instanceof UnexpectedResponseError) error.message = error.message.replace("response", `response${path}`);
  throw error;
}

const fieldsOf = (value: unknown) =>
  typeof value === "object" && value !== null ? (value as Record<string, unknown>) : fail("a record");

/** Accepts any value. */
export const anything: Schema<unknown> = (value) => value;

/** For requests whose response isn't needed. */
export const ignoreBody: Schema<void> = () => {};

/** Parses and validates a body. The schema gets null for an empty one. With `ignoreBody` the body needn't even be JSON. */
export function readBody<Value>(body: string, schema: Schema<Value>) {
  // Gateways respond with a page of their own, also with a success status. Then the request may not have reached the service.
  if (/^\s*</.test(body)) throw new UnexpectedResponseError("response is an HTML page");
  const isIgnored = schema === (ignoreBody as Schema<unknown>);
  return schema(body && !isIgnored ? JSON.parse(body) : null);
}

const primitive =
  <Value>(type: "string" | "number" | "boolean"): Schema<Value, Value> =>
  (value) =>
    typeof value === type ? (value as Value) : fail(`a ${type}`);

export const text = primitive<string>("string");
export const number = primitive<number>("number");
export const flag = primitive<boolean>("boolean");

/** Accepts only these strings. */
export const oneOf =
  <Value extends string>(...texts: Value[]): Schema<Value, Value> =>
  (value) =>
    texts.find((known) => known === value) ?? fail("a known value");

export const orNull =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value | null, Input | null> =>
  (value) =>
    value === null ? null : schema(value);

/** The value may be missing, but not null. */
export const optional =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value | undefined, Input | undefined> =>
  (value) =>
    value === undefined ? undefined : schema(value);

/** Returns the result of the first schema that accepts the value. */
export const anyOf =
  <Schemas extends Schema<unknown>[]>(
    ...schemas: Schemas
  ): Schema<Infer<Schemas[number]>, InferInput<Schemas[number]>> =>
  (value) => {
    for (const schema of schemas) {
      try {
        return schema(value) as Infer<Schemas[number]>;
      } catch {}
    }
    return fail("of any known kind");
  };

/** Returns the default for values that are missing, null or invalid. */
export const withDefault =
  <Value, Input>(schema: Schema<Value, Input>, fallback: NoInfer<Value>): Schema<Value, Input | null | undefined> =>
  (value) => {
    // Missing values are frequent, and throwing an error for each would be slow.
    if (value == null) return fallback;
    try {
      return schema(value);
    } catch {
      return fallback;
    }
  };

/** Returns undefined for values that are missing, null or invalid. */
export const undefinedIfInvalid = <Value, Input>(schema: Schema<Value, Input>) =>
  withDefault<Value | undefined, Input>(schema, undefined);

/** Converts a valid value. Rejects it if `convert` returns undefined or null. */
export const transform =
  <From, Input, To>(schema: Schema<From, Input>, convert: (value: From) => To | undefined): Schema<To, Input> =>
  (value) =>
    convert(schema(value)) ?? fail("written as expected");

/** A record's id. Numbers are converted to strings. */
export const id: Schema<string, string | number> = transform(anyOf(text, number), String);

/** Accepts numbers, also as strings: "12.50" becomes 12.5. */
export const numeric: Schema<number, number | string> = (value) => {
  // `Number("")` would be 0.
  const parsed = typeof value === "string" ? Number(value.trim() || Number.NaN) : value;
  return typeof parsed === "number" && Number.isFinite(parsed) ? parsed : fail("a number");
};

const itemsOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : fail("a list"));

export const listOf =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value[], Input[]> =>
  (value) =>
    itemsOf(value).map((item, index) => {
      try {
        return schema(item);
      } catch (error) {
        return failAt(`[${index}]`, error);
      }
    });

/** Rejects an empty list. */
export const nonEmptyListOf = <Value, Input>(schema: Schema<Value, Input>): Schema<Value[], Input[]> =>
  transform(listOf(schema), (list) => (list.length ? list : undefined));

/** Drops invalid items. */
export const listOfValid =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value[], Input[]> =>
  (value) =>
    itemsOf(value).flatMap((item) => {
      try {
        return [schema(item)];
      } catch {
        return [];
      }
    });

/** Rejects a list whose items were all dropped, because it would look like an empty one. */
export const rejectIfAllInvalid =
  <Value, Input>(list: Schema<Value[], Input[]>): Schema<Value[], Input[]> =>
  (value) => {
    const validItems = list(value);
    const areAllInvalid = !validItems.length && itemsOf(value).length > 0;
    return areAllInvalid ? fail("a list with valid items") : validItems;
  };

/**
 * Drops items that `kind` doesn't accept, but rejects the list if one of the others is invalid: dropping it would look as if, for
 * example, the user had no such limit.
 */
export const listOfKnownKinds = <Value, Input>({
  kind,
  item: schema,
}: {
  kind: Schema<unknown>;
  item: Schema<Value, Input>;
}): Schema<Value[], Input[]> => {
  const isOfKind = withDefault(
    transform(kind, () => true),
    false,
  );
  const list = listOf(schema);
  return (value) => list(itemsOf(value).filter((item) => isOfKind(item)));
};

function validateField<Value>(schema: Schema<Value>, value: unknown, name: string) {
  try {
    return schema(value);
  } catch (error) {
    return failAt(`.${name}`, error);
  }
}

/** A record with arbitrary keys, like ids. */
export const mapOf =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Record<string, Value>, Record<string, Input>> =>
  (value) =>
    Object.fromEntries(
      Object.entries(fieldsOf(value)).map(([name, item]) => [name, validateField(schema, item, name)]),
    );

/** The same type. Editors then show its fields instead of how it was made. */
type Simplify<Value> = { [Name in keyof Value]: Value[Name] };
type OptionalKeys<Shape> = { [Name in keyof Shape]: undefined extends Shape[Name] ? Name : never }[keyof Shape];
/** Makes fields optional whose type includes undefined. */
type WithOptionals<Shape> = Simplify<
  { [Name in Exclude<keyof Shape, OptionalKeys<Shape>>]: Shape[Name] } & { [Name in OptionalKeys<Shape>]?: Shape[Name] }
>;

type Fields = Record<string, Schema<unknown>>;
type Output<Shape extends Fields> = WithOptionals<{ [Name in keyof Shape]: Infer<Shape[Name]> }>;
/** The service may also send other fields. */
type Input<Shape extends Fields> = WithOptionals<{ [Name in keyof Shape]: InferInput<Shape[Name]> }> & {
  [Name: string]: unknown;
};

/** Validates these fields and drops all others. */
export const record = <Shape extends Fields>(fields: Shape): Schema<Output<Shape>, Input<Shape>> => {
  const schemas = Object.entries(fields);
  return (value) => {
    const received = fieldsOf(value);
    const validated: Record<string, unknown> = {};
    for (const [name, schema] of schemas) validated[name] = validateField(schema, received[name], name);
    return validated as Output<Shape>;
  };
};

/** Like `record`, but drops missing and invalid fields. For records that have only a few of the fields. */
export const partialRecord = <Shape extends Fields>(
  fields: Shape,
): Schema<Partial<Output<Shape>>, Partial<Input<Shape>>> => {
  const schemas = new Map(Object.entries(fields).map(([name, schema]) => [name, undefinedIfInvalid(schema)]));
  return (value) => {
    const received = fieldsOf(value);
    const validated: Record<string, unknown> = {};
    for (const name of Object.keys(received)) {
      const field = schemas.get(name)?.(received[name]);
      if (field !== undefined) validated[name] = field;
    }
    return validated as Partial<Output<Shape>>;
  };
};
