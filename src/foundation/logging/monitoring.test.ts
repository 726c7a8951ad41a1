import { recordedCalls } from "../../device/recorder/recorder";
import { enableDataDogNavTracking } from "./monitoring";

test("each opened route is one view, however often its state changes", () => {
  let route = { key: "Lobby-1", name: "Lobby" };
  let change = () => {};
  enableDataDogNavTracking({
    getCurrentRoute: () => route,
    addListener: (_, listener) => {
      change = listener;
    },
  });
  change();
  route = { key: "Entry-2", name: "Entry" };
  change();
  expect(recordedCalls("monitoring").map(({ parameters }) => parameters)).toEqual([
    ["Lobby-1", "Lobby"],
    ["Entry-2", "Entry"],
  ]);
});
