import { createClient, type Client as Socket } from "graphql-ws/client";
import { type SubscriptionForwarder, subscriptionExchange } from "urql";
import { URLS } from "../../config/urls";
import { accessToken } from "../../rest/headers";
import { clearWithUser } from "../../stores/userData";
import { currentUser } from "../../user";

/** Milliseconds. The first answer may wait for a new token. */
const LONGEST_SILENCE = { opening: 30_000, standing: 5000 };
const LONGEST_PAUSE = 10_000;

let socket: Socket | undefined;
/** The one whose connection stands at the moment. */
let standing: Socket | undefined;
const open = new Set<object>();
const listeners = new Set<() => void>();
const waiting = new Set<() => void>();

/** Calls back when a lost connection stands again: nobody has told what happened in between. */
export function onReconnected(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Calls back once what has been subscribed to is on its way: nobody tells what happened before. */
export function onceSubscribed(listener: () => void) {
  if (standing && standing === socket) listener();
  else waiting.add(listener);
  return () => {
    waiting.delete(listener);
  };
}

/** Not all at the same moment: the service may just be coming back. */
const pauseBefore = (attempt: number) =>
  new Promise<void>((resolve) =>
    setTimeout(resolve, Math.min(1000 * 2 ** attempt, LONGEST_PAUSE) * (0.5 + Math.random() / 2)),
  );

async function createConnectionParams() {
  await currentUser.getSession().catch(() => {});
  return accessToken() ? { Authorization: accessToken() } : {};
}

/** One that connects until it stands, however often it takes, and gives up a connection on which nobody answers. */
function openSocket() {
  let patience: ReturnType<typeof setTimeout>;
  let wasLost = false;
  const stopWaiting = () => clearTimeout(patience);
  const expectAnswer = (within: number) => {
    stopWaiting();
    patience = setTimeout(() => opened.terminate(), within);
  };
  const opened = createClient({
    url: URLS.SUBSCRIPTION_URL,
    keepAlive: 30_000,
    lazyCloseTimeout: 1000, // the next screen's subscription follows at once
    connectionParams: createConnectionParams,
    retryAttempts: Number.POSITIVE_INFINITY,
    retryWait: pauseBefore,
    shouldRetry: () => true,
    on: {
      connecting: () => expectAnswer(LONGEST_SILENCE.opening),
      ping: (isReceived) => !isReceived && expectAnswer(LONGEST_SILENCE.standing),
      message: stopWaiting,
      closed() {
        stopWaiting();
        if (standing === opened) standing = undefined;
        wasLost ||= open.size > 0;
      },
      connected() {
        standing = opened;
        if (wasLost) for (const listener of listeners) listener();
        wasLost = false;
        const ready = [...waiting];
        waiting.clear();
        for (const listener of ready) listener();
      },
    },
  });
  return opened;
}

// A connection keeps the token that it was opened with. It may also still be opening, and fail at that.
clearWithUser(() => {
  socket?.dispose()?.catch(() => {});
  socket = undefined;
});

const forwardSubscription: SubscriptionForwarder = (request) => ({
  subscribe(sink) {
    let leave = () => {};
    let pause: ReturnType<typeof setTimeout>;
    const enter = () => {
      socket ??= openSocket();
      leave = socket.subscribe(
        { ...request, query: request.query ?? "" },
        {
          next: sink.next,
          complete() {
            open.delete(sink);
            sink.complete();
          },
          error(failure) {
            // The kit takes some closings for final, also that of a service which fails for a moment.
            if (!Array.isArray(failure)) {
              pause = setTimeout(enter, LONGEST_PAUSE);
              return;
            }
            open.delete(sink);
            sink.error(failure);
          },
        },
      );
    };
    open.add(sink);
    try {
      enter();
    } catch {
      // Without websockets it stays silent.
    }
    return {
      unsubscribe() {
        open.delete(sink);
        clearTimeout(pause);
        leave();
      },
    };
  },
});

/** Carries all subscriptions over one websocket, opened with the first of them. */
export const overSocket = subscriptionExchange({ forwardSubscription });
