import { createStackNavigator } from "@react-navigation/stack";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { changeUser } from "../../session/user/user";
import { frameRoutes } from "../frameRoutes";
import { useLaunchIntercomMessenger } from "../supportMessenger";

function Support() {
  const { launchIntercomMessenger } = useLaunchIntercomMessenger();
  const askAs = (access_token?: string) => () => {
    changeUser({ session: access_token ? { access_token } : null });
    launchIntercomMessenger();
  };
  return (
    <Box flex={1} backgroundColor="gray8">
      <Example name="useLaunchIntercomMessenger: does something only on a phone built for production">
        <Box gap="s8">
          <Button label="Contact us, as a user" onPress={askAs("token")} />
          <Button label="Contact us, as a guest" onPress={askAs()} />
        </Box>
      </Example>
    </Box>
  );
}

const Stack = createStackNavigator();

export default function SupportSection() {
  return (
    <Box height={600}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Support" component={Support} />
        <Stack.Screen name="ModalWebView" component={frameRoutes.ModalWebView.screen} />
      </Stack.Navigator>
    </Box>
  );
}
