import { queryOptions } from "@tanstack/react-query";
import type { PropsWithChildren } from "react";
import { AppSheets } from "../../design/sheets/AppSheets";
import { WebsocketProvider } from "../../foundation/realtime/WebsocketProvider";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { WithJurisdiction } from "../../session/gallery/GalleryScreen";
import { eventKeys } from "../sportsbook/eventKeys";
import { getEvents } from "../sportsbook/events";

export const leagues = [
  { name: "NBA", leagueId: "34230" },
  { name: "NFL", leagueId: "34231" },
  { name: "MLB", leagueId: "34232" },
  { name: "NHL", leagueId: "34233" },
];

export const gamesQuery = (leagueId: string) =>
  queryOptions({
    queryKey: eventKeys.byLeague({ leagueId }),
    queryFn: () => getEvents({ leagueId }),
    select: ({ data }) => data,
  });

export const GameProviders = ({ children }: PropsWithChildren) => (
  <WithJurisdiction>
    <RestQueryClientProvider>
      <WebsocketProvider>
        <AppSheets>{children}</AppSheets>
      </WebsocketProvider>
    </RestQueryClientProvider>
  </WithJurisdiction>
);
