import type { GetPoolsByEntryIdQuery } from "../graphql/documents";

/** A group that an entry plays in, with the ranking. */
export type Leaderboard = NonNullable<GetPoolsByEntryIdQuery["getPoolsByEntryId"]>[number];
export type LeaderboardEntry = NonNullable<Leaderboard["entries"]>[number];
