import { CommonActions } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { act } from "@testing-library/react-native";
import { renderInApp } from "../renderInApp";
import { navigationRef } from "./navigationRef";
import { useBetslipNavigation } from "./useBetslipNavigation";

const Stack = createStackNavigator();
type BetslipNavigation = ReturnType<typeof useBetslipNavigation>;
/** The hook's result in the screen that rendered last. */
let betslipNavigation: BetslipNavigation;

function Caller() {
  betslipNavigation = useBetslipNavigation();
  return null;
}
/** A screen that calls the hook from a nested stack, as the app's screens do. */
const NestedStack = () => (
  <Stack.Navigator>
    <Stack.Screen name="Inside" component={Caller} />
  </Stack.Navigator>
);

const slip = "FantasyPickSlip";
const screens = {
  [slip]: NestedStack,
  EntryInputAmount: NestedStack,
  QuickAmountSheetScreen: NestedStack,
  DepositScreen: NestedStack,
};

test.each<
  [
    does: string,
    openScreens: string[],
    navigate: (betslipNavigation: BetslipNavigation) => void,
    remainingScreens: string[],
  ]
>([
  [
    "goes back from a deposit to the slip",
    [slip, "DepositScreen"],
    ({ resetToFantasyPickSlip }) => resetToFantasyPickSlip(),
    [slip],
  ],
  [
    "goes back from a deposit to the first amount screen",
    [slip, "EntryInputAmount", "DepositScreen", "EntryInputAmount"],
    ({ resetToEntryInputAmount }) => resetToEntryInputAmount(),
    [slip, "EntryInputAmount"],
  ],
  [
    "stays if the screen to go back to isn't open",
    [slip, "DepositScreen"],
    ({ resetToQuickAmountSheetScreen }) => resetToQuickAmountSheetScreen(),
    [slip, "DepositScreen"],
  ],
  [
    "opens the slip above a screen",
    ["DepositScreen"],
    ({ navigateToPickslip }) => navigateToPickslip(),
    ["DepositScreen", slip],
  ],
  [
    "replaces a screen with the slip",
    ["DepositScreen"],
    ({ navigateToPickslip }) => navigateToPickslip(/* shouldReplace */ true),
    [slip],
  ],
  [
    "returns to a slip that is already open",
    [slip, "DepositScreen"],
    ({ navigateToPickslip }) => navigateToPickslip(),
    [slip],
  ],
])("the betslip navigation %s", async (_, openScreens, navigate, remainingScreens) => {
  await renderInApp(<NestedStack />, { route: "PickemHome", screens });
  const routes = ["PickemHome", ...openScreens].map((name) => ({ name }));
  await act(async () => navigationRef.dispatch(CommonActions.reset({ index: openScreens.length, routes })));
  await act(async () => navigate(betslipNavigation));
  // React warns about a transition that ends outside `act`.
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)));
  expect(navigationRef.getRootState()?.routes.map(({ name }) => name)).toEqual(["PickemHome", ...remainingScreens]);
});
