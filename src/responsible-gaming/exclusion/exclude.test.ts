import { control, resetBackend } from "../../foundation/testing/badNetwork";
import { testLimits } from "../fixtures";
import { exclude } from "./exclude";

// A network that keeps silent would take half a minute.
jest.mock("../../foundation/testing/chance", () => ({ happens: () => false }));

const signIn = testLimits();

test("a time-out that is over doesn't stand for another one of as many days", async () => {
  const now = Date.now();
  signIn();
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
