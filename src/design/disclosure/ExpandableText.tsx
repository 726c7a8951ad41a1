import { useState } from "react";
import { useTranslation } from "../../foundation/texts/texts";
import { Text } from "../primitives/Text";
import { MeasuredText } from "./lines/MeasuredText";

/** How many characters are cut off to make room for the dots and the link at the end of the last line. */
const LINK_ROOM = 20;

type Props = { text: string; linesToTruncate: number };

/** Cuts a long text to a few lines until the user asks for all of it. */
export function ExpandableText({ text, linesToTruncate }: Props) {
  const { t } = useTranslation("common");
  const [cut, setCut] = useState({ text: "", start: "", isOpen: false });

  // A recycling list may reuse this component for another text, which has to be measured again.
  if (cut.text !== text) {
    const cutAfter = (lines: string[]) => {
      if (lines.length <= linesToTruncate) return;
      const start = lines.slice(0, linesToTruncate).join("");
      setCut({ text, start: start.slice(0, -LINK_ROOM) || start, isOpen: false });
    };
    return (
      <MeasuredText key={text} variant="bodySmall" color="gray2" numberOfLines={3} onLines={cutAfter}>
        {text}
      </MeasuredText>
    );
  }
  const { start, isOpen } = cut;
  return (
    <Text variant="bodySmall" color="gray2">
      {isOpen ? `${text} ` : `${start}... `}
      <Text variant="titleSmall" role="button" onPress={() => setCut({ ...cut, isOpen: !isOpen })}>
        {isOpen ? t("see_less") : t("see_more")}
      </Text>
    </Text>
  );
}
