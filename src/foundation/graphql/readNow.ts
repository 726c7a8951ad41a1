import type { TypedDocumentNode } from "urql";
import { delay, filter, fromValue, merge, pipe, take, toPromise } from "wonka";
import { NoAnswerError } from "../rest/send";
import { dataOf } from "./dataOf";
import { graphqlClient } from "./FantasyGraphqlClientProvider";

/** In milliseconds. */
const LONGEST_WAIT = 5000;

/**
 * Reads past the cache, and waits a few seconds at most. A question that took too long is given up for good: its late
 * answer would pass for that to the next one.
 */
export async function readNow<Data>(document: TypedDocumentNode, variables: object): Promise<Data> {
  const answers = graphqlClient.getState().query<Data>(document, variables, { requestPolicy: "network-only" });
  const newAnswers = pipe(
    answers,
    filter(({ stale }) => !stale),
  );
  const tooLate = pipe(fromValue(undefined), delay(LONGEST_WAIT));
  const answer = await pipe(merge([newAnswers, tooLate]), take(1), toPromise);
  if (!answer) throw new NoAnswerError(`No answer within ${LONGEST_WAIT} ms`);
  return dataOf(answer);
}
