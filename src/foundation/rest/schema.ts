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
  /** Exists only in the type. */
  readonly sent?: [Input];
};

/** The type that a schema returns. */
export type Infer<Checked> = Checked extends Schema<infer Value> ? Value : never;

/** The type that the service must send. The local back end's responses have this type. */
export type InferInput<Checked> = Checked extends { readonly sent?: [infer Input] } ? Input : never;

function refuse(expected: string): never {
  throw new UnexpectedResponseError(`response is not ${expected}`);
}

/** Adds the field's name to the error. Paths are built only for errors, because responses have thousands of valid values. */
function refuseAt(path: string, error: unknown): never {
  if (error instanceof UnexpectedResponseError) error.message = error.message.replace("response", `response${path}`);
  throw error;
}

const fieldsOf = (value: unknown) =>
  typeof value === "object" && value !== null ? (value as Record<string, unknown>) : refuse("a record");

/** Accepts any value. */
export const anything: Schema<unknown> = (value) => value;

/** For requests whose response isn't needed. */
export const ignoreBody: Schema<void> = () => {};

/** Parses and validates a body. The schema gets null for an empty one. With `ignoreBody` the body needn't even be JSON. */
export const readBody = <Value>(body: string, schema: Schema<Value>) =>
  schema(body && schema !== (ignoreBody as Schema<unknown>) ? JSON.parse(body) : null);

const primitive =
  <Value>(type: "string" | "number" | "boolean"): Schema<Value, Value> =>
  (value) =>
    typeof value === type ? (value as Value) : refuse(`a ${type}`);

export const text = primitive<string>("string");
export const number = primitive<number>("number");
export const flag = primitive<boolean>("boolean");

/** Accepts only these strings. */
export const oneOf =
  <Value extends string>(...texts: Value[]): Schema<Value, Value> =>
  (value) =>
    texts.find((known) => known === value) ?? refuse("a known value");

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
    return refuse("of any known kind");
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

/** Converts a valid value. Rejects it if `convert` returns undefined. */
export const transform =
  <From, Input, To>(schema: Schema<From, Input>, convert: (value: From) => To | undefined): Schema<To, Input> =>
  (value) =>
    convert(schema(value)) ?? refuse("written as expected");

/** A record's id. Numbers are converted to strings. */
export const id: Schema<string, string | number> = transform(anyOf(text, number), String);

/** Accepts numbers, and strings that contain one: 12.5 for "12.50". */
export const numeric: Schema<number, number | string> = (value) => {
  const read = typeof value === "string" ? Number(value.trim() || Number.NaN) : value;
  return typeof read === "number" && Number.isFinite(read) ? read : refuse("a number");
};

const itemsOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : refuse("a list"));

export const listOf =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Value[], Input[]> =>
  (value) =>
    itemsOf(value).map((item, index) => {
      try {
        return schema(item);
      } catch (error) {
        return refuseAt(`[${index}]`, error);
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
    const read = list(value);
    return read.length || !itemsOf(value).length ? read : refuse("a list of anything known");
  };

/**
 * Drops items of unknown kinds, but rejects the list if an item of a known kind is invalid. Without that item, the list would
 * look as if it didn't exist.
 */
export const listOfKind = <Value, Input>(
  kind: Schema<unknown>,
  schema: Schema<Value, Input>,
): Schema<Value[], Input[]> => {
  const isOfKind = withDefault(
    transform(kind, () => true),
    false,
  );
  const list = listOf(schema);
  return (value) => list(itemsOf(value).filter((item) => isOfKind(item)));
};

function readField<Value>(schema: Schema<Value>, value: unknown, name: string) {
  try {
    return schema(value);
  } catch (error) {
    return refuseAt(`.${name}`, error);
  }
}

/** A record with arbitrary keys, like ids. */
export const mapOf =
  <Value, Input>(schema: Schema<Value, Input>): Schema<Record<string, Value>, Record<string, Input>> =>
  (value) =>
    Object.fromEntries(Object.entries(fieldsOf(value)).map(([name, item]) => [name, readField(schema, item, name)]));

type Shown<Value> = { [Name in keyof Value]: Value[Name] };
type OptionalName<Of> = { [Name in keyof Of]: undefined extends Of[Name] ? Name : never }[keyof Of];
/** Makes fields optional whose type includes undefined. */
type WithOptionals<Of> = Shown<
  { [Name in Exclude<keyof Of, OptionalName<Of>>]: Of[Name] } & { [Name in OptionalName<Of>]?: Of[Name] }
>;

type Fields = Record<string, Schema<unknown>>;
type Read<Of extends Fields> = WithOptionals<{ [Name in keyof Of]: Infer<Of[Name]> }>;
/** The service may also send other fields. */
type Input<Of extends Fields> = WithOptionals<{ [Name in keyof Of]: InferInput<Of[Name]> }> & {
  [Name: string]: unknown;
};

/** Validates these fields and drops all others. */
export const record = <Of extends Fields>(fields: Of): Schema<Read<Of>, Input<Of>> => {
  const schemas = Object.entries(fields);
  return (value) => {
    const given = fieldsOf(value);
    const read: Record<string, unknown> = {};
    for (const [name, schema] of schemas) read[name] = readField(schema, given[name], name);
    return read as Read<Of>;
  };
};

/** Like `record`, but drops missing and invalid fields. For records that have only a few of the fields. */
export const partialRecord = <Of extends Fields>(fields: Of): Schema<Partial<Read<Of>>, Partial<Input<Of>>> => {
  const schemas = new Map(Object.entries(fields).map(([name, schema]) => [name, undefinedIfInvalid(schema)]));
  return (value) => {
    const given = fieldsOf(value);
    const some: Record<string, unknown> = {};
    for (const name of Object.keys(given)) {
      const read = schemas.get(name)?.(given[name]);
      if (read !== undefined) some[name] = read;
    }
    return some as Partial<Read<Of>>;
  };
};
