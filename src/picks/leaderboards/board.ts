import type { GetPoolsByEntryIdQuery } from "../graphql/documents";

/** A group that an entry plays in, with its ranks. */
export type Board = NonNullable<GetPoolsByEntryIdQuery["getPoolsByEntryId"]>[number];
export type BoardEntry = NonNullable<Board["entries"]>[number];
