import { clock } from "../core/clock.ts";
import { addControlRoute, controlRoutes } from "../core/controlRoutes.ts";
import { ledger } from "../core/ledger.ts";
import { resetWorld } from "../core/onReset.ts";
import { seenRequests } from "../core/requests.ts";
import { readJson, type Service } from "../core/service.ts";
import { switches, turnSwitch } from "../core/switches.ts";
import { requestFailures } from "../core/takesEffect.ts";

const state = () => ({
  now: clock.now(),
  running: clock.isRunning(),
  switches: Object.fromEntries([...switches.values()].map(({ name, ...held }) => [name, held])),
});

/** The control address for tests and developers. Like the whole back end, it only listens on the loopback address. */
const control: Service = {
  routes: {
    "GET /services/control": () => ({
      json: { addresses: Object.fromEntries(controlRoutes), requestFailures, ...state() },
    }),
    ...addControlRoute(
      "POST switches",
      'Turns switches: { "wallet.cards": "none" } holds until it is changed. Those that are asked once a request also take a list, one value for each of the next requests: { "money.deposit": ["lost after"] }.',
      (call) => {
        const wishes = readJson<Record<string, string | string[]>>(call);
        for (const [name, wish] of Object.entries(wishes)) turnSwitch(name, wish);
        return { json: state() };
      },
    ),
    ...addControlRoute(
      "POST clock",
      "Moves the time by `move` milliseconds, lets the world take some `steps`, and stops or starts it with `running`.",
      (call) => {
        const { move = 0, running, steps = 0 } = readJson<{ move?: number; running?: boolean; steps?: number }>(call);
        clock.move(move);
        if (running !== undefined) clock.setRunning(running);
        clock.step(steps);
        return { json: state() };
      },
    ),
    ...addControlRoute("POST reset", "Seeds everything anew and turns all switches back.", () => {
      resetWorld();
      return { json: state() };
    }),
    ...addControlRoute("GET ledger", "All money that has moved, in cents: what took effect, and how often.", () => ({
      json: ledger.lines,
    })),
    ...addControlRoute("GET requests", "The last requests. Those that were never answered have no status.", () => ({
      json: seenRequests,
    })),
  },
};

export default control;
