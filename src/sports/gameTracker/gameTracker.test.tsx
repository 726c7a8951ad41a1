import { fireEvent, render, renderHook, screen, waitFor } from "@testing-library/react-native";
import { FloatingModalContext } from "../../design/overlays/useFloatingModal";
import { read, save } from "../../foundation/storage/storage";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { EventDetails } from "../live/eventDetails";
import { OneTimeTooltipGameTracker } from "./GameTrackerButton";
import { useGameTrackerConfig } from "./useGameTrackerConfig";

const setSettings = (game_tracker_enabled: boolean, ApiKeys?: object) =>
  useJurisdictionStore.setState({
    jurisdictionSettings: {
      productConfig: { settings: { game_tracker_enabled }, keyValuePairs: {} },
      globalSettings: { keyValuePairs: { ApiKeys } },
    } as never,
  });

const buildDetails = (external_id: string, feed = "BETGENIUS", status = "LIVE"): EventDetails => ({
  status,
  suppliers: [
    { feed: "HUDDLE", external_id: "1" },
    { feed, external_id },
  ],
});

async function getConfig(details: EventDetails | undefined, name = "NBA") {
  const { result, unmount } = await renderHook(() => useGameTrackerConfig({ name }, details));
  await unmount();
  return result.current;
}

/** The tracker's supplier covers the NBA, but not the NHL. */
test("the game tracker's URL, for events that have one", async () => {
  setSettings(true, { BET_GENIUS_PRODUCT_NAME: "a&b" });
  expect((await getConfig(buildDetails("12345")))?.url).toMatch(/\?productName=a%26b&fixtureId=12345$/);
  for (const detailsWithoutTracker of [
    undefined,
    {},
    buildDetails("-1"),
    buildDetails(""),
    buildDetails("5", "OTHER"),
  ]) {
    expect(await getConfig(detailsWithoutTracker)).toBeUndefined();
  }
  expect(await getConfig(buildDetails("5"), "NHL")).toBeUndefined();
  setSettings(true);
  expect((await getConfig(buildDetails("5")))?.url).toContain("productName=kivo&");
  expect((await getConfig(buildDetails("5")))?.injectedJavaScript).toBe("");
  expect((await getConfig(buildDetails("5", "BETGENIUS", "finished")))?.injectedJavaScript).toContain("TEAM STATS");
  setSettings(false);
  expect(await getConfig(buildDetails("5"))).toBeUndefined();
});

const openModal = jest.fn();

const renderTracker = (screenName: string) =>
  render(
    <FloatingModalContext value={{ openModal } as never}>
      <OneTimeTooltipGameTracker direction="left" gameTrackerConfig={{ url: "tracker" }} screenName={screenName} />
    </FloatingModalContext>,
  );

const explanation = /event visualizer/;
/** Each screen remembers under its own name that the user has seen the tooltip. */
const screenWithIgnoredTooltip = "ScreenWithIgnoredTooltip";
const screenWithPressedTracker = "ScreenWithPressedTracker";
const waitUntilSeen = (screenName: string) => waitFor(async () => expect(await read(screenName)).toBe(true));

test("the tooltip shows once, also for users who ignore it", async () => {
  const { unmount } = await renderTracker(screenWithIgnoredTooltip);
  await screen.findByText(explanation);
  await unmount();
  await waitUntilSeen(screenWithIgnoredTooltip);
  await renderTracker(screenWithIgnoredTooltip);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(screen.queryByText(explanation)).toBeNull();
});

test("opening the tracker closes the tooltip", async () => {
  await save(screenWithPressedTracker, false); // also means that the user hasn't seen it
  await renderTracker(screenWithPressedTracker);
  await screen.findByText(explanation);
  await fireEvent.press(screen.getByRole("button", { name: "Game tracker" }));
  expect(openModal).toHaveBeenCalledWith({ url: "tracker" });
  await waitFor(() => expect(screen.queryByText(explanation)).toBeNull());
  await waitUntilSeen(screenWithPressedTracker);
});
