import { Tooltip } from "../../design/disclosure/Tooltip";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";

const sentence = "It's a tooltip.";
const text = `${sentence} ${sentence} ${sentence}${sentence} ${sentence} ${sentence}`;

export const TestTooltip = () => (
  <Row justifyContent="space-between" paddingVertical="s16" zIndex={1}>
    <Text>Test Tooltip</Text>
    <Tooltip aria-label="Click Me" tooltipText={text}>
      <Text>Click Me</Text>
    </Tooltip>
  </Row>
);
