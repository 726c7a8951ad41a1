import { useNavigation } from "@react-navigation/native";
import { Pressable } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { type PlannedRoute, plannedScreens } from "./plannedScreens";

/** Stands where a screen is still to be built, and says which. */
export const planned = (route: PlannedRoute) =>
  function PlannedScreen() {
    const navigation = useNavigation();
    return (
      <Box flex={1} alignItems="center" justifyContent="center" padding="s16" backgroundColor="gray8">
        <Text variant="headlineMedium">{plannedScreens[route]}</Text>
        <Text variant="bodyMedium" color="gray2">
          {route}
        </Text>
        {navigation.canGoBack() ? (
          <Pressable role="button" onPress={navigation.goBack}>
            <Text variant="titleMedium">Back</Text>
          </Pressable>
        ) : null}
      </Box>
    );
  };
