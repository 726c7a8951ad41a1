import { clock } from "../core/clock.ts";
import { ledger } from "../core/ledger.ts";
import { resetWorld } from "../core/onReset.ts";
import { seenRequests } from "../core/requests.ts";
import { readJson, type Service } from "../core/service.ts";
import { switches, turnSwitch } from "../core/switches.ts";

const state = () => ({
  now: clock.now(),
  running: clock.isRunning(),
  switches: Object.fromEntries([...switches.values()].map(({ name, value, values }) => [name, { value, values }])),
});

/** Where tests and developers steer the back end. It listens on the loopback address only, like everything here. */
const control: Service = {
  routes: {
    "GET /services/control": () => ({ json: state() }),
    "POST /services/control/switches": (call) => {
      for (const [name, value] of Object.entries(readJson<Record<string, string>>(call))) turnSwitch(name, value);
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
