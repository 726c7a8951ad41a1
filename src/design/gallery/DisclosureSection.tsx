/*
 * Shows tooltips that are visible from the start and accordions in three setups: one that gets no
 * state from its caller, one controlled by its caller, and one that is open but not enabled.
 */
import { useState } from "react";
import { Accordion } from "../disclosure/Accordion";
import { Tooltip } from "../disclosure/Tooltip";
import { InfoOutlineIcon } from "../icons/infoIcons";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Example } from "./Example";

/**
 * A component of its own, so a toggle renders only this accordion again and not the whole section.
 */
function ControlledAccordion() {
  // The caller owns this value: the accordion reads it from `isExpandedExplicit` and asks for a
  // change through the setter.
  const [isExpanded, setIsExpanded] = useState(true);
  return (
    <Accordion
      aria-label="Controlled by the caller"
      header={<Text variant="titleMedium">Controlled by the caller</Text>}
      content={<Text variant="bodySmall">Open at first</Text>}
      isExpandedExplicit={isExpanded}
      setIsExpandedExplicit={setIsExpanded}
    />
  );
}

/**
 * The fixed heights reserve room for the visible tooltips. With `direction="top"` the icon is
 * pushed to the bottom of its box, which leaves the free space above it.
 */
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
        <ControlledAccordion />
        <Accordion
          aria-label="Not enabled"
          header={<Text variant="titleMedium">Not enabled</Text>}
          content={<Text variant="bodySmall">Stays open</Text>}
          initialExpanded
          enabled={false}
        />
      </Example>
    </>
  );
}
