import { onWarning } from "../warnings/warnings";
import { createService } from "./service";

type Messenger = { tell(text: string): void; ask(): Promise<{ value?: unknown; error?: Error }> };

test("a failing service returns its error instead of throwing, and is logged once", async () => {
  const logged: string[] = [];
  // The log sends to the failing service itself, which must not end in a loop.
  onWarning(({ message }) => {
    logged.push(message);
    messenger.tell(message);
  });
  const messenger = createService<Messenger>("Messenger", (call) => {
    if (call === "tell") throw new Error("no line");
    return Promise.reject("busy");
  });
  messenger.tell("a");
  messenger.tell("b");
  expect(await messenger.ask()).toEqual({ error: new Error("busy") });
  expect(logged).toEqual(["[Messenger] tell failed", "[Messenger] ask failed"]);
});
