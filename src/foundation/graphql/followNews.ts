import type { Client, TypedDocumentNode } from "urql";
import { onceSubscribed } from "./transport/subscriptions";

/**
 * Hands in what a subscription tells. The kit's own hook would redraw the whole screen each time. `onStart` is called once
 * it is on its way, to read what has happened before: nobody tells that. Gives the way to stop.
 */
export function followNews<Data>(
  client: Client,
  document: TypedDocumentNode,
  variables: object,
  take: (data: Data) => void,
  onStart = () => {},
) {
  const { unsubscribe } = client.subscription<Data>(document, variables).subscribe(({ data }) => data && take(data));
  const stopWaiting = onceSubscribed(onStart);
  return () => {
    stopWaiting();
    unsubscribe();
  };
}
