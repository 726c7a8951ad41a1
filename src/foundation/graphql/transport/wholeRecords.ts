import { type Exchange, formatDocument, makeOperation, type Operation } from "urql";
import { map, pipe } from "wonka";
import { holdSent } from "../asSent";
import { recordNeeds } from "./recordNeeds";

type Fields = Record<string, unknown>;

// An answer has ten thousands of fields, and hardly ever lacks one: nothing is copied before something changes.

/** Leaves out what can't be used. Of a pair, which is a list in a list, both are needed. */
function readList(list: readonly unknown[]): unknown[] | null {
  const read = list.map(readValue);
  if (read.every((item, index) => item !== null && item === list[index])) return list as unknown[];
  return read.filter((item, index) => item !== null && !(Array.isArray(item) && item !== list[index]));
}

/** Undefined where the record can't be used without the field. */
function readField(record: Fields, name: string) {
  const value = record[name];
  const read = readValue(value);
  const need = recordNeeds[String(record.__typename)]?.[name];
  if (need === "whole") return Array.isArray(read) && read.length < (value as unknown[]).length ? null : read;
  if (read !== null || need === undefined) return read;
  return (need && ("field" in need ? record[need.field] : need.value)) ?? undefined;
}

function readRecord(record: Fields): Fields | null {
  let read = record;
  for (const name in record) {
    const value = record[name];
    if (value !== null && typeof value !== "object") continue;
    const field = readField(record, name);
    if (field === undefined) return null;
    if (field === value) continue;
    if (read === record) read = { ...record };
    read[name] = field;
  }
  return read;
}

/** The value itself where it lacks nothing, null where it can't be used. */
function readValue(value: unknown): unknown {
  if (typeof value !== "object" || value === null) return value;
  return Array.isArray(value) ? readList(value) : readRecord(value as Fields);
}

/** Subscriptions don't ask for the types of their records by themselves. */
const withTypes = (operation: Operation) =>
  operation.kind === "subscription"
    ? { ...makeOperation(operation.kind, operation), query: formatDocument(operation.query) }
    : operation;

/**
 * Makes of each answer what the schema promises: the service may leave out any field, and a record that failed arrives as
 * null. One that can't be used costs only itself, so its error is none for whoever reads the rest. The answer to a mutation
 * stays as it is: whatever it lacks, something has been done.
 */
export const wholeRecords: Exchange =
  ({ forward }) =>
  (operations) =>
    pipe(
      forward(pipe(operations, map(withTypes))),
      map((result) => {
        const sent: Fields | null | undefined = result.data;
        if (!sent || result.operation.kind === "mutation") return result;
        const data = readRecord(sent);
        if (data !== sent) holdSent(data, sent);
        const hasAll = Object.values(sent).every((field) => field !== null);
        return { ...result, data, error: hasAll ? undefined : result.error };
      }),
    );
