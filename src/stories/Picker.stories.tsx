/*
 * Plays through picking a state: the input opens the picker in the screen's footer, and the picker
 * writes the chosen code back. The code is held outside the picker, so it outlives closing, which
 * unmounts the picker.
 */
import { useState } from "react";
import { Picker } from "../design/inputs/Picker";
import { PickerInput } from "../design/inputs/PickerInput";
import { ScrollableScreen } from "../design/screen/ScrollableScreen";
import { getStateLabel, STATES } from "../session/state/states";
import { NavigationDecorator } from "./decorators";
import type { StoryMeta } from "./story";

export default {
  title: "Components/Picker",
  decorators: [NavigationDecorator],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta;

export function FullPickerExample() {
  const [isOpen, setIsOpen] = useState(false);
  // The code is what's stored, and the input shows the label that `getStateLabel` finds for it in
  // `STATES`.
  const [code, setCode] = useState("CA");
  return (
    <ScrollableScreen
      screenNavBarProps={{ title: "Full Picker Example" }}
      footer={
        isOpen ? (
          <Picker
            label="State"
            items={STATES}
            pickedValue={code}
            onValueSelected={setCode}
            handleValueChange={setCode}
            closePicker={() => setIsOpen(false)}
          />
        ) : null
      }
    >
      <PickerInput label="State" value={getStateLabel(code, STATES)} setShowPicker={setIsOpen} />
    </ScrollableScreen>
  );
}
