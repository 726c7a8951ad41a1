import { useState } from "react";
import { fullSsnMask, northAmericanPhoneMask, obscuredPhoneMask, ssnMask, zipMask } from "../inputs/masks";
import { Picker } from "../inputs/Picker";
import { PickerInput } from "../inputs/PickerInput";
import { TextInput } from "../inputs/TextInput";
import { usePicker } from "../inputs/usePicker";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Example } from "./Example";

const masks = [
  { label: "Phone number", mask: northAmericanPhoneMask, text: "" },
  { label: "Obscured number", mask: obscuredPhoneMask, text: "4567" },
  { label: "Last 4 digits of SSN", mask: ssnMask, text: "1234" },
  { label: "Full SSN", mask: fullSsnMask, text: "123456789" },
  { label: "Zip code", mask: zipMask, text: "07030" },
];

const states = [
  { label: "Ohio", value: "OH" },
  { label: "Oregon", value: "OR" },
  { label: "Texas", value: "TX" },
];

function MaskedInput({ label, mask, text }: (typeof masks)[number]) {
  const [{ shown, raw }, setText] = useState({ shown: text, raw: text });
  return (
    <>
      <TextInput
        label={label}
        value={shown}
        mask={mask}
        maxLength={mask.length}
        keyboardType="numeric"
        onChangeText={(shown, raw) => setText({ shown, raw })}
      />
      <Text variant="bodySmall" testID={`held: ${label}`}>{`Held: ${raw}`}</Text>
    </>
  );
}

export default function InputSection() {
  const [name, setName] = useState("Ada");
  const [values, setValues] = useState<{ state?: string }>({});
  const [setFieldValue] = useState(
    () => (field: "state", value: string) => setValues((held) => ({ ...held, [field]: value })),
  );
  const { showPicker, setShowPicker } = usePicker(values, setFieldValue, "state", states);
  return (
    <>
      <Example name="TextInput: held, masked">
        <Box gap="s12">
          <TextInput label="First name" value={name} onChangeText={setName} autoComplete="given-name" />
          {masks.map((masked) => (
            <MaskedInput key={masked.label} {...masked} />
          ))}
        </Box>
      </Example>
      <Example name="PickerInput, Picker">
        <PickerInput
          label="State"
          value={states.find(({ value }) => value === values.state)?.label ?? ""}
          setShowPicker={setShowPicker}
          testID="state"
        />
        {showPicker ? (
          <Picker
            items={states}
            pickedValue={values.state ?? ""}
            handleValueChange={(value) => setFieldValue("state", value)}
            closePicker={() => setShowPicker(false)}
          />
        ) : null}
      </Example>
    </>
  );
}
