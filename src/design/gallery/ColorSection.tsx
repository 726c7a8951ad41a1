/*
 * Draws a swatch for each key of `designSystem.colors`, with its name and value below, so a new
 * color appears without a change here.
 */
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { type ColorName, designSystem } from "../tokens/designSystem";
import { SideBySide } from "./Example";

/**
 * The cast is needed because `Object.keys` returns plain strings.
 */
export default function ColorSection() {
  return (
    <SideBySide>
      {(Object.keys(designSystem.colors) as ColorName[]).map((color) => (
        <Box key={color} width={104}>
          <Box height={40} borderRadius="r8" borderWidth={1} borderColor="gray5" backgroundColor={color} />
          <Text variant="labelSmall">{color}</Text>
          <Text variant="labelSmall" color="gray2">
            {designSystem.colors[color]}
          </Text>
        </Box>
      ))}
    </SideBySide>
  );
}
