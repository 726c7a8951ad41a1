import { Box, type BoxProps, Row } from "../../design/primitives/Box";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { common } from "../../design/tokens/common";

type Props = {
  /** Set, it leaves the line out: whoever sets it draws his own, or none under the last row. */
  showSeparator?: boolean;
  paddingVertical?: BoxProps["paddingVertical"];
};

/** Stands in for a player's row while the list loads. */
export const PlayerRowSkeleton = ({ showSeparator = false, paddingVertical = "s16" }: Props) => (
  <>
    <Row alignItems="center" columnGap="s12" paddingVertical={paddingVertical}>
      <LoadingSkeleton width={48} height={68} borderRadius="r12" />
      <Box flex={1} rowGap="s8">
        <LoadingSkeleton width={140} height={14} borderRadius="r4" />
        <LoadingSkeleton width={110} height={14} borderRadius="r4" />
        <LoadingSkeleton width={80} height={12} borderRadius="r4" />
      </Box>
      <LoadingSkeleton width={40} height={40} borderRadius="r20" />
    </Row>
    {showSeparator ? null : <LineSeparator style={common.separator} />}
  </>
);
