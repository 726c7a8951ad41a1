import { gql } from "urql";
import { isRefusal } from "../rest/errors";
import { buildGraphqlClient } from "./client";
import { dataOf } from "./dataOf";

const Create = gql`mutation Create { create { id price } }`;
const errors = [{ message: "No" }];
const created = { create: { id: "E1", price: null } };

const answer =
  (body: unknown, status = 200) =>
  async () =>
    new Response(JSON.stringify(body), { status });
const page = (status: number) => async () => new Response("<html>", { status });

test.each<[string, () => Promise<Response>, "data" | "a refusal" | "nothing known"]>([
  ["data", answer({ data: created }), "data"],
  ["data that lacks a field", answer({ data: created, errors }), "data"],
  ["errors", answer({ data: null, errors }), "nothing known"],
  ["errors in place of what was asked for", answer({ data: { create: null }, errors }), "nothing known"],
  ["status 400", answer({ errors }, 400), "a refusal"],
  ["errors with status 500", answer({ data: null, errors }, 500), "nothing known"],
  ["a gateway's page", page(502), "nothing known"],
  ["an unreadable success", page(200), "nothing known"],
  ["an empty answer", answer({}), "nothing known"],
  ["a lost connection", () => Promise.reject(new TypeError("Failed to fetch")), "nothing known"],
])("%s", async (_, fetched, told) => {
  globalThis.fetch = fetched;
  const result = await buildGraphqlClient().mutation(Create, {});
  let known: unknown;
  try {
    known = dataOf(result).create.id === "E1" && "data";
  } catch (error) {
    known = isRefusal(error) ? "a refusal" : "nothing known";
  }
  expect(known).toBe(told);
});
