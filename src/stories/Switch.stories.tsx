import { useState } from "react";
import { Switch } from "../design/inputs/Switch";
import { Box } from "../design/primitives/Box";
import { designSystem } from "../design/tokens/designSystem";
import type { Decorator, Story, StoryFile } from "./story";

const { brandPrimary, special } = designSystem.colors;
const booleans = [false, true];

const Holder: Decorator = (Story, { args }) => {
  const [isOn, setIsOn] = useState(false);
  return (
    <Box alignItems="center" padding="s16">
      <Story aria-label="Switch" {...args} val={isOn} handleOnPress={setIsOn} />
    </Box>
  );
};

export default {
  title: "Components/Switch/variants",
  component: Switch,
  argTypes: { disabled: { options: booleans }, editable: { options: booleans }, warning: { options: booleans } },
  decorators: [Holder],
} satisfies StoryFile<typeof Switch>;

type SwitchStory = Story<typeof Switch, "val" | "aria-label">;

export const BasicSwitch: SwitchStory = { args: { val: false } };
export const DisabledSwitch: SwitchStory = { args: { disabled: true } };
export const WarningSwitch: SwitchStory = { args: { val: false, warning: true } };
export const CustomActiveTrackColorSwitch: SwitchStory = { args: { val: false, activeTrackColor: brandPrimary } };
export const CustomInactiveTrackColorSwitch: SwitchStory = { args: { val: false, inactiveTrackColor: special } };
