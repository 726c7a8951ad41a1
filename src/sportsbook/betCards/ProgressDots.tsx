import { VoidedIcon } from "../../design/icons/voidedIcons";
import { Box, Row } from "../../design/primitives/Box";
import type { ColorName } from "../../design/tokens/designSystem";
import { DotStatus } from "../../sports/scoreboard/progressDots";

const colors: Record<Exclude<DotStatus, "voided">, ColorName> = { open: "gray5", won: "green", lost: "red" };

/** How each leg of a bet stands. */
export const ProgressDots = ({ dots }: { dots: readonly DotStatus[] }) => (
  <Row alignItems="center" gap="s4">
    {dots.map((dot, index) =>
      dot === DotStatus.Voided ? (
        // biome-ignore lint/suspicious/noArrayIndexKey: dots have nothing but their place
        <VoidedIcon key={index} />
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: dots have nothing but their place
        <Box key={index} width={8} height={8} borderRadius="r4" backgroundColor={colors[dot]} />
      ),
    )}
  </Row>
);
