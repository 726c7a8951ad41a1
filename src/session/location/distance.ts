import type { Position } from "../../device/position/types";

const EARTH_RADIUS = 6_371_000;
const toRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** The way between two places over the ground, in metres; right to half a percent. */
export function getDistance(one: Position, other: Position) {
  const up = Math.sin(toRadians(other.latitude - one.latitude) / 2);
  const across = Math.sin(toRadians(other.longitude - one.longitude) / 2);
  const chord = up ** 2 + Math.cos(toRadians(one.latitude)) * Math.cos(toRadians(other.latitude)) * across ** 2;
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(chord));
}
