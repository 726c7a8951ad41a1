import { Box } from "../../design/primitives/Box";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { designSystem } from "../../design/tokens/designSystem";
import { ITEM_HEIGHT, ITEM_WIDTH } from "./measures";

const size = { width: ITEM_WIDTH, height: ITEM_HEIGHT, borderRadius: "r16" } as const;

/** Stands for a card that still loads. */
export const CarouselSkeleton = () => (
  <Box {...size} backgroundColor="gray6">
    <LoadingSkeleton {...size} skeletonColor={designSystem.colors.gray3} />
  </Box>
);
