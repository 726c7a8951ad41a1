import { NavigationContainer } from "@react-navigation/native";
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { Client, cacheExchange, fetchExchange, Provider } from "urql";
import type { Decorator } from "./story";

export const getStyledDecorator =
  (style: StyleProp<ViewStyle>): Decorator =>
  (Story, { args }) => (
    <View style={style}>
      <Story {...args} />
    </View>
  );

/** For components that use navigation. */
export const NavigationDecorator: Decorator = (Story, { args }) => (
  <NavigationContainer>
    <Story {...args} />
  </NavigationContainer>
);

// Stories have their own data, so no request should be sent to this address.
const graphqlClient = new Client({
  url: "https://stories.invalid/graphql",
  exchanges: [cacheExchange, fetchExchange],
  preferGetMethod: false,
});
// All stories share this cache, so a query fetches again whenever it mounts.
const queryClient = new QueryClient({
  defaultOptions: { queries: { staleTime: Number.POSITIVE_INFINITY, refetchOnMount: "always" } },
});

/** For components with Picks API queries. */
export const GraphqlDecorator: Decorator = (Story, { args }) => (
  <Provider value={graphqlClient}>
    <QueryClientProvider client={queryClient}>
      <Story {...args} />
    </QueryClientProvider>
  </Provider>
);
