export type SoftCircle = { x: number; y: number; radius: number; blur: number };

const STOPS = 12;

/** Returns the opacity of a blurred disc at a distance from its centre: the part of the blur that overlaps the disc. */
function opacityAt(distance: number, { radius, blur }: SoftCircle) {
  const [rings, turns] = [16, 16];
  let sum = 0;
  for (let ring = 0; ring < rings; ring += 1) {
    const away = ((ring + 0.5) / rings) * radius;
    for (let turn = 0; turn < turns; turn += 1) {
      const angle = ((turn + 0.5) / turns) * Math.PI;
      const squared = away ** 2 + distance ** 2 - 2 * away * distance * Math.cos(angle);
      sum += away * Math.exp(-squared / (2 * blur ** 2));
    }
  }
  return (sum * radius) / (rings * turns * blur ** 2);
}

type Stops = { outerRadius: number; stops: { offset: number; opacity: number }[] };

const cache = new WeakMap<SoftCircle, Stops>();

function findStops(circle: SoftCircle): Stops {
  const outerRadius = circle.radius + 2.5 * circle.blur;
  const solid = Math.max(0, circle.radius - 2.5 * circle.blur);
  const stops = Array.from({ length: STOPS }, (_, index) => {
    const distance = solid + ((outerRadius - solid) * index) / (STOPS - 1);
    return {
      offset: distance / outerRadius,
      opacity: index === STOPS - 1 ? 0 : Math.min(1, opacityAt(distance, circle)),
    };
  });
  return { outerRadius, stops };
}

/**
 * Returns the stops of a gradient that looks like a circle with a Gaussian blur. A gradient renders much faster than a
 * blur, above all on phones.
 */
export function softCircleStops(circle: SoftCircle) {
  const stops = cache.get(circle) ?? findStops(circle);
  cache.set(circle, stops);
  return stops;
}

/** Returns the circle as a CSS gradient. `colorOf` returns the colour for an opacity. */
export function softCircleGradient(circle: SoftCircle, colorOf: (opacity: string) => string) {
  const { outerRadius, stops } = softCircleStops(circle);
  const colors = stops.map(({ offset, opacity }) => `${colorOf(opacity.toFixed(3))} ${(offset * 100).toFixed(1)}%`);
  return `radial-gradient(circle ${outerRadius}px at ${circle.x}px ${circle.y}px, ${colors.join(", ")})`;
}
