/*
 * Lets tests read and steer the running back end over HTTP. The handlers work directly on the
 * state that the core modules share: the switches, the clock, the world, the ledger and the list
 * of requests. Those that change something answer with the state after the change, so the caller
 * needs no second request to see it.
 */
import { clock } from "../core/clock.ts";
import { controlRoute, controlRoutes } from "../core/controlRoutes.ts";
import { requestFailures } from "../core/failureSwitches.ts";
import { ledger } from "../core/ledger.ts";
import { recentRequests } from "../core/recentRequests.ts";
import { resetWorld } from "../core/reset.ts";
import { readJson, type Service } from "../core/service.ts";
import { setSwitch, setSwitchForNextRequests, switches } from "../core/switches.ts";

/**
 * Turns the switches into an object keyed by name, so the name is taken out of the details.
 */
const describeState = () => ({
  now: clock.now(),
  running: clock.isRunning(),
  switches: Object.fromEntries([...switches.values()].map(({ name, ...details }) => [name, details])),
});

/** The control address for tests and developers. Like the whole back end, it only listens on the loopback address. */
const control: Service = {
  routes: {
    "GET /services/control": () => ({
      json: { addresses: Object.fromEntries(controlRoutes), requestFailures, ...describeState() },
    }),
    ...controlRoute(
      "POST switches",
      'Sets switches: { "wallet.cards": "none" } applies until it is changed. Switches that are read once per request also accept a list, one value for each of the next requests: { "money.deposit": ["lost after effect"] }.',
      (request) => {
        const changes = readJson<Record<string, string | string[]>>(request);
        // Applies the changes one after another, in the order of the body's keys.
        for (const [name, value] of Object.entries(changes))
          if (Array.isArray(value)) setSwitchForNextRequests(name, value);
          else setSwitch(name, value);
        return { json: describeState() };
      },
    ),
    ...controlRoute(
      "POST clock",
      "Moves the clock by `move` milliseconds, lets it tick `ticks` times at once, and pauses or starts the ticks with `running`. Games, lines and bets progress on each tick.",
      (request) => {
        // All fields are optional: { "running": false } moves the clock by 0, ticks 0 times and
        // just pauses it.
        const {
          move = 0,
          running,
          ticks = 0,
        } = readJson<{ move?: number; running?: boolean; ticks?: number }>(request);
        // The move comes first, so the requested ticks already happen at the new time.
        clock.move(move);
        // Compares with undefined, because false is a request to pause.
        if (running !== undefined) clock.setRunning(running);
        clock.tick(ticks);
        return { json: describeState() };
      },
    ),
    ...controlRoute("POST reset", "Resets the world and all switches.", () => {
      resetWorld();
      return { json: describeState() };
    }),
    ...controlRoute("GET ledger", "All changes of users' balances, in cents.", () => ({
      json: ledger.lines,
    })),
    ...controlRoute("GET requests", "The latest requests. Those without a response have no status.", () => ({
      json: recentRequests,
    })),
  },
};

export default control;
