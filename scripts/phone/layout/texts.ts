import { readFileSync } from "node:fs";
import type { Style, TextRun } from "../native/contract.ts";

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
export const getFontFile = (weight: number) => `${fonts}/roboto/${fontNames[weight]}.ttf`;
/** Returns the nearest available weight. */
export function weightOf({ fontWeight = 400 }: Style) {
  const requested = { normal: 400, bold: 700 }[String(fontWeight)] ?? Number(fontWeight);
  return Math.min(900, Math.max(400, requested));
}

/** The width of emoji, which the font lacks, relative to the font's size. */
const EMOJI_WIDTH = 1.2;

/** Reads a TrueType font. Returns a function for a character's width, as a fraction of the font's size. */
function readCharacterWidths(file: string) {
  const data = readFileSync(file);
  const readNumber = (offset: number) => data.readUInt16BE(offset);

  // The table directory: after a header of 12 bytes, each table has 16 bytes with its name and its offset in the file.
  const tableCount = readNumber(4);
  const tableOffsets = new Map<string, number>();
  for (let index = 0; index < tableCount; index++) {
    const entry = 12 + index * 16;
    tableOffsets.set(data.toString("latin1", entry, entry + 4), data.readUInt32BE(entry + 8));
  }
  const findTable = (name: string) => tableOffsets.get(name) ?? 0;

  const unitsPerEm = readNumber(findTable("head") + 18);
  const widths = findTable("hmtx");
  const widthCount = readNumber(findTable("hhea") + 34); // all later glyphs are as wide as the last of these

  // "cmap" maps characters to glyphs. Its subtable of format 4 has segments of consecutive characters.
  const characterMap = findTable("cmap");
  const subtables = Array.from({ length: readNumber(characterMap + 2) }, (_, index) => {
    const offset = data.readUInt32BE(characterMap + 8 + index * 8);
    return characterMap + offset;
  });
  const segments = subtables.find((subtable) => readNumber(subtable) === 4) ?? 0;
  // Four arrays follow each other, with two bytes per segment: last character, first character, delta and range offset.
  const arrayLength = readNumber(segments + 6);
  const lastCharacters = segments + 14;
  const firstCharacters = lastCharacters + arrayLength + 2; // after two unused bytes
  const deltas = firstCharacters + arrayLength;
  const rangeOffsets = deltas + arrayLength;

  function findGlyph(character: number) {
    for (let segment = 0; segment < arrayLength; segment += 2) {
      if (character > readNumber(lastCharacters + segment)) continue;
      const first = readNumber(firstCharacters + segment);
      if (character < first) return 0;
      const delta = readNumber(deltas + segment);
      const rangeOffset = readNumber(rangeOffsets + segment);
      // The offset is relative to its own position. Without one, the character's code itself is the base.
      const range = rangeOffsets + segment + rangeOffset;
      const glyph = rangeOffset ? readNumber(range + (character - first) * 2) : character;
      return glyph ? (glyph + delta) & 0xffff : 0;
    }
    return 0;
  }

  function readWidth(character: number) {
    if (character > 0xffff) return EMOJI_WIDTH;
    const glyph = Math.min(findGlyph(character), widthCount - 1);
    return readNumber(widths + glyph * 4) / unitsPerEm;
  }

  const cache = new Map<number, number>();
  return (character: number) => {
    const width = cache.get(character) ?? readWidth(character);
    cache.set(character, width);
    return width;
  };
}

const fontCache = new Map<number, ReturnType<typeof readCharacterWidths>>();
function getCharacterWidths(style: Style) {
  const weight = weightOf(style);
  const getWidth = fontCache.get(weight) ?? readCharacterWidths(getFontFile(weight));
  fontCache.set(weight, getWidth);
  return getWidth;
}

/** The height of a line without its own `lineHeight`, relative to the font's size. */
export const LINE_HEIGHT = 1.172;
/** Android's padding above the first and below the last line of a text without a line height, relative to the font's size. */
const FONT_PADDING = 0.156;

