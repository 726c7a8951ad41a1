import { render, screen } from "@testing-library/react-native";
import type { ReactElement } from "react";
import { Dimensions } from "react-native";
import { KivoThemeProvider } from "../tokens/KivoThemeProvider";
import { Box, Row } from "./Box";
import { Text } from "./Text";

// The linter requires a key for each element in an array.
test.each<[name: string, element: ReactElement, style: object]>([
  [
    "names of the theme",
    <Box padding="s16" backgroundColor="gray6" key="" />,
    { padding: 16, backgroundColor: "#202126" },
  ],
  [
    "`style` overrides names",
    <Row padding="s16" style={{ padding: 1 }} key="" />,
    { padding: 1, flexDirection: "row" },
  ],
  [
    "other props override the variant",
    <Text fontWeight="700" variant="bodySmall" key="" />,
    { fontSize: 13, fontWeight: "700" },
  ],
  ["a value for each breakpoint", <Box padding={{ phone: "s4", tablet: "s8" }} key="" />, { padding: 8 }],
])("theme-bound props: %s", async (_, element, style) => {
  Dimensions.set({ window: { ...Dimensions.get("window"), width: 800 } });
  await render(element, { wrapper: KivoThemeProvider });
  expect(screen.root).toHaveStyle(style);
});
