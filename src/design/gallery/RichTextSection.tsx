/*
 * Renders the same rich text twice, with the default styles and with `typeProps` that override
 * them by element type.
 */
import type { RichTextBlock } from "../../foundation/cms/prismicClient";
import { Box } from "../primitives/Box";
import RichText from "../richText/RichText";
import { Example } from "./Example";

const help = "Gambling problem? Call 1-800-426-2537 or visit the help page. You must be 21 or older.";
/**
 * Finds the words instead of counting offsets by hand, so they must occur in `help`, and the first
 * match counts. The phone number starts at 23 and is 14 long, so `end` is 37, the index after its
 * last character.
 */
const span = (type: string, words: string, url?: string) => ({
  type,
  start: help.indexOf(words),
  end: help.indexOf(words) + words.length,
  data: { url },
});

const footer: RichTextBlock[] = [
  { type: "heading1", text: "Play responsibly", spans: [] },
  {
    type: "paragraph",
    text: help,
    spans: [
      span("hyperlink", "1-800-426-2537", "tel:1-800-426-2537"),
      span("hyperlink", "help page", "https://help.example.com"),
      span("strong", "21 or older"),
    ],
  },
  { type: "paragraph", text: "", spans: [] },
  { type: "paragraph", text: "Limits are in your account.", spans: [] },
];

export default function RichTextSection() {
  return (
    <>
      <Example name="Default styles">
        <RichText data={footer} />
      </Example>
      <Example name="typeProps">
        <Box padding="s16" borderRadius="r12" backgroundColor="gray6">
          <RichText
            data={footer}
            typeProps={{ h1: { variant: "titleLarge" }, p: { textAlign: "left" }, br: { value: 4 } }}
          />
        </Box>
      </Example>
    </>
  );
}
