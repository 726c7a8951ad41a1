import { useEffect, useState } from "react";
import { AnimatedNumber } from "../primitives/AnimatedNumber";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { TextAnchor } from "../primitives/TextAnchor";
import { type TextVariant, textVariants } from "../tokens/theme";
import { Example } from "./Example";

const VALUES = [9.5, 10.25, 12, 1.5];

function RollingNumbers() {
  const [turn, setTurn] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setTurn((last) => last + 1), 1500);
    return () => clearInterval(timer);
  }, []);
  const value = VALUES[turn % VALUES.length];
  return (
    <Box flexDirection="row" gap="s24" alignItems="flex-start">
      <AnimatedNumber value={value} />
      <AnimatedNumber value={value} variant="headlineLarge" appendText="x" color="purple2" />
      <AnimatedNumber value={value} decimals={0} alignText="flex-start" displayFormat={(number) => `$${number}`} />
    </Box>
  );
}

export default function TextSection() {
  return (
    <>
      <Example name="AnimatedNumber: a new value every 1.5 s">
        <RollingNumbers />
      </Example>
      {(Object.keys(textVariants) as TextVariant[]).map((variant) => (
        <Example key={variant} name={variant}>
          <Text variant={variant}>More 24.5</Text>
        </Example>
      ))}
      <Example name="TextAnchor">
        <TextAnchor>Terms and conditions</TextAnchor>
      </Example>
    </>
  );
}
