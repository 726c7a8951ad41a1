import { DarkTheme, NavigationContainer, NavigationIndependentTree } from "@react-navigation/native";
import { CardStyleInterpolators, createStackNavigator, type StackScreenProps } from "@react-navigation/stack";
import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { InertUnlessFocused } from "../../design/screen/InertUnlessFocused";
import { useBackHandler } from "../../design/screen/useBackHandler";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import { designSystem } from "../../design/tokens/designSystem";
import { stackScreenOptions } from "../../frame/navigation/stackOptions";
import { P2pFaqModalContent } from "../slipScreen/P2pFaqModal";
import type { Leaderboard } from "./board";
import { P2pLeaderboard, type P2pLeaderboardProps } from "./P2pLeaderboard";

/** Uses the background colour of sheets. */
const theme = { ...DarkTheme, colors: { ...DarkTheme.colors, background: designSystem.colors.gray6 } };

type Pages = { P2pLeaderboard: undefined; P2pFAQ: undefined };

const Stack = createStackNavigator<Pages>();

function FaqPage({ navigation: { goBack } }: StackScreenProps<Pages, "P2pFAQ">) {
  // Otherwise the back button would close the whole sheet.
  useBackHandler(goBack);
  return <P2pFaqModalContent goBack={goBack} />;
}

/** The leaderboards and the FAQ, in a navigator that is independent of the app's. */
export const P2pLeaderboardModalContent = (props: Omit<P2pLeaderboardProps, "openFaq">) => (
  <NavigationIndependentTree>
    <NavigationContainer documentTitle={{ enabled: false }} theme={theme}>
      <Stack.Navigator
        screenOptions={{
          ...stackScreenOptions,
          cardShadowEnabled: false,
        }}
        screenLayout={({ children }) => <InertUnlessFocused>{children}</InertUnlessFocused>}
      >
        <Stack.Screen name="P2pLeaderboard">
          {({ navigation }) => <P2pLeaderboard {...props} openFaq={() => navigation.navigate("P2pFAQ")} />}
        </Stack.Screen>
        <Stack.Screen
          name="P2pFAQ"
          component={FaqPage}
          options={{ cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS }}
        />
      </Stack.Navigator>
    </NavigationContainer>
  </NavigationIndependentTree>
);

export default function P2pLeaderboardsModal({ modalRef, params: boards }: SheetProps<readonly Leaderboard[]>) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      id="p2p-leaderboards"
      modalRef={modalRef}
      snapPoints={[height * 0.6, height - top]}
      enableDynamicSizing={false}
      hasBottomSheetView={false}
      // Leaves horizontal swipes to the tabs.
      activeOffsetY={[-5, 5]}
    >
      <P2pLeaderboardModalContent boards={boards} dismissModal={() => modalRef.current?.dismiss()} />
    </Modal>
  );
}
