import { createClient, type Client as Socket } from "graphql-ws/client";
import { subscriptionExchange } from "urql";
import { URLS } from "../../config/urls";
import { accessToken } from "../../rest/headers";
import { clearWithUser } from "../../stores/userData";

let socket: Socket | undefined;

const openSocket = () =>
  createClient({
    url: URLS.SUBSCRIPTION_URL,
    keepAlive: 30_000,
    connectionParams: () => (accessToken() ? { Authorization: accessToken() } : {}),
  });

// A connection keeps the token that it was opened with. It may also still be opening, and fail at that.
clearWithUser(() => {
  socket?.dispose()?.catch(() => {});
  socket = undefined;
});

/** Carries all subscriptions over one websocket, opened with the first of them. */
export const overSocket = subscriptionExchange({
  forwardSubscription: (request) => ({
    subscribe(sink) {
      try {
        socket ??= openSocket();
        return { unsubscribe: socket.subscribe({ ...request, query: request.query ?? "" }, sink) };
      } catch {
        return { unsubscribe: () => {} };
      }
    },
  }),
});
