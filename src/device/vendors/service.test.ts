import { onWarning } from "../warnings/warnings";
import { createService } from "./service";

type Messenger = { tell(text: string): void; ask(): Promise<{ value?: unknown; error?: Error }> };

test("a service that fails breaks no caller, answers with the failure, and is noticed once", async () => {
  const noticed: string[] = [];
  // A log that tells the failing service itself must not go round for ever.
  onWarning(({ message }) => {
    noticed.push(message);
    messenger.tell(message);
  });
  const messenger = createService<Messenger>("Messenger", (call) => {
    if (call === "tell") throw new Error("no line");
    return Promise.reject("busy");
  });
  messenger.tell("a");
  messenger.tell("b");
  expect(await messenger.ask()).toEqual({ error: new Error("busy") });
  expect(noticed).toEqual(["[Messenger] tell failed", "[Messenger] ask failed"]);
});
