import { createStackNavigator } from "@react-navigation/stack";
import type { PropsWithChildren } from "react";
import { Box } from "../../design/primitives/Box";
import { RestQueryClientProvider } from "../../foundation/rest/RestQueryClientProvider";
import { LocalState } from "./LocalState";

const Stack = createStackNavigator();

/** A screen around the gallery's pieces, for those that read something whenever theirs is returned to. */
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
