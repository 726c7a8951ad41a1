import { readFileSync } from "node:fs";
import { buildSchema, graphql } from "graphql";
import { useServer as serve } from "graphql-ws/use/ws";
import { WebSocketServer } from "ws";
import { readJson, type Service } from "../core/service.ts";

const schema = buildSchema(readFileSync(new URL("../../schema.graphql", import.meta.url), "utf8"));

const events = [
  { id: "1", title: "Denver at Boston", status: "live" },
  { id: "2", title: "Utah at Miami", status: "scheduled" },
];

async function* lineMoved() {
  for (let line = 20.5; ; line += 0.5) {
    yield { lineMoved: line };
    await new Promise((resolve) => setTimeout(resolve, 1000));
  }
}

const roots = { query: { events: () => events, balance: 125 }, subscription: { lineMoved } };

const sockets = new WebSocketServer({ noServer: true });
serve({ schema, roots }, sockets);

const fantasy: Service = {
  routes: {
    "POST /services/fantasy/graphql": async (call) => {
      const { query, variables } = readJson<{ query: string; variables?: Record<string, unknown> }>(call);
      return { json: await graphql({ schema, source: query, rootValue: roots.query, variableValues: variables }) };
    },
  },
  sockets: { "/services/fantasy/subscriptions": sockets },
};

export default fantasy;
