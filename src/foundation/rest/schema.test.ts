import { anyOf, listOf, mapOf, numeric, optional, orNull, record, type Schema, text, transform } from "./schema";

const advice = record({ content: text });
const offers = record({ data: mapOf(orNull(numeric)) });
const list = transform(anyOf(listOf(advice), advice), (given) => [given].flat());

test.each<[name: string, schema: Schema<unknown>, response: unknown, data: unknown]>([
  [
    "numbers, texts and nulls by id",
    offers,
    { data: { b1: 12.4, b2: "12.40", b3: null } },
    { b1: 12.4, b2: 12.4, b3: null },
  ],
  ["a negative number", offers, { data: { b1: "-0.5" } }, { b1: -0.5 }],
  ["no ids", offers, { data: {} }, {}],
  ["one record", record({ data: list }), { data: { content: "a", more: 1 } }, [{ content: "a" }]],
  [
    "a list of records",
    record({ data: list }),
    { data: [{ content: "a" }, { content: "b" }] },
    [{ content: "a" }, { content: "b" }],
  ],
])("accepts %s", (_, schema, response, data) => expect(schema(response)).toEqual({ data }));

test.each<[name: string, schema: Schema<unknown>, response: unknown, message: string]>([
  ["a blank string instead of a number", offers, { data: { b1: " " } }, "response.data.b1 is not a number"],
  ["a string that only starts with a number", offers, { data: { b1: "12 USD" } }, "response.data.b1 is not a number"],
  ["infinity", offers, { data: { b1: "Infinity" } }, "response.data.b1 is not a number"],
  ["a missing map", offers, {}, "response.data is not a record"],
  [
    "a value that matches no alternative",
    record({ data: optional(list) }),
    { data: [{}] },
    "response.data is not of any known kind",
  ],
])("rejects %s", (_, schema, response, message) => expect(() => schema(response)).toThrow(message));
