/*
 * Shows two number pads, one for money and one for whole numbers. Each hook's result is spread
 * into its pad, and the text above reads the same result, so both follow one value.
 */
import { useState } from "react";
import { NumberPad } from "../inputs/NumberPad";
import { useCurrencyNumberPad, useIntegerNumberPad } from "../inputs/useNumberPad";
import { Box } from "../primitives/Box";
import { Button } from "../primitives/Button";
import { Text } from "../primitives/Text";
import { Example, SideBySide } from "./Example";

export default function NumberPadSection() {
  // `setInputValue` takes a plain string, "1250.50", without the comma of the button's label. The
  // deposit button stays disabled while `number` is 0.
  const amount = useCurrencyNumberPad();
  const days = useIntegerNumberPad(30);
  // Affects the money pad only; the other gets no `isEditing`.
  const [isEditing, setIsEditing] = useState(true);
  return (
    <>
      <Example name="NumberPad: money">
        <Text variant="displaySmall" textAlign="center" testID="amount">{`$${amount.displayValue}`}</Text>
        <SideBySide>
          <Button label="$1,250.50" size="s" onPress={() => amount.setInputValue("1250.50")} />
          <Button label={isEditing ? "Hide keys" : "Show keys"} size="s" onPress={() => setIsEditing(!isEditing)} />
        </SideBySide>
        <Box overflow="hidden">
          <NumberPad
            {...amount}
            isEditing={isEditing}
            toolbar={<Button label={`Deposit $${amount.number}`} hierarchy="primary" disabled={!amount.number} />}
          />
        </Box>
      </Example>
      <Example name="NumberPad: whole numbers, in the layout's flow, with less height">
        <Text textAlign="center" testID="days">{`${days.displayValue} days`}</Text>
        <NumberPad {...days} showDecimal={false} relativePosition reducedHeight />
      </Example>
    </>
  );
}
