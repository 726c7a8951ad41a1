import { ServiceMissingError } from "../../../device/vendors/service";
import { NoAnswerError } from "../../rest/send";

const LONGEST_WAIT = 5000;

/** Fails when the answer takes too long: a service that hangs must keep nothing back. */
export function inTime<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new NoAnswerError(`No answer within ${LONGEST_WAIT} ms`)), LONGEST_WAIT);
  });
  return Promise.race([answer, tooLate]).finally(() => clearTimeout(timer));
}

/** Whether a failure is worth a line in the log. That this build lacks the service has been said there once. */
export const isFailure = (error: Error | undefined): error is Error =>
  error !== undefined && !(error instanceof ServiceMissingError);