const transforms: Record<string, (text: string) => string> = {
  uppercase: (text) => text.toUpperCase(),
  lowercase: (text) => text.toLowerCase(),
  capitalize: (text) => text.replace(/(?<!\S)\S/g, (letter) => letter.toUpperCase()),
};
const transform = (text: string, { textTransform }: Style) => transforms[String(textTransform)]?.(text) ?? text;

type Piece = { type: "word" | "space" | "line break"; width: number };

/** Splits a text into words, spaces and line breaks, and measures them. */
function measurePieces(runs: TextRun[]) {
  const pieces: Piece[] = [];
  let wordWidth = 0;
  const endWord = () => {
    if (wordWidth) pieces.push({ type: "word", width: wordWidth });
    wordWidth = 0;
  };
  for (const run of runs) {
    if ("inlineView" in run) {
      endWord();
      pieces.push({ type: "word", width: Number(run.inlineView.width) || 0 });
      continue;
    }
    const style: Style = Object.assign({}, ...run.styles);
    const getWidth = getCharacterWidths(style);
    for (const letter of transform(run.text, style)) {
      const width =
        getWidth(letter.codePointAt(0) ?? 0) * Number(style.fontSize ?? 14) + Number(style.letterSpacing ?? 0);
      if (letter !== " " && letter !== "\n") {
        wordWidth += width;
        continue;
      }
      endWord();
      pieces.push(letter === " " ? { type: "space", width } : { type: "line break", width: 0 });
    }
  }
  endWord();
  return pieces;
}

/** Returns the number of lines that a text takes up at this width, and the width of the widest. */
function breakLines(pieces: Piece[], maxWidth: number) {
  let lineCount = pieces.length ? 1 : 0;
  let lineWidth = 0;
  let widest = 0;
  /** The spaces since the last word. They count only if another word follows on the line. */
  let spaceWidth = 0;
  for (const { type, width } of pieces) {
    if (type === "space") {
      spaceWidth += width;
      continue;
    }
    const isTooWide = lineWidth > 0 && lineWidth + spaceWidth + width > maxWidth;
    if (type === "line break" || isTooWide) {
      widest = Math.max(widest, lineWidth);
      lineCount++;
      lineWidth = width;
    } else {
      lineWidth += spaceWidth + width;
    }
    spaceWidth = 0;
    // A word that is wider than a whole line continues on the next. Without any width, it would never end.
    while (lineWidth > maxWidth && maxWidth > 1) {
      widest = maxWidth;
      lineCount++;
      lineWidth -= maxWidth;
    }
  }
  return { lineCount, widest: Math.max(widest, lineWidth) };
}

function lineHeightOf(run: TextRun) {
  if ("inlineView" in run) return Number(run.inlineView.height) || 0;
  const { lineHeight, fontSize = 14 }: Style = Object.assign({}, ...run.styles);
  return Number(lineHeight || Number(fontSize) * LINE_HEIGHT);
}

/** Returns a function that measures a text for a given maximum width. */
export function createTextMeasure(runs: TextRun[], { numberOfLines, lineHeight, fontSize = 14 }: Style) {
  const pieces = measurePieces(runs);
  const highestLine = Math.max(0, ...runs.map(lineHeightOf));
  const padding = lineHeight ? 0 : Number(fontSize) * FONT_PADDING;
  return (maxWidth: number) => {
    const { lineCount, widest } = breakLines(pieces, maxWidth + 0.01); // tolerates rounding
    const maxLines = Number(numberOfLines) || Number.POSITIVE_INFINITY;
    const isTruncated = lineCount > maxLines;
    const width = isTruncated && Number.isFinite(maxWidth) ? maxWidth : widest;
    const textHeight = lineCount ? Math.min(lineCount, maxLines) * highestLine + padding : 0;
    return { width: Math.ceil(width), height: Math.ceil(textHeight) };
  };
}
