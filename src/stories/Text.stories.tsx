/*
 * Shows each text variant of the theme in its own style, with its name as the text.
 */
import { ScrollView } from "react-native";
import { Text } from "../design/primitives/Text";
import { common } from "../design/tokens/common";
import { type TextVariant, textVariants } from "../design/tokens/theme";
import { getStyledDecorator } from "./decorators";
import type { StoryMeta } from "./story";

export default {
  title: "Components/Text",
  component: Text,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof Text>;

/**
 * The list is read from the keys of `textVariants`, so a variant added there appears here too.
 */
export const TextTypes = () => (
  <ScrollView>
    {(Object.keys(textVariants) as TextVariant[]).map((variant) => (
      <Text key={variant} variant={variant}>
        {variant}
      </Text>
    ))}
  </ScrollView>
);
