import { act, render } from "@testing-library/react-native";
import { Profiler } from "react";
import { View } from "react-native";
import { anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import { useEventDetailsCache } from "../live/useEventDetailsCache";
import type { SbkEvent } from "../sportsbook/events";
import { useScoreBoard } from "./useScoreBoard";

const renderedCards: string[] = [];

function Card({ event }: { event: SbkEvent }) {
  useScoreBoard(event);
  return null;
}

test("a changed score renders only its own card, and a running clock none", async () => {
  jest.useFakeTimers();
  await render(
    <View>
      {["1", "2", "3"].map((id) => (
        <Profiler key={id} id={id} onRender={() => renderedCards.push(id)}>
          <Card event={anEvent({ id })} />
        </Profiler>
      ))}
    </View>,
  );
  const update = async (sequence_number: number, home_score: number, remaining_time_in_period: string) => {
    await act(async () => {
      const details = {
        id: "2",
        change_type: "ScoreboardUpdate",
        status: "LIVE",
        sequence_number,
        home_score,
        game_clock: { remaining_time_in_period },
      };
      useEventDetailsCache.getState().actions.handleMatchUpdate(details);
    });
    await act(async () => jest.advanceTimersByTime(500));
  };
  await update(1, 0, "100");
  renderedCards.length = 0;
  await update(2, 0, "99");
  expect(renderedCards).toEqual([]);
  await update(3, 1, "98");
  expect(renderedCards).toEqual(["2"]);
});
