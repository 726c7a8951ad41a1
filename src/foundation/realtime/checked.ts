import { logger } from "../logging/logger";
import type { Shape } from "../rest/shape";

/** Creates a message callback that validates each message and ignores invalid ones. */
export const checked =
  <Value>(shape: Shape<Value>, callback: (value: Value) => void) =>
  (message: unknown) => {
    let value: Value;
    try {
      value = shape(message);
    } catch (error) {
      logger.debug("[Ably]", "Unexpected message", error);
      return;
    }
    callback(value);
  };
