/** No answer has come, so nobody knows whether the request arrived. Platforms' own errors for it differ. */
export class NoAnswerError extends Error {
  name = "NoAnswerError";
}

/** A whole answer: its body has arrived. */
export type Answer = { ok: boolean; status: number; headers: Headers; text: string };

export type Sending = Omit<RequestInit, "signal"> & { signal?: AbortSignal | null; timeLimit?: number };

/**
 * Sends a request and waits for the whole answer, at most for the time limit in milliseconds. Fails with a
 * `NoAnswerError`, or as `fetch` does when the caller's `signal` ends it.
 */
export async function send(address: string, { timeLimit = 30_000, signal, ...request }: Sending = {}): Promise<Answer> {
  // Phones lack `AbortSignal.timeout` and `AbortSignal.any`.
  const stopping = new AbortController();
  const stop = () => stopping.abort();
  if (signal?.aborted) stop();
  signal?.addEventListener("abort", stop);

  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new NoAnswerError(`No answer within ${timeLimit} ms`));
      stop();
    }, timeLimit);
  });
  const readAnswer = async () => {
    // Android has one store of cookies for the app and its web pages, and whoever is signed in there need not be here.
    const response = await fetch(address, { credentials: "omit", ...request, signal: stopping.signal });
    const { ok, status, headers } = response;
    return { ok, status, headers, text: await response.text() };
  };

  try {
    return await Promise.race([readAnswer(), tooLate]);
  } catch (error) {
    if (error instanceof NoAnswerError || signal?.aborted) throw error;
    throw new NoAnswerError(String(error));
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener("abort", stop);
  }
}
