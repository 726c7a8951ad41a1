export const accent = "#D95CFF";
export const font = `font-family="-apple-system, Roboto, Helvetica, Arial, sans-serif" font-weight="800"`;

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

/** `turn` is in degrees. */
type Placement = { x: number; y: number; scale?: number; turn?: number };

/** Moves, scales and rotates a part of a drawing. */
export const transform = ({ x, y, scale = 1, turn = 0 }: Placement, content: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${content}</g>`;
