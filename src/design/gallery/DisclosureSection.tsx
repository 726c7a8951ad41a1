import { useState } from "react";
import { Accordion } from "../disclosure/Accordion";
import { ExpandableText } from "../disclosure/ExpandableText";
import { Tooltip } from "../disclosure/Tooltip";
import { InfoOutlineIcon } from "../icons/InfoOutlineIcon";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Example } from "./Example";

const LONG_TEXT =
  "A player who left the game before half time counts as not having played, and the entry is settled as if that pick had never been made, with the remaining picks paying as a smaller entry would.";

function HeldByTheCaller() {
  const [isExpanded, setIsExpanded] = useState(true);
  return (
    <Accordion
      aria-label="Held by the caller"
      header={<Text variant="titleMedium">Held by the caller</Text>}
      content={<Text variant="bodySmall">Open at first</Text>}
      isExpandedExplicit={isExpanded}
      setIsExpandedExplicit={setIsExpanded}
    />
  );
}

export default function DisclosureSection() {
  return (
    <>
      <Example name="Tooltip">
        <Box height={130}>
          <Tooltip tooltipText="Follow the game live in the game tracker." initialState="visible">
            <InfoOutlineIcon />
          </Tooltip>
        </Box>
      </Example>
      <Example name="Tooltip above">
        <Box height={150} justifyContent="flex-end">
          <Tooltip tooltipText="Follow the game live." direction="top" initialState="visible">
            <InfoOutlineIcon />
          </Tooltip>
        </Box>
      </Example>
      <Example name="Accordion">
        <Accordion
          aria-label="Moneyline"
          header={<Text variant="titleMedium">Moneyline</Text>}
          content={<Text variant="bodySmall">Who wins the game, overtime included</Text>}
        />
        <HeldByTheCaller />
        <Accordion
          aria-label="Not enabled"
          header={<Text variant="titleMedium">Not enabled</Text>}
          content={<Text variant="bodySmall">Stays open</Text>}
          initialExpanded
          enabled={false}
        />
      </Example>
      <Example name="ExpandableText">
        <ExpandableText text={LONG_TEXT} linesToTruncate={2} />
      </Example>
      <Example name="ExpandableText that fits">
        <ExpandableText text="Three stars of the night." linesToTruncate={2} />
      </Example>
    </>
  );
}
