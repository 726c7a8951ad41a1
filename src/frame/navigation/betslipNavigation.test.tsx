import { CommonActions } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { act } from "@testing-library/react-native";
import { renderInApp } from "../renderInApp";
import { navigationRef } from "./navigationRef";
import { useBetslipNavigation } from "./useBetslipNavigation";

const Inner = createStackNavigator();
type Ways = ReturnType<typeof useBetslipNavigation>;
let ways: Ways;

function Caller() {
  ways = useBetslipNavigation();
  return null;
}
const Flow = () => (
  <Inner.Navigator>
    <Inner.Screen name="Inside" component={Caller} />
  </Inner.Navigator>
);

const slip = "FantasyPickSlip";
const screens = { [slip]: Flow, EntryInputAmount: Flow, QuickAmountSheetScreen: Flow, DepositScreen: Flow };

test.each<[string, string[], (ways: Ways) => void, string[]]>([
  ["a deposit leads back to the slip", [slip, "DepositScreen"], (to) => to.resetToFantasyPickSlip(), [slip]],
  [
    "or to the first amount",
    [slip, "EntryInputAmount", "DepositScreen", "EntryInputAmount"],
    (to) => to.resetToEntryInputAmount(),
    [slip, "EntryInputAmount"],
  ],
  ["but nowhere else", [slip, "DepositScreen"], (to) => to.resetToQuickAmountSheetScreen(), [slip, "DepositScreen"]],
  ["the slip opens above a screen", ["DepositScreen"], (to) => to.navigateToPickslip(), ["DepositScreen", slip]],
  ["or in its place", ["DepositScreen"], (to) => to.navigateToPickslip(true), [slip]],
  ["and never twice", [slip, "DepositScreen"], (to) => to.navigateToPickslip(false, true), [slip]],
])("%s", async (_, open, go, left) => {
  await renderInApp(<Flow />, { route: "PickemHome", screens });
  const routes = ["PickemHome", ...open].map((name) => ({ name }));
  await act(async () => navigationRef.dispatch(CommonActions.reset({ index: open.length, routes })));
  await act(async () => go(ways));
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)));
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(["PickemHome", ...left]);
});
