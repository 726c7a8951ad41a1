import { WebSocketServer } from "ws";
import { defineSwitch } from "../../core/switches.ts";

/** "failing": new connections close at once. "silent": all connections stay open but send nothing. */
const connectionSwitch = defineSwitch("fantasy.subscriptions", ["accepted", "refused", "failing", "silent"]);

/** The websocket server for all subscriptions. */
export const sockets = new WebSocketServer({
  noServer: true,
  verifyClient: (_, decide) => decide(connectionSwitch.value !== "refused", 503),
});

sockets.on("connection", (socket) => {
  if (connectionSwitch.value === "failing") socket.close(1011);
  const { send } = socket;
  let isSilent = false;
  socket.send = (...parameters: unknown[]) => {
    // A connection that has been silent remains so, because the app has missed messages.
    isSilent ||= connectionSwitch.value === "silent";
    const onSent = parameters.at(-1);
    if (!isSilent) send.apply(socket, parameters as Parameters<typeof send>);
    else if (typeof onSent === "function") onSent();
  };
});
