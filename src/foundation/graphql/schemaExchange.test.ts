import { gql } from "urql";
import { rawAnswer } from "./answerInfo";
import { buildGraphqlClient } from "./client";

const Read = gql`query Read { read }`;

const event = { __typename: "TeamVersusEvent", id: "E1", league: "NBA", date: "" };
const line = { __typename: "Projection", marketId: "M1", type: "REGULAR", key: "PTS", name: "Points", label: "PTS" };
const pick = { __typename: "PickOutput", eventId: "E1", outcome: "MORE", projection: line };
const entry = { __typename: "EntryOutput", id: "1", amount: 5 };

test.each<[string, sent: unknown, read: unknown]>([
  ["a record that failed leaves its list", [event, null], [event]],
  ["so does one that can't be used", [event, { ...event, id: null }], [event]],
  [
    "and half a pair",
    [
      ["1", "2"],
      ["3", null],
    ],
    [["1", "2"]],
  ],
  ["a name may be missing", { ...line, name: null }, { ...line, name: "PTS" }],
  ["but not both", [line, { ...line, name: null, label: null }], [line]],
  ["what need not be told stays open", { ...entry, amount: null }, { ...entry, amount: null }],
  [
    "a pick without its line is still one of the entry's",
    { ...entry, picks: [pick, { ...pick, projection: null }] },
    { ...entry, picks: [pick, { ...pick, projection: { type: "REGULAR", key: "", name: "", label: "" } }] },
  ],
  ["of an entry's picks all count, or none", { ...entry, picks: [pick, null] }, { ...entry, picks: null }],
])("%s", async (_, sent, read) => {
  const answer = { data: { read: sent }, errors: [{ message: "A record failed", path: ["read", 1] }] };
  globalThis.fetch = async () =>
    new Response(JSON.stringify(answer), { headers: { "Content-Type": "application/json" } });
  const { data, error } = await buildGraphqlClient().query(Read, {});
  expect([data, error]).toEqual([{ read }, undefined]);
  expect(rawAnswer(data)).toEqual({ read: sent });
});
