import { createStackNavigator } from "@react-navigation/stack";
import { type PropsWithChildren, useEffect } from "react";
import { Box } from "../../design/primitives/Box";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/** Sets New Jersey, where everything is available, unless the app has a state already. */
export function WithJurisdiction({ children }: PropsWithChildren) {
  const hasJurisdiction = useJurisdictionStore(({ jurisdiction }) => !!jurisdiction);
  useEffect(() => {
    const { jurisdiction, actions } = useJurisdictionStore.getState();
    if (!jurisdiction) void actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  }, []);
  return hasJurisdiction ? children : null;
}

const Stack = createStackNavigator();

/** A screen of the component gallery, for components that refetch when their screen regains focus. */
export const GalleryScreen = ({ height = 1000, children }: PropsWithChildren<{ height?: number }>) => (
  <WithJurisdiction>
    <Box height={height}>
      <RestQueryClientProvider>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Pieces">
            {() => (
              <Box flex={1} backgroundColor="gray8">
                {children}
              </Box>
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </RestQueryClientProvider>
    </Box>
  </WithJurisdiction>
);
