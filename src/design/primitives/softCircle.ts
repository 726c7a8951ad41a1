export type SoftCircle = {
  x: number;
  y: number;
  radius: number;
  /** The standard deviation of the Gaussian blur. */
  blur: number;
};

const STOP_COUNT = 12;
/** The blur is too weak to be seen further than this from the circle's edge, as a multiple of `blur`. */
const VISIBLE_BLUR = 2.5;

/**
 * Returns the opacity of the blurred circle at a distance from its centre. Each point of the circle adds to it
 * according to its own distance, so this sums over a grid of points: 16 rings with 16 points on one half of each. The
 * other half is symmetric.
 */
function getOpacity(distance: number, { radius, blur }: SoftCircle) {
  const ringCount = 16;
  const pointCount = 16;
  let sum = 0;
  for (let ring = 0; ring < ringCount; ring += 1) {
    const ringRadius = ((ring + 0.5) / ringCount) * radius;
    for (let point = 0; point < pointCount; point += 1) {
      const angle = ((point + 0.5) / pointCount) * Math.PI;
      const squaredDistance = ringRadius ** 2 + distance ** 2 - 2 * ringRadius * distance * Math.cos(angle);
      sum += ringRadius * Math.exp(-squaredDistance / (2 * blur ** 2));
    }
  }
  return (sum * radius) / (ringCount * pointCount * blur ** 2);
}

type Stops = { outerRadius: number; stops: { offset: number; opacity: number }[] };

/** For callers that define their circle as a constant, and render it again and again. */
const cache = new WeakMap<SoftCircle, Stops>();

function calculateStops(circle: SoftCircle): Stops {
  const outerRadius = circle.radius + VISIBLE_BLUR * circle.blur;
  const solidRadius = Math.max(0, circle.radius - VISIBLE_BLUR * circle.blur);
  const stops = Array.from({ length: STOP_COUNT }, (_, index) => {
    const distance = solidRadius + ((outerRadius - solidRadius) * index) / (STOP_COUNT - 1);
    return {
      offset: distance / outerRadius,
      opacity: index === STOP_COUNT - 1 ? 0 : Math.min(1, getOpacity(distance, circle)),
    };
  });
  return { outerRadius, stops };
}

/**
 * Returns the stops of a gradient that looks like a circle with a Gaussian blur. A gradient renders much faster than a
 * blur, above all on phones.
 */
export function softCircleStops(circle: SoftCircle) {
  const stops = cache.get(circle) ?? calculateStops(circle);
  cache.set(circle, stops);
  return stops;
}

/** Returns the circle as a CSS gradient. `getColor` returns the colour for an opacity from 0 to 1. */
export function softCircleGradient(circle: SoftCircle, getColor: (opacity: number) => string) {
  const { outerRadius, stops } = softCircleStops(circle);
  const colors = stops.map(
    ({ offset, opacity }) => `${getColor(Number(opacity.toFixed(3)))} ${(offset * 100).toFixed(1)}%`,
  );
  return `radial-gradient(circle ${outerRadius}px at ${circle.x}px ${circle.y}px, ${colors.join(", ")})`;
}
