import { createStackNavigator } from "@react-navigation/stack";
import { type PropsWithChildren, useEffect } from "react";
import { Box } from "../../design/primitives/Box";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { useJurisdictionStore } from "../state/jurisdictionStore";

/**
 * Sets New Jersey, where everything is available, unless the app has a state already. The children wait for it, because a
 * change of state refetches everything.
 */
export function LocalState({ children }: PropsWithChildren) {
  const isSomewhere = useJurisdictionStore(({ jurisdiction }) => !!jurisdiction);
  useEffect(() => {
    const { jurisdiction, actions } = useJurisdictionStore.getState();
    if (!jurisdiction) void actions.setJurisdictionAndUpdateSettings("NJ", "manual");
  }, []);
  return isSomewhere ? children : null;
}

const Stack = createStackNavigator();

/** A screen for components that refetch when their screen regains focus. */
export const LocalScreen = ({ height = 1000, children }: PropsWithChildren<{ height?: number }>) => (
  <LocalState>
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
  </LocalState>
);
