/*
 * Shows the switch in its plain, disabled, warning and recoloured variants. A shared decorator
 * holds the on/off state, so each story only names the args in which it differs.
 */
import { useState } from "react";
import { Switch } from "../design/inputs/Switch";
import { Box } from "../design/primitives/Box";
import { designSystem } from "../design/tokens/designSystem";
import type { Decorator, Story, StoryMeta } from "./story";

const { brandPrimary, special } = designSystem.colors;
const booleans = [false, true];

/**
 * The order of the props matters. `aria-label` precedes the spread, so args may replace it, while
 * `val` and `handleOnPress` follow it and always come from this state, which starts as off.
 */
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
} satisfies StoryMeta<typeof Switch>;

type SwitchStory = Story<typeof Switch, "val" | "aria-label">;

export const BasicSwitch: SwitchStory = {};
export const DisabledSwitch: SwitchStory = { args: { disabled: true } };
export const WarningSwitch: SwitchStory = { args: { warning: true } };
export const CustomActiveTrackColorSwitch: SwitchStory = { args: { activeTrackColor: brandPrimary } };
export const CustomInactiveTrackColorSwitch: SwitchStory = { args: { inactiveTrackColor: special } };
