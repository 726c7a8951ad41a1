import { useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { Text, TextPart } from "../primitives/Text";
import { MeasuredText } from "./lines/MeasuredText";

/** How many characters are cut off at the end of the last line, to make room for "... See more". */
const LINK_LENGTH = 20;

type Props = { text: string; linesToTruncate: number };

/** Cuts a long text to a few lines until the user asks for all of it. */
export function ExpandableText({ text, linesToTruncate }: Props) {
  const { t } = useTranslation("common");
  /** Set once a text was too long. */
  const [truncated, setTruncated] = useState<{ text: string; start: string; isOpen: boolean }>();

  // Measures the text's lines. A text that fits stays like this. A recycling list may reuse this component for another text, which has
  // to be measured again.
  if (truncated?.text !== text) {
    const truncate = (lines: string[]) => {
      if (lines.length <= linesToTruncate) return;
      const start = lines.slice(0, linesToTruncate).join("");
      setTruncated({ text, start: start.slice(0, -LINK_LENGTH) || start, isOpen: false });
    };
    // One line more than allowed is enough to notice that the text is too long.
    const measuredLines = linesToTruncate + 1;
    return (
      <MeasuredText key={text} variant="bodySmall" color="gray2" numberOfLines={measuredLines} onLines={truncate}>
        {text}
      </MeasuredText>
    );
  }
  const { start, isOpen } = truncated;
  return (
    <Text variant="bodySmall" color="gray2">
      <TextPart>{isOpen ? `${text} ` : `${start}... `}</TextPart>
      <Text variant="titleSmall" role="button" onPress={() => setTruncated({ ...truncated, isOpen: !isOpen })}>
        {isOpen ? t("see_less") : t("see_more")}
      </Text>
    </Text>
  );
}
