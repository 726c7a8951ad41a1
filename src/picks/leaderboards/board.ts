import type { GetPoolsByEntryIdQuery } from "../graphql/documents";

/** A group that an entry plays in, with the ranking. */
export type Board = NonNullable<GetPoolsByEntryIdQuery["getPoolsByEntryId"]>[number];
export type BoardEntry = NonNullable<Board["entries"]>[number];
