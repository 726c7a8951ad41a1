import { logger } from "../logging/logger";

const CANCELED = { isCanceled: true };

export const isCanceledException = (value: unknown) =>
  typeof value === "object" && value !== null && "isCanceled" in value;

/** A promise whose result can be dropped. After `cancel`, code that awaits it never continues. */
export class CancelablePromise<Value> {
  running = true;
  canceled = false;
  readonly promise: Promise<Value>;

  constructor(
    work: Promise<Value>,
    readonly tag: string,
  ) {
    this.promise = work.then(
      (value) => {
        this.running = false;
        if (this.canceled) throw CANCELED;
        return value;
      },
      (error) => {
        this.running = false;
        throw this.canceled ? CANCELED : error;
      },
    );
  }

  static from<Value>(work: Promise<Value>, tag = "") {
    return new CancelablePromise(work, tag);
  }

  cancel() {
    this.canceled = true;
  }

  // biome-ignore lint/suspicious/noThenProperty: callers await the wrapper itself
  then(onFulfilled?: (value: Value) => unknown, onRejected?: (error: unknown) => unknown) {
    void this.promise.then(onFulfilled, (error) => {
      if (isCanceledException(error)) return logger.debug(`Promise[${this.tag}] is canceled. Skipping.`);
      if (!onRejected) throw error; // an unhandled rejection, as with any promise
      return onRejected(error);
    });
  }

  catch(onRejected: (error: unknown) => unknown) {
    void this.promise.catch((error) => {
      if (isCanceledException(error)) {
        return logger.debug(`Promise[${this.tag}] is canceled. Do not throw:`, error);
      }
      return onRejected(error);
    });
  }
}
