import { Product } from "../../foundation/product";
import { testSignedIn } from "../../foundation/testing/signedIn";
import { control, passTime, resetBackend, settle } from "../../foundation/testing/unreliableNetwork";
import { exclude } from "./exclude";

jest.spyOn(console, "warn").mockImplementation();

// Took a time-out of three days fifty days ago.
testSignedIn("1006", Product.Pickem, "limits");

/** Whether the user is told that the account is locked. */
async function press(...[exclusion]: Parameters<typeof exclude>) {
  let isSure: boolean | undefined;
  void exclude(exclusion).then((end) => {
    isSure = end;
  });
  await settle();
  while (isSure === undefined) await passTime();
  return isSure;
}

const countWishes = async () =>
  (await control("requests")).filter(({ method }: { method: string }) => method === "POST").length;

test("an expired time-out isn't taken for a new one of the same length", async () => {
  const takeTimeOut = () => press({ selfExcludeHours: 72, selfExcludeType: "TIME_OUT" });
  await control("switches", { "limits.exclusion": "lost before", "limits.history": "refused" });
  expect(await takeTimeOut()).toBe(false);

  jest.setSystemTime(Date.now() + 60 * 86_400_000);
  await resetBackend();
  expect(await takeTimeOut()).toBe(true);
  expect(await countWishes()).toBe(1);
});

test.each([
  ["at once", "fine", [true]],
  ["with the next press", "refused", [false, true]],
])("an exclusion for life whose answer is lost is found %s, and not sent again", async (_, history, told) => {
  await control("switches", { "limits.exclusion": "lost after", "limits.history": history });
  for (const isSure of told) {
    expect(await press({ selfExcludeHours: -8760, selfExcludeType: "SELF_EXCLUDE" })).toBe(isSure);
    await control("switches", { "limits.history": "fine" });
  }
  expect(await countWishes()).toBe(1);
});
