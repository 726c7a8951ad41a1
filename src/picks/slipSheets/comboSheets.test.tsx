import { act, fireEvent, screen } from "@testing-library/react-native";
import { queryClient } from "../../foundation/rest/queryClient";
import { flushPromises, holdRequests } from "../../foundation/testing/heldRequests";
import { renderInApp } from "../../frame/renderInApp";
import { aPick } from "../slip/fixtures";
import { showAcceptEdgeComboPairModal, showRestrictedComboModal } from "./openSheets";

holdRequests();
// The cache's timers would keep the process alive for minutes.
afterAll(() => queryClient.clear());

const pair: [ReturnType<typeof aPick>, ReturnType<typeof aPick>] = [aPick("Held"), aPick("New")];
const removePlayers = jest.fn();
const acceptEdgeCombo = jest.fn();
const asks = {
  restriction: () => showRestrictedComboModal({ errorCode: 250, restrictedCombo: pair, removePlayers, message: "No" }),
  edge: () =>
    showAcceptEdgeComboPairModal({
      edgeCombo: pair,
      displayMode: "action",
      removePlayers,
      acceptEdgeCombo,
    }),
};

test.each<[keyof typeof asks, string, (typeof pair)[number][], boolean]>([
  ["restriction", "Keep J. Held", [pair[1]], false],
  ["restriction", "Replace with J. New", [pair[0]], false],
  ["edge", "Keep J. Held", [pair[1]], false],
  ["edge", "Replace with J. New", [pair[0]], false],
  ["edge", "Add Edge Combo", [], true],
])("the sheet about the %s: %s", async (question, response, removed, isAccepted) => {
  await renderInApp(null);
  await act(async () => {
    asks[question]();
    await flushPromises();
  });
  await fireEvent.press(await screen.findByRole("button", { name: response }));
  expect(removePlayers.mock.calls.flat(2)).toEqual(removed);
  expect(acceptEdgeCombo).toHaveBeenCalledTimes(Number(isAccepted));
  expect(screen.queryByRole("button", { name: response })).toBeNull();
  jest.clearAllMocks();
});
