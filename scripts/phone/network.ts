import type { Happening, Tellings } from "./native/contract.ts";

type Surroundings = { lost: string[]; happen(...happening: Happening): void; note(text: string): void };

/** The phone's way to the back end. */
export function createNetwork({ lost, happen, note }: Surroundings) {
  let open = 0;
  let isConnected = false;
  const sockets = new Map<number, WebSocket>();

  const tellings: Pick<Tellings, "fetch" | "connect" | "send" | "close"> = {
    async fetch(id, address, request, letters) {
      open++;
      try {
        if (!isConnected && lost.some((part) => address.includes(part))) throw new Error("The connection was lost");
        if (request.credentials !== "omit") note(`warning: web pages' cookies go to ${address}`);
        const response = await fetch(address, { ...request, body: letters && Buffer.from(letters, "latin1") });
        const { status, statusText, redirected, url } = response;
        const body = Buffer.from(await response.arrayBuffer());
        const path = new URL(address).pathname;
        if (!response.ok) note(`refused: ${request.method} ${path}: ${status} ${body.toString().slice(0, 200)}`);
        const head = { status, statusText, redirected, url, _rawHeaders: [...response.headers] };
        happen("answer", id, { head, letters: body.toString("latin1") });
      } catch (error) {
        happen("refuse", id, String(error));
      }
      open--;
    },
    connect(id, address, protocols) {
      const socket = new WebSocket(address, protocols ?? []);
      sockets.set(id, socket);
      socket.onopen = () => happen("emit", "websocketOpen", { id, protocol: socket.protocol });
      socket.onmessage = ({ data }) => happen("emit", "websocketMessage", { id, type: "text", data });
      socket.onclose = ({ code, reason }) => happen("emit", "websocketClosed", { id, code, reason });
    },
    send: (id, message) => sockets.get(id)?.send(message),
    close: (id) => sockets.get(id)?.close(),
  };
  return {
    tellings,
    isBusy: () => open > 0,
    connect() {
      isConnected = true;
    },
  };
}
