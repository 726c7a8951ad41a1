import { Box, type BoxProps, Row } from "../../design/primitives/Box";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";

/** Stands in for a player's row while the list loads. */
export const PlayerRowSkeleton = ({ paddingVertical = "s16" }: Pick<BoxProps, "paddingVertical">) => (
  <Row alignItems="center" columnGap="s12" paddingVertical={paddingVertical}>
    <LoadingSkeleton width={48} height={68} borderRadius="r12" />
    <Box flex={1} rowGap="s8">
      <LoadingSkeleton width={140} height={14} borderRadius="r4" />
      <LoadingSkeleton width={110} height={14} borderRadius="r4" />
      <LoadingSkeleton width={80} height={12} borderRadius="r4" />
    </Box>
    <LoadingSkeleton width={40} height={40} borderRadius="r20" />
  </Row>
);
