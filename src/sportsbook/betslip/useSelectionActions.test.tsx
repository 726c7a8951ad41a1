import { act, fireEvent, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { navigate } from "../../frame/navigation/navigationRef";
import { renderInApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useSbkBetSlipStore } from "./betSlipStore";
import { aSelection, aSlip } from "./fixtures";
import { useSelectionActions } from "./useSelectionActions";

const { option, market, event } = aSelection({ id: "2" });

function OddsButton() {
  const { addSelection, removeSelection, isSelected: useIsSelected } = useSelectionActions();
  const isOnSlip = useIsSelected(option.id);
  return (
    <Text onPress={() => (isOnSlip ? removeSelection(option.id) : addSelection(option, market, event))}>
      {isOnSlip ? "On the slip" : "2.00"}
    </Text>
  );
}

async function pressOdds(samples: Parameters<typeof aSlip>[0]) {
  useSbkBetSlipStore.setState(aSlip(samples));
  await renderInApp(<OddsButton />, { route: "SBKHome", otherRoutes: ["DepositScreen"] });
  await fireEvent.press(screen.getByText("2.00"));
  await act(() => jest.advanceTimersByTimeAsync(200));
}

beforeEach(() => {
  jest.useFakeTimers();
  const products = [{ uid: "betting", settings: { sgp_enabled: true } }];
  useJurisdictionStore.setState({ jurisdictionSettings: { products } as never });
  const rejection = { message: "", error_codes: ["conflicting_selections"] };
  globalThis.fetch = jest.fn(async () => Response.json(rejection, { status: 422 })) as never;
});
afterEach(() => jest.useRealTimers());

test.each([
  ["Add Selection", "On the slip", false],
  ["Don't Add", "2.00", undefined],
])('the user can choose "%s" if selections can\'t be combined', async (choice, button, isComboEnabled) => {
  await pressOdds([{ id: "1" }]);
  await fireEvent.press(screen.getByText(choice));
  expect(screen.getByText(button)).toBeOnTheScreen();
  expect(useSbkBetSlipStore.getState().selections).toMatchObject({ 1: { isComboEnabled: true } });
  expect(useSbkBetSlipStore.getState().selections[2]?.isComboEnabled).toBe(isComboEnabled);
});

test("a user who has opened a deposit in the meantime isn't asked about the combination", async () => {
  const { fetch } = globalThis;
  globalThis.fetch = (...request) => {
    navigate("DepositScreen", { selectedAmount: "" });
    return fetch(...request);
  };
  await pressOdds([{ id: "1" }]);
  expect(screen.queryByText("Add Selection")).toBeNull();
});

test("a message says that the slip is full", async () => {
  await pressOdds(Array.from({ length: 20 }, (_, index) => ({ id: `${index + 10}`, eventId: `${index}` })));
  expect(screen.getByText("Your bet slip is maxed out")).toBeOnTheScreen();
  expect(screen.getByText("2.00")).toBeOnTheScreen();
});
