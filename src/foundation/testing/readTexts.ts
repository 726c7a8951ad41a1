import { screen } from "@testing-library/react-native";

type Node = (typeof screen)["container"] | string;

const getText = (node: Node): string => (typeof node === "string" ? node : node.children.map(getText).join(""));

/** Returns the text of each `Text` element on the screen, in order and without empty ones. Nested elements count as one text. */
export const readTexts = () =>
  screen.container
    .queryAll(({ type, parent }) => type === "Text" && parent?.type !== "Text")
    .map(getText)
    .filter((text) => text !== "");
