/*
 * Puts the arrow button's variants on one page, with their names as headers. The variants come
 * from the neighbouring stories module, so they're defined in one place.
 */
import { View } from "react-native";
import { ArrowButton } from "../../design/primitives/ArrowButton";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./ArrowButton.stories";

export default { title: "Components/ArrowButton" } satisfies StoryMeta;

const cellStyle = { height: 100, padding: 0 };
const getHeader = ({ name }: { name: string }) => (
  <Box backgroundColor="gray7" top={40}>
    <Text textAlign="center">{name}</Text>
  </Box>
);
/**
 * `variants` is the whole module namespace, which holds its default export as well as the named
 * stories.
 */
const { storiesComponent } = generateAllStories(variants, ArrowButton, cellStyle, getHeader);

export const AllArrowButtons = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
