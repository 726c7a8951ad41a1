import { Box } from "../primitives/Box";
import { SkeletonLoader, type SkeletonProps } from "./SkeletonLoader";

/** A shimmering placeholder, as large as its `width` and `height` or else as its children. */
export function LoadingSkeleton(props: SkeletonProps) {
  const { animationSpeed, skeletonColor, skeletonGradient, positions, ...box } = props;
  return (
    <SkeletonLoader {...props}>
      <Box {...box} />
    </SkeletonLoader>
  );
}
