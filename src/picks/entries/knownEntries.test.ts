import { act, renderHook } from "@testing-library/react-native";
import { holdAskedAt } from "../../foundation/graphql/askedAt";
import { clearUserData } from "../../foundation/stores/userData";
import * as money from "../../session/account/readMoneyAgain";
import { type DetailedEntry, receiveEntries, useKnownEntry } from "./knownEntries";

const aPick = (playerId: string) => ({
  eventId: "e",
  eventDate: "",
  eventStatus: "IN_PROGRESS",
  player: { id: playerId },
  result: null,
  voidType: null,
  currentValue: 12,
  projection: { label: "Points", currentValue: 12 },
});
const picks = [aPick("p1"), aPick("p2")];
const anEntry = (entry: object) =>
  ({ id: "E1", status: "PENDING", picks, edgeCombos: [], ...entry }) as unknown as DetailedEntry;
const inList = ({ edgeCombos, ...entry }: DetailedEntry) => entry;

test("the newest answer stands, what has ended never opens again, and money is read once", async () => {
  const readMoneyAgain = jest.spyOn(money, "readMoneyAgain").mockImplementation();
  const { result } = await renderHook(() => useKnownEntry("E1"));
  const receive = (entry: ReturnType<typeof inList>, asked?: number) =>
    act(async () => {
      const page = {};
      if (asked !== undefined) holdAskedAt({ page }, asked);
      receiveEntries([entry], page);
    });
  const before = performance.now() - 1;

  await receive(anEntry({ toWin: 30 }));
  await receive(anEntry({ toWin: 60 }), before); // a slow read
  expect(result.current?.toWin).toBe(30);

  const [first, second] = result.current?.picks ?? [];
  const news = [{ ...picks[0], result: "WIN", projection: { currentValue: 21 } }, picks[1]];
  await receive(inList(anEntry({ picks: news })));
  expect(result.current?.picks?.[0]).toEqual({ ...first, result: "WIN", currentValue: 21 });
  expect(result.current?.picks?.[1]).toBe(second);

  expect(readMoneyAgain).not.toHaveBeenCalled();
  await receive(anEntry({ status: "SETTLED" }), before);
  await receive(anEntry({}));
  expect([result.current?.status, readMoneyAgain.mock.calls.length]).toEqual(["SETTLED", 1]);

  await act(async () => clearUserData());
  expect(result.current).toBeUndefined();
});
