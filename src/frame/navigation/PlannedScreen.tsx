import { useNavigation, useRoute } from "@react-navigation/native";
import { useSyncExternalStore } from "react";
import { Pressable } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { navigationRef } from "./navigationRef";

const followState = (listener: () => void) => navigationRef.addListener("state", listener);

/** Says what will stand here. */
export default function PlannedScreen({ title }: { title: string }) {
  const navigation = useNavigation();
  const { name } = useRoute();
  const canGoBack = useSyncExternalStore(followState, navigation.canGoBack);
  return (
    <Box flex={1} alignItems="center" justifyContent="center" padding="s16" backgroundColor="gray8">
      <Text role="heading" variant="headlineMedium">
        {title}
      </Text>
      <Text variant="bodyMedium" color="gray2">
        {name}
      </Text>
      {canGoBack ? (
        <Pressable role="button" onPress={navigation.goBack}>
          <Text variant="titleMedium">Back</Text>
        </Pressable>
      ) : null}
    </Box>
  );
}
