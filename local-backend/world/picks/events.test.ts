/*
 * Checks rules that the generated events and lines must keep: distinct names, special lines
 * consistent with their regular value, and lines of one statistic moving together. The tests run
 * in order on one shared world and clock, so the third starts after the second has moved time on
 * by more than three hours, and still needs a baseball game that hasn't begun.
 */
import { deepEqual, equal, ok } from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { matches, playMatch } from "../sports/matches.ts";
import { events, findEvent, linesOf, playersOf } from "./events.ts";
import { topTen } from "./highlights.ts";
import { lineValueOf } from "./lines.ts";

clock.setRunning(false);

test("all players have different names, and so do a league's events, except for double-headers", () => {
  const findDuplicates = (names: string[]) => names.filter((name, index) => names.indexOf(name) !== index);
  // Keyed by id, so a player offered in both games of a double-header counts once and isn't
  // reported as a duplicate.
  const players = new Map(
    events.flatMap(playersOf).map(({ id, firstName, lastName }) => [id, `${firstName} ${lastName}`]),
  );
  deepEqual(findDuplicates([...players.values()]), []);
  // The lobby shows only the last names of popular players.
  const popularPlayers = topTen().flatMap(playersOf);
  deepEqual(findDuplicates(popularPlayers.map(({ lastName }) => lastName)), []);
  const singleEvents = events.filter(({ id }) => id !== "mlb-second-game");
  deepEqual(findDuplicates(singleEvents.map(({ league, name }) => `${league} ${name}`)), []);
});

test("an open line differs from the regular one as its badge says, and the player hasn't reached it yet", () => {
  for (let minutes = 0; minutes < 200; minutes += 10) {
    const openLines = events
      .flatMap(playersOf)
      .flatMap(linesOf)
      .filter(({ marketStatus }) => marketStatus === "OPENED");
    for (const line of openLines) {
      const { marketId, type, key, value, nonRegularPercentage, currentValue } = line;
      const lineValue = lineValueOf(line);
      const description = `${marketId}: ${nonRegularPercentage}% from ${value} to ${lineValue}, now ${currentValue}`;
      // Only the direction is compared: with a value of 20 and a line at 25, the percentage must
      // be positive.
      if (nonRegularPercentage !== null)
        equal(Math.sign(lineValue - (value ?? 0)), Math.sign(nonRegularPercentage), description);
      // The comparison is strict, and a missing current value counts as 0, so an open line must
      // also be above zero.
      ok((currentValue ?? 0) < lineValue, description);
      // It also pays another multiplier than the regular line.
      ok(type === "REGULAR" || lineValue !== value, description);
      ok(key !== "STROKES" || (lineValue > 60 && lineValue < 80), description);
    }
    clock.move(10 * 60_000 - 1000);
    clock.tick();
  }
});

test("during a game, all open lines of a player's statistic move together", () => {
  const match = matches.find(({ sport, details }) => sport === "Baseball" && details.status === "NOTSTARTED");
  const event = findEvent(match?.fantasyId);
  ok(match && event);
  let checked = 0;
  while (match.details.status !== "FINISHED") {
    playMatch(match, 60);
    for (const lines of playersOf(event).map(linesOf))
      for (const { key, type, value, marketStatus, currentValue } of lines) {
        const regular = lines.find((line) => line.key === key && line.type === "REGULAR");
        // A missing regular line is skipped here too, as undefined isn't "OPENED".
        if (type === "REGULAR" || marketStatus !== "OPENED" || regular?.marketStatus !== "OPENED") continue;
        equal(value, regular.value, `${type} ${key} at ${currentValue}`);
        checked += 1;
      }
  }
  // Without this minimum, the test would pass even if the loop had skipped every line.
  ok(checked > 100, `only ${checked}`);
});
