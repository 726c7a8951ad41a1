import { logger } from "../../foundation/logging/logger";
import { GenericError } from "../../foundation/rest/errors";

const LOG_TAG_ACCOUNT_DETAILS_UPDATE = "[Account Details Update]";

/** Logs that the service refused to change something about the user. Its own words may repeat what the user has typed. */
export function logRefusedUpdate(message: string, error: unknown, level: "warn" | "error" = "warn") {
  if (!(error instanceof GenericError)) return;
  const { status, error_codes } = error;
  logger[level](LOG_TAG_ACCOUNT_DETAILS_UPDATE, message, { status, error_codes });
}
