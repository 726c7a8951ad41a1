import { logger } from "../logging/logger";
import type { Shape } from "../rest/shape";

/** A callback for messages: hands on what the shape reads in them, and passes over those that it refuses. */
export const checked =
  <Value>(shape: Shape<Value>, take: (value: Value) => void) =>
  (message: unknown) => {
    let value: Value;
    try {
      value = shape(message);
    } catch (error) {
      logger.debug("[Ably]", "Unexpected message", error);
      return;
    }
    take(value);
  };
