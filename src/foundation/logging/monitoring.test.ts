import { forgetRecordedCalls, recordedCalls } from "../../device/recorder/recorder";
import { enableDataDogNavTracking, trackRUMAction } from "./monitoring";

beforeEach(forgetRecordedCalls);

test("each opened route is one view, however often its state changes", () => {
  let route = { key: "Lobby-1", name: "Lobby" };
  let notify = () => {};
  enableDataDogNavTracking({
    getCurrentRoute: () => route,
    addListener: (_, listener) => {
      notify = listener;
    },
  });
  notify();
  route = { key: "Entry-2", name: "Entry" };
  notify();
  expect(recordedCalls("monitoring").map(({ parameters }) => parameters)).toEqual([
    ["Lobby-1", "Lobby"],
    ["Entry-2", "Entry"],
  ]);
});

test("a reported action contains no secrets", () => {
  trackRUMAction("share-entry", { entryId: "E1", geo_token: "opaque" });
  expect(recordedCalls("monitoring")[0]?.parameters).toEqual([
    "share-entry",
    { entryId: "E1", geo_token: "[removed]" },
  ]);
});
