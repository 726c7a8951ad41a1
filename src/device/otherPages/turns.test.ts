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

  test("who has waited too long never begins, and holds nobody up", async () => {
    const late = jest.fn(() => Promise.resolve());
    const long = takeTurn(place, () => pause(60));
    await expect(takeTurn(place, late, { waitsAtMost: 10 })).rejects.toThrow(NoTurnError);
    await expect(takeTurn(`${place}, another name`, async () => "at once", { waitsAtMost: 10 })).resolves.toBe(
      "at once",
    );
    await long;
    await expect(takeTurn(place, async () => "free", { waitsAtMost: 500 })).resolves.toBe("free");
    expect(late).not.toHaveBeenCalled();
  });
});
