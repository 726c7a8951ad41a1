import type { OperationResult } from "urql";
import { GenericError } from "../rest/errors";

/** The data of a result. Where there is none it fails as a REST call does: `isRefusal` tells whether the service said no. */
export function dataOf<Data>({ data, error }: Pick<OperationResult<Data>, "data" | "error">): Data {
  // What was done is told by an answer that lacks a single field, too.
  if (data && (!error || Object.values(data).some((value) => value !== null))) return data;
  if (!error) throw new Error("The answer has no data");
  const status: number | undefined = error.response?.status;
  // A success tells a refused request and one that broke halfway alike: something may have been done.
  if (!status || status < 400) throw error.networkError ?? error;
  throw new GenericError(error.message, {}, [], [], status);
}
