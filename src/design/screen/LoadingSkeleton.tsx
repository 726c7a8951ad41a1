import { useState } from "react";
import { Shimmer } from "../motion/motion";
import { Box, type BoxProps, Row } from "../primitives/Box";
import { LinearGradient } from "../primitives/LinearGradient";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";

type SkeletonProps = Omit<BoxProps, "width" | "height"> & {
  width?: number | `${number}%`;
  height?: number | `${number}%`;
  /** How long the light band takes to cross the box, in ms. */
  animationSpeed?: number;
  /** The band's colour. */
  skeletonColor?: string;
  /** The band's gradient, in place of `skeletonColor`. */
  skeletonGradient?: readonly string[];
  /** The position of each colour of the gradient, from 0 to 1. */
  positions?: readonly number[];
};

/** A light band that sweeps over a box. Measures its children once, unless `width` and `height` are numbers. */
export function SkeletonLoader({
  children,
  width,
  height,
  animationSpeed = 1000,
  skeletonColor = designSystem.colors.gray6,
  skeletonGradient = ["transparent", skeletonColor, "transparent"],
  positions,
  ...box
}: SkeletonProps) {
  const [size, setSize] = useState(
    typeof width === "number" && typeof height === "number" ? { width, height } : undefined,
  );
  if (!size) return <Box onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>{children}</Box>;
  const visibleWidth = typeof width === "number" ? width : size.width;
  return (
    <Box
      width={width ?? size.width}
      height={height ?? size.height}
      overflow="hidden"
      backgroundColor="transparent"
      {...box}
      style={[common.highContrastOutline, box.style]}
    >
      <Shimmer durationMs={animationSpeed} width={visibleWidth}>
        <LinearGradient colors={skeletonGradient} positions={positions} width={size.width} height={size.height} />
      </Shimmer>
    </Box>
  );
}

/** A shimmering placeholder, as large as its `width` and `height` or else as its children. */
export function LoadingSkeleton(props: SkeletonProps) {
  const { animationSpeed, skeletonColor, skeletonGradient, positions, ...box } = props;
  return (
    <SkeletonLoader {...props}>
      <Box {...box} />
    </SkeletonLoader>
  );
}

/** Four placeholders side by side. */
export const HorizontalListSkeleton = (props: SkeletonProps) => (
  <Row padding="s16">
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
    <LoadingSkeleton {...props} />
  </Row>
);
