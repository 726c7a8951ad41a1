import { useState } from "react";
import { TextInput, type TextInputProps } from "../../design/inputs/TextInput";
import { designSystem } from "../../design/tokens/designSystem";

const { gray1, gray2 } = designSystem.colors;

/** A field for dollars. A "$" that stands alone is as pale as a hint, until the field has the focus. */
export function CurrencyInput({ onFocus, onBlur, textInputStyle, ...input }: TextInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  const color = input.value !== "$" || isFocused ? gray1 : gray2;
  return (
    <TextInput
      {...input}
      textInputStyle={[{ color }, textInputStyle]}
      onFocus={(event) => {
        setIsFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setIsFocused(false);
        onBlur?.(event);
      }}
    />
  );
}
