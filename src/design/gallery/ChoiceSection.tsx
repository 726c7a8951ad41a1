/*
 * Shows the controls for picking a value, in their usual and special states. Those with state here
 * are controlled: the value goes in as a prop and comes back through a callback. The others get
 * fixed props, so they stand for one state.
 */
import { useState } from "react";
import { InfoFilledIcon } from "../icons/InfoFilledIcon";
import { Checkbox } from "../inputs/Checkbox";
import { ChipButton } from "../inputs/ChipButton";
import { Dial } from "../inputs/Dial";
import { RadioItem } from "../inputs/RadioItem";
import { Switch } from "../inputs/Switch";
import { Text } from "../primitives/Text";
import { designSystem } from "../tokens/designSystem";
import { Example, Side } from "./Example";

/**
 * The titles run from "+0.5" at index 0 to "+11.5" at index 11.
 */
const lines = Array.from({ length: 12 }, (_, index) => ({ title: `+${index + 0.5}` }));
/**
 * Handler for switches whose `val` is fixed. Since no state changes, the owner keeps passing the
 * old value after a press.
 */
const nothing = () => {};

export default function ChoiceSection() {
  const [isKept, setIsKept] = useState(false);
  // Shared by "Combine" and "Warning", so a press on one moves both.
  const [isOn, setIsOn] = useState(true);
  // An index into `lines`, not the line itself: 5 shows as "Line +5.5". It must stay between 0 and
  // 11, because the text reads `title` from the entry without a check.
  const [line, setLine] = useState(5);
  return (
    <>
      <Example name="Checkbox">
        <Side>
          <Checkbox aria-label="Keep selections" value={isKept} setValue={() => setIsKept(!isKept)} />
          <Checkbox value />
        </Side>
      </Example>
      <Example name="Switch: usual, warning, not editable, disabled, refused by its owner">
        <Side>
          <Switch aria-label="Combine" val={isOn} handleOnPress={setIsOn} />
          <Switch aria-label="Warning" val={isOn} handleOnPress={setIsOn} warning />
          <Switch aria-label="Not editable" val editable={false} handleOnPress={nothing} />
          <Switch aria-label="Disabled" val disabled warning handleOnPress={nothing} />
          <Switch aria-label="Refused" val={false} handleOnPress={nothing} />
        </Side>
      </Example>
      <Example name="RadioItem">
        <Side>
          <RadioItem />
          <RadioItem selected />
          <RadioItem selected color={designSystem.colors.magenta} />
        </Side>
      </Example>
      <Example name="ChipButton">
        <Side>
          <ChipButton label="Points" />
          <ChipButton label="Rebounds" active />
          <ChipButton label="All types" isDropdown />
          <ChipButton label="Assists" isDropdown iconLeft={<InfoFilledIcon width={14} height={14} />} />
        </Side>
      </Example>
      <Example name="Dial">
        <Dial aria-label="Line" values={lines} selectedTab={line} onChangeLine={setLine} />
        <Text testID="line">{`Line ${lines[line].title}`}</Text>
      </Example>
    </>
  );
}
