import { ServiceMissingError } from "../../../device/vendors/service";
import { NoResponseError } from "../../rest/send";

const TIMEOUT = 5000;

/** Fails when the promise takes too long, so that a service that hangs can't block its callers. */
export function withTimeout<Result>(promise: Promise<Result>): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new NoResponseError(`No response within ${TIMEOUT} ms`)), TIMEOUT);
  });
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer));
}

/** Returns false for a service that this build doesn't have, because that has already been logged. */
export const isUnexpectedError = (error: Error | undefined): error is Error =>
  error !== undefined && !(error instanceof ServiceMissingError);
