import { setTimeout as wait } from "node:timers/promises";
import type { Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { buildStateDocument } from "../world/stateDocuments.ts";
import { statesOfPlay } from "../world/states.ts";

/** "changed" puts every product under maintenance: turn it between two reads. "slow" takes five seconds. */
const documentSwitch = defineSwitch("states.document", [
  "fine",
  "missing",
  "not json",
  "slow",
  "changed",
  "unreachable",
]);

/** What every state's sportsbook has beside its games. */
const sportsbookSwitch = defineSwitch("states.sportsbook", ["whole", "plain", "empty"]);

/** The per-state configuration documents. */
const configuration: Service = {
  routes: {
    "GET /services/states/:name": async ({ url, params: { name = "" } }) => {
      if (documentSwitch.value === "unreachable") return { lost: "closed" };
      if (documentSwitch.value === "not json") return { html: "<h1>Bad gateway</h1>" };
      if (documentSwitch.value === "slow") await wait(5000);
      const isNamedRight = name === "WEB" || (name === name.toLowerCase() && name !== "web");
      const state = statesOfPlay.get(name.toLowerCase());
      if (!state || !isNamedRight || documentSwitch.value === "missing")
        return { status: 404, json: { message: `There is no document ${name}.` } };
      const document = buildStateDocument({
        ...state,
        ...(documentSwitch.value === "changed" && { underMaintenance: state.products }),
        ...(sportsbookSwitch.value !== "whole" && { sportsbook: sportsbookSwitch.value }),
      });
      return {
        headers: { "content-type": "application/json" },
        text: JSON.stringify(document).replaceAll("{origin}", url.origin),
      };
    },
  },
};

export default configuration;
