import type { PropsWithChildren } from "react";
import { Accordion } from "../design/disclosure/Accordion";
import { Box } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";

export const ExpandableComponent = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <Accordion
    aria-label={title.trim()}
    header={<Text variant="headlineSmall">{title}</Text>}
    content={
      <Box flex={1} gap="s12">
        {children}
      </Box>
    }
  />
);
