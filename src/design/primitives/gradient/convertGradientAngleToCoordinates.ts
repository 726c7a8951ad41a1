/** Where a gradient of this angle starts and ends on the edges of a box. */
export function convertGradientAngleToCoordinates(angle: number, width: number, height: number) {
  const [startX, startY, endX, endY] = coordinates(angle, width, height).map(Math.round);
  return { start: { x: startX, y: startY }, end: { x: endX, y: endY } };
}

function coordinates(angle: number, width: number, height: number) {
  const w = width / 2;
  const h = height / 2;
  const t = Math.tan(((360 - angle) * Math.PI) / 180);
  if (angle === 90) return [width, h, 0, h];
  if (angle === 180) return [w, height, w, 0];
  if (angle === 270) return [0, h, width, h];
  if ((angle > 0 && angle < 90) || (angle > 180 && angle < 270)) return [width, h - w * t, 0, h + w * t];
  if ((angle > 90 && angle < 180) || (angle > 270 && angle < 360)) return [w - h / t, 0, w + h / t, height];
  return [0, 0, 0, 0];
}
