import { act, renderHook } from "@testing-library/react-native";
import { anEntry, aPick, aPlayer, aProjection, aSharedEntry } from "../../../local-backend/world/picks/records.ts";
import { controls } from "../../device/simulatedPhone/controls";
import { URLS } from "../../foundation/config/urls";
import type { EventStatus } from "../../foundation/graphql/enumerations";
import { flushPromises, holdRequests } from "../../foundation/testing/heldRequests";
import { useLinkingStore } from "../../frame/links/linkingStore";
import { inApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { changeUser } from "../../session/user/user";
import { describeLinkPreview } from "./createFantasyShareLink";
import { useFantasyEntryImport } from "./useFantasyEntryImport";

const { pendingRequests, nextRequest } = holdRequests();

const alerts = { showInfoSheet: jest.fn(), showToast: jest.fn() };

const setSharing = (isOn: boolean) =>
  useJurisdictionStore.setState({
    jurisdiction: "NJ",
    jurisdictionSettings: { productConfig: { settings: { enable_share_and_reuse_lineups: isOn } } } as never,
  });

/** Opens a link as the app does: the navigation stores it as pending once open sheets have closed. */
async function openLink(link: string) {
  await act(async () => controls.openLink(link));
  await act(async () => useLinkingStore.getState().setPendingLink(link));
}

async function importLink(link: string) {
  const { result } = await renderHook(useFantasyEntryImport, { wrapper: inApp({ alerts }) });
  await openLink(link);
  return result;
}

beforeEach(() => {
  jest.clearAllMocks();
  changeUser({ session: { access_token: "token", expires_at: Date.now() + 60_000 } });
  setSharing(true);
});

const entryOf = (status: "PENDING" | "SETTLED", ...eventStatuses: EventStatus[]) =>
  anEntry({ status, picks: eventStatuses.map((eventStatus) => aPick({ eventStatus })) });

test.each<[name: string, entry: ReturnType<typeof anEntry> | null, isOffered: boolean]>([
  ["one event of a pending entry is still to come", entryOf("PENDING", "FINAL", "SCHEDULED"), true],
  ["all its events are over", entryOf("PENDING", "FINAL"), false],
  ["it is settled, though an event goes on", entryOf("SETTLED", "IN_PROGRESS"), false],
  ["the service doesn't know it", null, false],
])("a shared entry is offered only while it can be played: %s", async (_, entry, isOffered) => {
  const result = await importLink("kivopickem://entry/a%20b?utm_source=friend");
  // The id is encoded as it stands in the link, so "%20" becomes "%2520".
  await act(async () => (await nextRequest("/api/link/a%2520b")).respond({ payload: { entryId: "S1" } }));
  const request = await nextRequest("graphql");
  expect(request.body).toMatchObject({ variables: { id: "S1" } });
  await act(async () => request.respond({ data: { getSharedEntry: entry && aSharedEntry({ entry }) } }));
  expect(result.current.sharedEntry?.linkId).toBe(isOffered ? "a%20b" : undefined);
  expect(alerts.showInfoSheet).toHaveBeenCalledTimes(isOffered ? 0 : 1);
});

test("a slow response about an earlier link doesn't replace the lineup of a later one", async () => {
  const result = await importLink("kivopickem://entry/first");
  await openLink("kivopickem://entry/second");
  const [first, second] = [await nextRequest("/api/link/first"), await nextRequest("/api/link/second")];
  const respond = async (request: typeof first, entry: ReturnType<typeof anEntry>) => {
    await act(async () => request.respond({ payload: { entryId: "S1" } }));
    const details = await nextRequest("graphql");
    await act(async () => details.respond({ data: { getSharedEntry: aSharedEntry({ entry }) } }));
  };
  await respond(second, entryOf("PENDING", "SCHEDULED"));
  await respond(first, entryOf("SETTLED", "FINAL"));
  expect(result.current.sharedEntry?.linkId).toBe("second");
  expect(alerts.showInfoSheet).not.toHaveBeenCalled();
});

test.each<[link: string, isSharingOn: boolean, toasts: number]>([
  [`${URLS.APP_LINKS_URL}/e/`, true, 1],
  ["kivopickem://entry/..", true, 1],
  ["kivopickem://entry/abc", false, 0],
  ["https://elsewhere.example/e/abc", true, 0],
])("no request is sent for %s", async (link, isSharingOn, toasts) => {
  setSharing(isSharingOn);
  await importLink(link);
  await flushPromises();
  expect([pendingRequests.length, alerts.showToast.mock.calls.length]).toEqual([0, toasts]);
});

test("a link's preview names the first four picks", () => {
  const picks = ["A", "B", "C", "D", "E"].map((lastName) =>
    aPick({ player: aPlayer({ lastName }), outcome: lastName === "B" ? "LESS" : "MORE" }),
  );
  picks[2].projection = aProjection({ type: "SPECIAL", nonRegularValue: 15.5 });
  const entry = anEntry({ initialMultiplier: 6, picks });
  expect(describeLinkPreview(entry)).toEqual({
    title: "5 picks for 6x",
    desc: "• Jo A ↑ 20.5 Points\n• Jo B ↓ 20.5 Points\n• Jo C ↑ 15.5 Points\n• Jo D ↑ 20.5 Points",
  });
});
