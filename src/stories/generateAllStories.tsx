import type { ComponentType, PropsWithChildren, ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { Box } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { common } from "../design/tokens/common";

type StoryDetail = { name: string; story: { args?: object } };

export const defaultGetHeader = ({ name }: StoryDetail): ReactNode => (
  <Box backgroundColor="gray7">
    <Text textAlign="center">{name}</Text>
  </Box>
);

/**
 * Draws `Component` with the arguments of each story of a module, but without the story's decorators and `render`. Ignores exports
 * that begin with an underscore.
 */
export function generateAllStories(
  module: object,
  // biome-ignore lint/suspicious/noExplicitAny: the stories' own types have checked its properties
  Component: ComponentType<any>,
  cellStyle?: StyleProp<ViewStyle>,
  getHeader = defaultGetHeader,
  Wrapper?: ComponentType<PropsWithChildren>,
) {
  const storiesDetails: StoryDetail[] = Object.entries(module)
    .filter(([name]) => !/^(default|_)/.test(name))
    .map(([name, story]) => ({ name, story }))
    .sort((one, other) => (one.name < other.name ? -1 : 1));
  const storiesComponent = storiesDetails.map((detail) => {
    const drawn = <Component {...detail.story.args} />;
    return (
      <View key={detail.name} style={[common.padding, cellStyle]}>
        {getHeader(detail)}
        {Wrapper ? <Wrapper>{drawn}</Wrapper> : drawn}
      </View>
    );
  });
  return { storiesDetails, storiesComponent };
}
