import { Row } from "../primitives/Box";
import { LoadingSkeleton } from "./LoadingSkeleton";
import type { SkeletonProps } from "./SkeletonLoader";

/** Four placeholders side by side. */
export const HorizontalListSkeleton = (props: SkeletonProps) => (
  <Row padding="s16">
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
  </Row>
);
