import { useCallback, useEffect, useRef, useState } from "react";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { askedAt } from "../../foundation/graphql/askedAt";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { followNews } from "../../foundation/graphql/queries";
import { useFetchOnReconnect } from "../../foundation/graphql/useFetchOnReconnect";
import { logger } from "../../foundation/logging/logger";
import { useSource } from "../../foundation/source";
import {
  GetPoolsByEntryIdDocument,
  type GetPoolsByEntryIdQuery,
  NotifyOnUpdatedPoolEntryDocument,
  type NotifyOnUpdatedPoolEntrySubscription,
} from "../graphql/documents";
import type { Board } from "../leaderboards/board";

/** The groups that an entry plays in, with their ranks as they stand. None until they have been read. */
export function usePools(entryId: string) {
  const client = useSource(graphqlClient, (current) => current);
  const [pools, setPools] = useState<readonly Board[]>([]);
  const newest = useRef(0);
  const receive = useCallback((news: readonly Board[] | null | undefined) => {
    const asOf = (news && askedAt(news)) ?? performance.now();
    if (!news || asOf < newest.current) return;
    newest.current = asOf;
    setPools(news);
  }, []);

  const read = useCallback(() => {
    const { unsubscribe } = client
      .query<GetPoolsByEntryIdQuery>(GetPoolsByEntryIdDocument, { entryId }, { requestPolicy: "cache-and-network" })
      .subscribe(({ data }) => receive(data?.getPoolsByEntryId));
    return unsubscribe;
  }, [client, entryId, receive]);
  useResumeEffect(read);
  useFetchOnReconnect(read);
  useEffect(
    () =>
      followNews<NotifyOnUpdatedPoolEntrySubscription>(
        client,
        NotifyOnUpdatedPoolEntryDocument,
        { id: entryId },
        (data) => {
          logger.debug("[Leaderboards]", "Received updated pool entry", data);
          receive(data.notifyOnUpdatedPoolEntry);
        },
      ),
    [client, entryId, receive],
  );
  return pools;
}
