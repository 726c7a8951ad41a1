import { gql } from "urql";
import { buildGraphqlClient } from "./client";
import { rawResponse } from "./responseInfo";

const Read = gql`query Read { read }`;

const event = { __typename: "TeamVersusEvent", id: "E1", league: "NBA", date: "" };
const line = { __typename: "Projection", marketId: "M1", type: "REGULAR", key: "PTS", name: "Points", label: "PTS" };
const pick = { __typename: "PickOutput", eventId: "E1", outcome: "MORE", projection: line };
const entry = { __typename: "EntryOutput", id: "1", amount: 5 };

test.each<[name: string, sent: unknown, read: unknown]>([
  ["a failed record is removed from its list", [event, null], [event]],
  ["a record without a required field is removed from its list", [event, { ...event, id: null }], [event]],
  [
    "a pair that lacks an item is removed",
    [
      ["1", "2"],
      ["3", null],
    ],
    [["1", "2"]],
  ],
  ["a missing name is replaced by the label", { ...line, name: null }, { ...line, name: "PTS" }],
  ["a record that lacks both name and label is removed", [line, { ...line, name: null, label: null }], [line]],
  ["a missing optional field stays null", { ...entry, amount: null }, { ...entry, amount: null }],
  [
    "a pick without its projection stays in the entry",
    { ...entry, picks: [pick, { ...pick, projection: null }] },
    { ...entry, picks: [pick, { ...pick, projection: { type: "REGULAR", key: "", name: "", label: "" } }] },
  ],
  [
    "if one of an entry's picks has failed, the list of picks is null, because an entry must not show fewer picks than it has",
    { ...entry, picks: [pick, null] },
    { ...entry, picks: null },
  ],
])("%s", async (_, sent, read) => {
  const response = { data: { read: sent }, errors: [{ message: "A record failed", path: ["read", 1] }] };
  globalThis.fetch = async () =>
    new Response(JSON.stringify(response), { headers: { "Content-Type": "application/json" } });
  const { data, error } = await buildGraphqlClient().query(Read, {});
  expect([data, error]).toEqual([{ read }, undefined]);
  expect(rawResponse(data)).toEqual({ read: sent });
});
