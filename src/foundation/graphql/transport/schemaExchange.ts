import { type Exchange, formatDocument, makeOperation, type Operation } from "urql";
import { map, pipe } from "wonka";
import { rememberGaps, rememberRawResponse } from "../responseInfo";
import { fieldRules } from "./fieldRules";

type Fields = Record<string, unknown>;

// Responses have tens of thousands of fields and rarely lack one, so values are copied only if something in them changes.

/** Leaves out unusable items. A list within a list is a pair of texts: it changes only if one is missing, and is unusable then. */
function readList(list: readonly unknown[]): unknown[] | null {
  const items = list.map(readValue);
  if (items.every((item, index) => item !== null && item === list[index])) return list as unknown[];
  const usable = items.filter((item, index) => {
    const isIncompletePair = Array.isArray(item) && item !== list[index];
    return item !== null && !isIncompletePair;
  });
  if (usable.length < list.length) rememberGaps(usable);
  return usable;
}

/** Returns undefined when the record can't be used without the field. */
function readField(record: Fields, name: string) {
  const sent = record[name];
  const value = readValue(sent);
  const rule = fieldRules[String(record.__typename)]?.[name];
  if (rule === "allItemsRequired") {
    const lacksItems = Array.isArray(value) && value.length < (sent as unknown[]).length;
    return lacksItems ? null : value;
  }
  if (value !== null || rule === undefined) return value;
  if (rule === "required") return undefined;
  const replacement = "field" in rule ? record[rule.field] : rule.value;
  return replacement ?? undefined;
}

function readRecord(record: Fields): Fields | null {
  let result = record;
  for (const name in record) {
    const sent = record[name];
    if (sent !== null && typeof sent !== "object") continue;
    const value = readField(record, name);
    if (value === undefined) return null;
    if (value === sent) continue;
    if (result === record) result = { ...record };
    result[name] = value;
  }
  return result;
}

/** Returns the same value if nothing is missing, and null if it can't be used. */
function readValue(value: unknown): unknown {
  if (typeof value !== "object" || value === null) return value;
  return Array.isArray(value) ? readList(value) : readRecord(value as Fields);
}

/** urql adds `__typename` to queries, but not to subscriptions. */
const withTypes = (operation: Operation) =>
  operation.kind === "subscription"
    ? { ...makeOperation(operation.kind, operation), query: formatDocument(operation.query) }
    : operation;

/**
 * Makes each response match the schema, although the service may send null for any field, and for a record that has failed.
 * Fills in defaults, and drops unusable records together with their errors, so that one bad record doesn't cost the whole response.
 * Responses to mutations stay unchanged, because even an incomplete one means that something was done.
 */
export const schemaExchange: Exchange =
  ({ forward }) =>
  (operations) =>
    pipe(
      forward(pipe(operations, map(withTypes))),
      map((result) => {
        const sent: Fields | null | undefined = result.data;
        if (!sent || result.operation.kind === "mutation") return result;
        const data = readRecord(sent);
        if (data !== sent) rememberRawResponse(data, sent);
        // A query usually has only one or two fields at its top level. The error matters only if one of them has failed as a whole.
        const hasFailedQuery = Object.values(sent).some((field) => field === null);
        return { ...result, data, error: hasFailedQuery ? result.error : undefined };
      }),
    );
