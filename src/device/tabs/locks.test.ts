import { lockInBrowser } from "./parts/browserLock";
import { createLock, lockInPage } from "./parts/locks";
import { LockTimeoutError } from "./types";

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

describe.each([
  ["a phone, which has only one page", createLock(lockInPage)],
  ["a browser without locks and databases", createLock(lockInBrowser)],
])("locks on %s", (platform, withLock) => {
  const lockName = `payment on ${platform}`;

  test("tasks with the same lock run one at a time, even after a failure", async () => {
    const seen: string[] = [];
    const work = (title: string) => async () => {
      seen.push(`${title} begins`);
      await pause(5);
      seen.push(`${title} ends`);
      if (title === "first") throw new Error("refused");
      return title;
    };
    const [first, second] = [withLock(lockName, work("first")), withLock(lockName, work("second"))];
    await expect(first).rejects.toThrow("refused");
    await expect(second).resolves.toBe("second");
    expect(seen).toEqual(["first begins", "first ends", "second begins", "second ends"]);
  });

  test("a task that throws synchronously releases its lock", async () => {
    const broken = () => {
      throw new Error("broken");
    };
    await expect(withLock(lockName, broken)).rejects.toThrow("broken");
    await expect(withLock(lockName, async () => "free")).resolves.toBe("free");
  });

  test("a task that has waited too long never starts, and doesn't block the others", async () => {
    const lateTask = jest.fn(() => Promise.resolve());
    let finishLongTask = () => {};
    const longTask = withLock(lockName, () => new Promise<void>((resolve) => (finishLongTask = resolve)));
    await expect(withLock(lockName, lateTask, { lockTimeout: 10 })).rejects.toThrow(LockTimeoutError);
    await expect(withLock(`another ${lockName}`, async () => "at once")).resolves.toBe("at once");
    finishLongTask();
    await longTask;
    await expect(withLock(lockName, async () => "free")).resolves.toBe("free");
    expect(lateTask).not.toHaveBeenCalled();
  });
});
