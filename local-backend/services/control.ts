import { clock } from "../core/clock.ts";
import { ledger } from "../core/ledger.ts";
import { moneyFailures } from "../core/movesMoney.ts";
import { resetWorld } from "../core/onReset.ts";
import { seenRequests } from "../core/requests.ts";
import { readJson, type Service } from "../core/service.ts";
import { switches, turnSwitch } from "../core/switches.ts";

const state = () => ({
  now: clock.now(),
  running: clock.isRunning(),
  switches: Object.fromEntries([...switches.values()].map(({ name, ...held }) => [name, held])),
});

/** For those who ask. */
const about = {
  "POST /services/control/switches":
    'Turns switches: { "wallet.cards": "none" } holds until it is changed. Those of requests that move money also take a list for the next requests, one value each: { "money.deposit": ["lost after"] }.',
  "POST /services/control/clock":
    "Moves the time on by `move` milliseconds, lets the world take some `steps`, and stops or starts it with `running`.",
  "POST /services/control/reset": "Seeds everything anew and turns all switches back.",
  "GET /services/control/ledger": "All money that has moved, in cents: what took effect, and how often.",
  "GET /services/control/requests": "The last requests. Those that were never answered have no status.",
};

/** Where tests and developers steer the back end. It listens on the loopback address only, like everything here. */
const control: Service = {
  routes: {
    "GET /services/control": () => ({ json: { about, moneyFailures, ...state() } }),
    "POST /services/control/switches": (call) => {
      for (const [name, value] of Object.entries(readJson<Record<string, string | string[]>>(call)))
        turnSwitch(name, value);
      return { json: state() };
    },
    "POST /services/control/clock": (call) => {
      const { move = 0, running, steps = 0 } = readJson<{ move?: number; running?: boolean; steps?: number }>(call);
      clock.move(move);
      if (running !== undefined) clock.setRunning(running);
      clock.step(steps);
      return { json: state() };
    },
    "POST /services/control/reset": () => {
      resetWorld();
      return { json: state() };
    },
    "GET /services/control/ledger": () => ({ json: ledger.lines }),
    "GET /services/control/requests": () => ({ json: seenRequests }),
  },
};

export default control;
