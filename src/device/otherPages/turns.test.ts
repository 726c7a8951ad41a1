import { NoTurnError } from "./NoTurnError";
import { otherPages } from "./otherPages";
import { holdHere, turnsBy } from "./parts/turns";

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

describe.each([
  ["a phone", turnsBy(holdHere)],
  ["a browser", otherPages.takeTurn],
])("on %s", (place, takeTurn) => {
  test("work under one name goes on one after the other, also after a failure", async () => {
    const seen: string[] = [];
    const work = (title: string) => async () => {
      seen.push(`${title} begins`);
      await pause(5);
      seen.push(`${title} ends`);
      if (title === "first") throw new Error("refused");
      return title;
    };
    const [first, second] = [takeTurn(place, work("first")), takeTurn(place, work("second"))];
    await expect(first).rejects.toThrow("refused");
    await expect(second).resolves.toBe("second");
    expect(seen).toEqual(["first begins", "first ends", "second begins", "second ends"]);
  });

  test("work that fails before it gives a promise holds nobody up", async () => {
    const broken = () => {
      throw new Error("broken");
    };
    await expect(takeTurn(place, broken)).rejects.toThrow("broken");
    await expect(takeTurn(place, async () => "free")).resolves.toBe("free");
  });

  test("who has waited too long never begins, and holds nobody up", async () => {
    const late = jest.fn(() => Promise.resolve());
    let end = () => {};
    const long = takeTurn(place, () => new Promise<void>((resolve) => (end = resolve)));
    await expect(takeTurn(place, late, { waitsAtMost: 10 })).rejects.toThrow(NoTurnError);
    await expect(takeTurn(`${place}, another name`, async () => "at once")).resolves.toBe("at once");
    end();
    await long;
    await expect(takeTurn(place, async () => "free")).resolves.toBe("free");
    expect(late).not.toHaveBeenCalled();
  });
});
