import { logger } from "../logging/logger";
import { SignedOutError } from "../stores/userData";
import { GenericError } from "./errors";

/** Leaves out what may repeat the user's data: the service's messages, and those of syntax errors, which quote the response. */
function describeError(error: unknown) {
  if (error instanceof GenericError) return { status: error.status, codes: error.error_codes };
  return { error: error instanceof SyntaxError ? error.name : String(error) };
}

/** Logs reads that fail. While a read keeps failing, only its first failure is logged, because it may be retried for hours. */
export function createFailedReadLog(tag: string) {
  const failingIds = new Set<string>();
  return {
    /** `name` must not contain ids or what the user has typed. `id` isn't logged. */
    noteFailure(id: string, name: string, error: unknown) {
      if (failingIds.has(id) || error instanceof SignedOutError) return;
      failingIds.add(id);
      logger.warn(tag, "A read has failed:", name, describeError(error));
    },
    noteSuccess: (id: string) => void failingIds.delete(id),
  };
}
