import { readFileSync } from "node:fs";
import type { Run, Style } from "../native/contract.ts";

// Measures texts. Android uses Roboto, which also replaces the iPhone's font here, because that can't be distributed.

const fonts = "node_modules/@expo-google-fonts";
const fontNames: Record<number, string> = {
  400: "400Regular/Roboto_400Regular",
  500: "500Medium/Roboto_500Medium",
  600: "600SemiBold/Roboto_600SemiBold",
  700: "700Bold/Roboto_700Bold",
  800: "800ExtraBold/Roboto_800ExtraBold",
  900: "900Black/Roboto_900Black",
};

export const weights = Object.keys(fontNames).map(Number);
export const fontFile = (weight: number) => `${fonts}/roboto/${fontNames[weight]}.ttf`;
/** Returns the nearest available weight. */
export function weightOf({ fontWeight = 400 }: Style) {
  const requested = { normal: 400, bold: 700 }[String(fontWeight)] ?? Number(fontWeight);
  return Math.min(900, Math.max(400, requested));
}

/** Reads a TrueType font. Returns a function for a character's width, as a fraction of the font's size. */
function readAdvances(file: string) {
  const data = readFileSync(file);
  const tables = new Map<string, number>();
  for (let at = 12; at < 12 + data.readUInt16BE(4) * 16; at += 16)
    tables.set(data.toString("latin1", at, at + 4), data.readUInt32BE(at + 8));
  const table = (name: string) => tables.get(name) ?? 0;

  const unitsPerEm = data.readUInt16BE(table("head") + 18);
  const lastAdvance = data.readUInt16BE(table("hhea") + 34) - 1;
  const subtables = Array.from({ length: data.readUInt16BE(table("cmap") + 2) }, (_, index) => {
    const offset = data.readUInt32BE(table("cmap") + 8 + index * 8);
    return table("cmap") + offset;
  });
  const segments = subtables.find((at) => data.readUInt16BE(at) === 4) ?? 0;
  const bytes = data.readUInt16BE(segments + 6); // each of the four arrays has two bytes per segment

  function findGlyph(code: number) {
    for (let at = segments + 14; at < segments + 14 + bytes; at += 2) {
      if (code > data.readUInt16BE(at)) continue;
      const start = data.readUInt16BE(at + 2 + bytes);
      if (code < start) return 0;
      const delta = data.readUInt16BE(at + 2 + 2 * bytes);
      const rangeAt = at + 2 + 3 * bytes;
      const range = data.readUInt16BE(rangeAt);
      const glyph = range ? data.readUInt16BE(rangeAt + range + (code - start) * 2) : code;
      return glyph ? (glyph + delta) & 0xffff : 0;
    }
    return 0;
  }

  const known = new Map<number, number>();
  return (code: number) => {
    let advance = known.get(code);
    if (advance === undefined) {
      const glyph = Math.min(findGlyph(code), lastAdvance);
      advance = code > 0xffff ? 1.2 : data.readUInt16BE(table("hmtx") + glyph * 4) / unitsPerEm;
      known.set(code, advance);
    }
    return advance;
  };
}

const advances = new Map<number, ReturnType<typeof readAdvances>>();
function advancesOf(style: Style) {
  const weight = weightOf(style);
  const known = advances.get(weight) ?? readAdvances(fontFile(weight));
  advances.set(weight, known);
  return known;
}

const LINE_HEIGHT = 1.172;
/** Android's padding above the first and below the last line of a text without a line height, relative to the font's size. */
const FONT_PADDING = 0.156;

const transforms: Record<string, (text: string) => string> = {
  uppercase: (text) => text.toUpperCase(),
  lowercase: (text) => text.toLowerCase(),
  capitalize: (text) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase()),
};
const transform = (text: string, { textTransform }: Style) => transforms[String(textTransform)]?.(text) ?? text;

type Piece = { type: "word" | "space" | "line break"; width: number };

function measurePieces(runs: Run[]) {
  const pieces: Piece[] = [];
  let word = 0;
  const endWord = () => {
    if (word) pieces.push({ type: "word", width: word });
    word = 0;
  };
  for (const run of runs) {
    if ("box" in run) {
      endWord();
      pieces.push({ type: "word", width: Number(run.box.width) || 0 });
      continue;
    }
    const style: Style = Object.assign({}, ...run.styles);
    const advance = advancesOf(style);
    for (const letter of transform(run.text, style)) {
      const width =
        advance(letter.codePointAt(0) ?? 0) * Number(style.fontSize ?? 14) + Number(style.letterSpacing ?? 0);
      if (letter !== " " && letter !== "\n") {
        word += width;
        continue;
      }
      endWord();
      pieces.push(letter === " " ? { type: "space", width } : { type: "line break", width: 0 });
    }
  }
  endWord();
  return pieces;
}

function breakLines(pieces: Piece[], room: number) {
  let [lines, line, space, widest] = [pieces.length ? 1 : 0, 0, 0, 0];
  for (const { type, width } of pieces) {
    if (type === "space") {
      space += width;
      continue;
    }
    const isNext = type === "line break" || (line > 0 && line + space + width > room);
    if (isNext) {
      widest = Math.max(widest, line);
      lines++;
    }
    line = isNext ? width : line + space + width;
    space = 0;
    // A word that is wider than the line breaks.
    for (; line > room && room > 1; line -= room) {
      widest = room;
      lines++;
    }
  }
  return { lines, widest: Math.max(widest, line) };
}

function lineHeightOf(run: Run) {
  if ("box" in run) return Number(run.box.height) || 0;
  const { lineHeight, fontSize = 14 }: Style = Object.assign({}, ...run.styles);
  return Number(lineHeight || Number(fontSize) * LINE_HEIGHT);
}

/** Returns a function that measures a text for a given maximum width. */
export function createMeasure(runs: Run[], { numberOfLines, lineHeight, fontSize = 14 }: Style) {
  const pieces = measurePieces(runs);
  const height = Math.max(0, ...runs.map(lineHeightOf));
  const padding = lineHeight ? 0 : Number(fontSize) * FONT_PADDING;
  return (room: number) => {
    const { lines, widest } = breakLines(pieces, room + 0.01);
    const maxLines = Number(numberOfLines) || Number.POSITIVE_INFINITY;
    const width = lines > maxLines && Number.isFinite(room) ? room : widest;
    return { width: Math.ceil(width), height: Math.ceil(Math.min(lines, maxLines) * height + (lines && padding)) };
  };
}
