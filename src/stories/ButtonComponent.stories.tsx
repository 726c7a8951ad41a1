/*
 * Shows the button in fixed looks and, below them, in copies that follow the arguments chosen in
 * the catalogue. The default export lists the choices for each argument, and the story's render
 * function passes the chosen ones on. Presses do nothing here, because every button gets the same
 * empty callback.
 */
import { Box, SizedBox } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { common } from "../design/tokens/common";
import { getStyledDecorator } from "./decorators";
import type { Story, StoryMeta } from "./story";

const booleans = [false, true];

export default {
  title: "Components/Button",
  component: Button,
  decorators: [getStyledDecorator(common.padding)],
  argTypes: {
    hierarchy: { options: ["primary", "secondary", "tertiary"] },
    variant: { options: ["emphasis", "light", "danger", "alert"] },
    shape: { options: ["rect", "pill", "square", "circle"] },
    size: { options: ["xs", "s", "m", "l"] },
    active: { options: booleans },
    loading: { options: booleans },
    disabled: { options: booleans },
    dropShadow: { options: booleans },
  },
} satisfies StoryMeta<typeof Button>;

const doNothing = () => {};

/**
 * The first five buttons ignore `args` and stay the same whatever is chosen. Only the mapped ones
 * spread it, and their `label` and `onPress` come after the spread, so they win over arguments of
 * the same names.
 */
export const ButtonsNewVariants: Story<typeof Button, "label"> = {
  render: (args) => (
    <Box gap="s24">
      <Button label="Primary Rect" hierarchy="primary" onPress={doNothing} />
      <Button label="Secondary Rect" hierarchy="secondary" onPress={doNothing} />
      <Button label="Tertiary Rect" hierarchy="tertiary" onPress={doNothing} />
      <Button label="Disabled" disabled onPress={doNothing} />
      <Button label="Active" active onPress={doNothing} />
      <Box>
        <Text>Play with the addons to change these buttons</Text>
        <SizedBox value={12} />
        {["011", "01"].map((label) => (
          <Box key={label} marginBottom="s24">
            <Button {...args} label={label} onPress={doNothing} />
          </Box>
        ))}
      </Box>
    </Box>
  ),
};
