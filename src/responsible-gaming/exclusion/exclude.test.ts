import { control, resetBackend, startBackend } from "../../foundation/testing/badNetwork";
import { registerSession } from "../../session/register";
import { changeUser } from "../../session/user/user";
import { exclude } from "./exclude";

// A network that keeps silent would take half a minute.
jest.mock("../../foundation/testing/chance", () => ({ happens: () => false }));

/** Took a time-out of three days fifty days ago. */
const limited = "1006";
let accessTokens: Record<string, string>;
let stop = () => {};
beforeAll(async () => {
  registerSession();
  ({ accessTokens, stop } = await startBackend("limits"));
});
afterAll(() => stop());

test("a time-out that is over doesn't stand for another one of as many days", async () => {
  const now = Date.now();
  changeUser({ guest: false, session: { access_token: accessTokens[limited], expires_at: now + 250_000 } });
  const takeTimeOut = () => exclude({ selfExcludeHours: 72, selfExcludeType: "TIME_OUT" });

  jest.spyOn(Date, "now").mockReturnValue(now - 60 * 86_400_000);
  await resetBackend();
  await control("switches", { "limits.exclusion": "lost before", "limits.history": "refused" });
  expect(await takeTimeOut()).toBe(false);

  jest.restoreAllMocks();
  await resetBackend();
  expect(await takeTimeOut()).toBe(true);
  const sent = (await control("requests")).filter(({ method }: { method: string }) => method === "POST");
  expect(sent).toHaveLength(1);
});
