import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { firstText, type Step } from "./raf";

/** Numbered steps, joined by a line. */
export const LineSteps = ({ steps = [] }: { steps?: Step[] }) =>
  steps.map((step, place) => {
    const text = firstText(step.step_name);
    return (
      <Box key={text}>
        <Row alignItems="center" paddingBottom="s16">
          <Box
            width={24}
            paddingVertical="s2"
            alignItems="center"
            borderRadius="r22"
            borderWidth={2}
            borderColor="gray5"
          >
            <Text variant="labelMedium" color="gray2">
              {place + 1}
            </Text>
          </Box>
          <Text variant="bodyMedium" color="gray2" paddingLeft="s16" flexShrink={1}>
            {text}
          </Text>
        </Row>
        {place < steps.length - 1 ? (
          <Box position="absolute" left={11} top={24} width={2} height={18} backgroundColor="gray5" />
        ) : null}
      </Box>
    );
  });
