/** Internal type. DO NOT USE DIRECTLY. */
type Exact<T extends { [key: string]: unknown }> = { [K in keyof T]: T[K] };
/** Internal type. DO NOT USE DIRECTLY. */
export type Incremental<T> = T | { [P in keyof T]?: P extends ' $fragmentName' | '__typename' ? T[P] : never };
import type { GameMode } from '../../foundation/graphql/enumerations';
import type { GameType } from '../../foundation/graphql/enumerations';
import type { ProjectionType } from '../../foundation/graphql/enumerations';
import { gql } from '../../foundation/graphql/gql';
import * as Urql from 'urql';
export type Omit<T, K extends keyof T> = Pick<T, Exclude<keyof T, K>>;
export { GameMode };

export { GameType };

export { ProjectionType };

export type MaxPicksPerTypeFragment = { __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number };

export type EntryRuleFragment = { __typename: 'EntryRulesOutput', id: string, name: string | null, active: boolean | null, description: string | null, gameMode: GameMode, gameType: GameType, minNumberOfPicks: number, minNumberOfTeams: number, maxNumberOfPicks: number, maxNumberOfPicksForType: Array<{ __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number }> | null };

export type GetTradingLimitsAndEntryRulesQueryVariables = Exact<{ [key: string]: never; }>;


export type GetTradingLimitsAndEntryRulesQuery = { __typename: 'Query', getAllEntryRules: Array<{ __typename: 'EntryRulesOutput', id: string, name: string | null, active: boolean | null, description: string | null, gameMode: GameMode, gameType: GameType, minNumberOfPicks: number, minNumberOfTeams: number, maxNumberOfPicks: number, maxNumberOfPicksForType: Array<{ __typename: 'MaxPicksForType', type: ProjectionType, maxPicks: number }> | null }> | null };

export const MaxPicksPerTypeFragmentDoc = gql`
    fragment MaxPicksPerType on MaxPicksForType {
  type
  maxPicks
}
    `;
export const EntryRuleFragmentDoc = gql`
    fragment EntryRule on EntryRulesOutput {
  id
  name
  active
  description
  gameMode
  gameType
  minNumberOfPicks
  minNumberOfTeams
  maxNumberOfPicks
  maxNumberOfPicksForType {
    ...MaxPicksPerType
  }
}
    ${MaxPicksPerTypeFragmentDoc}`;
export const GetTradingLimitsAndEntryRulesDocument = gql`
    query GetTradingLimitsAndEntryRules {
  getAllEntryRules {
    ...EntryRule
  }
}
    ${EntryRuleFragmentDoc}`;

export function useGetTradingLimitsAndEntryRulesQuery(options?: Omit<Urql.UseQueryArgs<GetTradingLimitsAndEntryRulesQueryVariables>, 'query'>) {
  return Urql.useQuery<GetTradingLimitsAndEntryRulesQuery, GetTradingLimitsAndEntryRulesQueryVariables>({ query: GetTradingLimitsAndEntryRulesDocument, ...options });
};