import type { OperationResult } from "urql";
import { GenericError } from "../rest/errors";

/** Returns a result's data, or throws as a REST call does: `isRefusal` tells whether the service has rejected the request. */
export function dataOf<Data>({ data, error }: Pick<OperationResult<Data>, "data" | "error">): Data {
  // A response that lacks only some fields still tells what was done.
  if (data && (!error || Object.values(data).some((value) => value !== null))) return data;
  if (!error) throw new Error("The response has no data");
  const status: number | undefined = error.response?.status;
  // With a success status, a rejected request looks like one that failed halfway, which may have changed something.
  if (!status || status < 400) throw error.networkError ?? error;
  throw new GenericError(error.message, {}, [], [], status);
}
