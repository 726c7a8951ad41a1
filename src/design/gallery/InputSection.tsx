/*
 * Shows text inputs with and without masks, and two switches that keep their value. Each masked
 * input prints its raw text below, so the effect of its mask can be compared with what the caller
 * receives.
 */
import { useState } from "react";
import { fullSsnMask, northAmericanPhoneMask, obscuredPhoneMask, ssnMask, zipMask } from "../inputs/masks";
import { Switch } from "../inputs/Switch";
import { TextInput } from "../inputs/TextInput";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Example, SideBySide } from "./Example";

/**
 * The texts are what a caller would pass in before anyone types: digits without separators, or
 * nothing.
 */
const masks = [
  { label: "Phone number", mask: northAmericanPhoneMask, text: "" },
  { label: "Obscured number", mask: obscuredPhoneMask, text: "4567" },
  { label: "Last 4 digits of SSN", mask: ssnMask, text: "1234" },
  { label: "Full SSN", mask: fullSsnMask, text: "123456789" },
  { label: "Zip code", mask: zipMask, text: "07030" },
];

/**
 * Each input has its own state, so typing in one leaves the others alone. `maxLength` comes from
 * the mask's length and so follows a change of mask.
 */
function MaskedInput({ label, mask, text }: (typeof masks)[number]) {
  // Both fields start with the same unmasked text. They can differ only after the first
  // `onChangeText`, which delivers the two versions together.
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
      <Text variant="bodySmall" testID={`raw text of ${label}`}>{`Raw text: ${raw}`}</Text>
    </>
  );
}

export default function InputSection() {
  const [name, setName] = useState("Ada");
  return (
    <>
      <Example name="TextInput: without and with masks">
        <Box gap="s12">
          <TextInput label="First name" value={name} onChangeText={setName} autoComplete="given-name" />
          {masks.map((masked) => (
            <MaskedInput key={masked.label} {...masked} />
          ))}
        </Box>
      </Example>
      <Example name="Switch: not editable, and one whose caller keeps the old value">
        <SideBySide>
          <Switch aria-label="Not editable" val editable={false} handleOnPress={() => {}} />
          <Switch aria-label="Refused" val={false} handleOnPress={() => {}} />
        </SideBySide>
      </Example>
    </>
  );
}
