import { act, renderHook, waitFor } from "@testing-library/react-native";
import type { SelectionSheetOptions } from "../../design/sheets/SelectionSheet";
import { FantasyGraphqlClientProvider, graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { inApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeUser } from "../../session/user/user";
import { AllLeaguesUpcomingEventsDocument, GetAllLeaguesConfigsDocument } from "../graphql/documents";
import { useLeagueSelector } from "./PickemSportScreen";

jest.mock("./page/LeagueView", () => ({})); // Jest can't load its lists

/** The leagues with games. Undefined without a connection. */
let leagues: string[] | undefined;
let requestCount = 0;

globalThis.fetch = async (_, request) => {
  requestCount++;
  if (!leagues) throw new Error("no connection");
  const jurisdictions = [{ symbol: "CO" }];
  const data = `${request?.body}`.includes("getAllLeaguesConfigs")
    ? { getLeagueConfigs: leagues.map((league) => ({ league, label: league, enabled: true, jurisdictions })) }
    : { getUpcomingEventsV2: leagues.map((league) => ({ id: league, league })) };
  return Response.json({ data });
};

const refetchLeagues = () =>
  act(async () => {
    for (const document of [AllLeaguesUpcomingEventsDocument, GetAllLeaguesConfigsDocument])
      await graphqlClient.getState().query(document, {}, { requestPolicy: "network-only" }).toPromise();
  });

test("a league that had no games when the leagues were cached is found, or can be selected later", async () => {
  changeUser({ guest: true });
  useJurisdictionStore.setState({ jurisdiction: "CO" });
  let sheet: SelectionSheetOptions | undefined;
  const showSelectionSheet = (options: unknown) => {
    sheet = options as SelectionSheetOptions;
  };
  const InApp = inApp({ route: "PickemSportScreen", alerts: { showSelectionSheet } });
  const openNhl = () =>
    renderHook(() => useLeagueSelector("NHL"), {
      wrapper: ({ children }) => (
        <FantasyGraphqlClientProvider>
          <InApp>{children}</InApp>
        </FantasyGraphqlClientProvider>
      ),
    });

  leagues = ["MLB", "NBA"];
  await refetchLeagues();
  leagues = undefined;
  const { result, unmount } = await openNhl();
  await waitFor(() => expect(result.current.query.error).toBeTruthy());
  expect(result.current.selectedLeague).toBeUndefined();
  leagues = ["MLB", "NBA", "NHL"];
  await act(async () => result.current.query.refetch());
  await waitFor(() => expect(result.current.selectedLeague?.id).toBe("NHL"));
  await unmount();

  leagues = ["MLB", "NBA"];
  await refetchLeagues();
  requestCount = 0;
  const { result: page } = await openNhl();
  await waitFor(() => expect(page.current.selectedLeague?.id).toBe("MLB"));
  expect(requestCount).toBe(2);
  leagues = ["MLB", "NBA", "NHL"];
  await refetchLeagues();
  expect(page.current.selectedLeague?.id).toBe("MLB");
  page.current.showLeagueSelector();
  await act(async () => sheet?.items.filter(({ id }) => id === "NHL").forEach(sheet.onItemSelected));
  expect(page.current.selectedLeague?.id).toBe("NHL");
});
