import { queryOptions, useQuery } from "@tanstack/react-query";
import { OneBetSchema } from "../../foundation/answers/bets";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { betKeys, type PlacedBet, populateEventDetails } from "../betslip/placedBets";

export async function getBetDetail(betId: string) {
  const answer = await morvane.get(path`/auth/bet/${betId}`, OneBetSchema);
  populateEventDetails([answer.data]);
  return answer;
}

const betDetailQuery = (betId: string) =>
  queryOptions({ queryKey: betKeys.detail(betId), queryFn: () => getBetDetail(betId) });

/** Returns `held`, the caller's record of the bet, until a newer one has been fetched, and also if that fails. */
export function useBetDetailQuery(betId: string, held?: PlacedBet) {
  const { data, error, refetch } = useQuery(betDetailQuery(betId));
  return { bet: data?.data ?? held, error, refetch };
}
