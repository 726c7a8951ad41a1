import { useState } from "react";
import { InfoOutlineIcon } from "../icons/InfoOutlineIcon";
import { Picker } from "../inputs/Picker";
import { PickerInput } from "../inputs/PickerInput";
import { TextInput } from "../inputs/TextInput";
import { usePicker } from "../inputs/usePicker";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Example } from "./Example";

const digit = /\d/;
const phoneMask = ["(", /[2-9]/, digit, digit, ")", " ", digit, digit, digit, "-", digit, digit, digit, digit];

const states = [
  { label: "Ohio", value: "OH" },
  { label: "Oregon", value: "OR" },
  { label: "Texas", value: "TX" },
];

export default function InputSection() {
  const [name, setName] = useState("Ada");
  const [phone, setPhone] = useState({ shown: "", raw: "" });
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
          <TextInput
            label="Phone number"
            value={phone.shown}
            mask={phoneMask}
            maxLength={14}
            keyboardType="numeric"
            onChangeText={(shown, raw) => setPhone({ shown, raw })}
          />
          <Text variant="bodySmall" testID="rawPhone">{`Held: ${phone.raw}`}</Text>
        </Box>
      </Example>
      <Example name="TextInput: with an error, with its text, with icons">
        <Box gap="s12">
          <TextInput label="Zip code" value="4321" hasError />
          <TextInput label="E-mail" value="ada@" hasError errorText="Enter a valid e-mail address" />
          <TextInput label="Stake" icon={<InfoOutlineIcon />} />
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
