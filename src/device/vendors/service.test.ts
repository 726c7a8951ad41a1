import { setWarningListener } from "../warnings/warnings";
import { createService } from "./service";

type Messenger = { send(text: string): void; read(): Promise<{ value?: unknown; error?: Error }> };

test("a failing call returns its error instead of throwing, and is logged only the first time", async () => {
  const logged: string[] = [];
  // The log sends to the failing service itself, which must not end in a loop.
  setWarningListener(({ message }) => {
    logged.push(message);
    messenger.send(message);
  });
  const messenger = createService<Messenger>("Messenger", (call) => {
    if (call === "send") throw new Error("offline");
    return Promise.reject("busy");
  });
  messenger.send("a");
  messenger.send("b");
  expect(await messenger.read()).toEqual({ error: new Error("busy") });
  expect(logged).toEqual(["[Messenger] send failed", "[Messenger] read failed"]);
});
