/*
 * Builds SVG fragments that show a sport's symbol, with a cap or stars above it for a few leagues.
 * Each symbol fills a box of 128 by 128 units, and the posters scale the symbols on the assumption
 * that the box has this size. The fragments have no svg element of their own, so whoever uses them
 * must add one.
 */
import type { Sport } from "../picks/schema.ts";
import { transform } from "./svg.ts";

/** The ball or other symbol of each sport, 128 pixels wide and high. */
export const sportSymbols: Record<Sport, string> = {
  BASKETBALL: `<circle cx="64" cy="64" r="58" fill="#E97A2B"/>
<path d="M64 6v116M6 64h116M24 22c26 24 26 60 0 84M104 22c-26 24-26 60 0 84" fill="none" stroke="#3A1A08" stroke-width="6"/>`,
  AMERICAN_FOOTBALL: transform(
    { x: 64, y: 64, turn: -35 },
    `<path d="M-62 0C-42-46 42-46 62 0 42 46-42 46-62 0Z" fill="#9A5430"/>
<path d="M-40-27c8 16 8 38 0 54M40-27c-8 16-8 38 0 54" fill="none" stroke="#F4F1EA" stroke-width="8"/>
<path d="M-22 0h44M-14-9v18M0-9v18M14-9v18" stroke="#F4F1EA" stroke-width="6" stroke-linecap="round"/>`,
  ),
  BASEBALL: `<circle cx="64" cy="64" r="58" fill="#F4F1EA"/>
<path d="M26 20c24 26 24 62 0 88M102 20c-24 26-24 62 0 88" fill="none" stroke="#D2233C" stroke-width="5"/>
<path d="M26 20c24 26 24 62 0 88M102 20c-24 26-24 62 0 88" fill="none" stroke="#D2233C" stroke-width="17" stroke-dasharray="4 10"/>`,
  HOCKEY: `<path d="M18 8 74 98c4 8 10 10 18 10h26M110 8 54 98c-4 8-10 10-18 10H10" fill="none" stroke="#E3B778" stroke-width="12" stroke-linecap="round" stroke-linejoin="round"/>
<path d="M42 40v16c0 14 44 14 44 0V40Z" fill="#565A68"/><ellipse cx="64" cy="40" rx="22" ry="10" fill="#8A8F9E"/>`,
  MMA: `<path d="M30 56c0-30 14-46 42-46s42 16 42 44-10 36-20 40v8H46v-8C36 88 30 76 30 56Z" fill="#E5303F"/>
<path d="M48 60c-2-16-34-16-34 4 0 16 14 26 32 26" fill="#E5303F" stroke="#8E1220" stroke-width="6" stroke-linecap="round"/>
<rect x="42" y="100" width="56" height="20" rx="6" fill="#F4F1EA"/>`,
  GOLF: `<ellipse cx="64" cy="106" rx="56" ry="16" fill="#2E9E57"/><path d="M58 106V10" stroke="#F4F1EA" stroke-width="7" stroke-linecap="round"/>
<path d="M61 10 112 30 61 50Z" fill="#E5303F"/><circle cx="88" cy="98" r="11" fill="#F4F1EA"/>`,
};

const cap = `<path d="M34 36v20c0 14 60 14 60 0V36Z" fill="#7A5BD6"/><path d="M64 2 124 28 64 54 4 28Z" fill="#A68BF5"/><path d="M112 32v28" stroke="#FFD166" stroke-width="6" stroke-linecap="round"/>`;
/**
 * The path starts 15 units above the origin and runs around it, so the translation of each copy
 * sets the star's centre.
 */
const star = "m0-15 4 10 11 1-8 7 3 11-10-6-10 6 3-11-8-7 11-1Z";
const stars = [18, 64, 110].map(
  (x) => `<path transform="translate(${x} ${x === 64 ? 16 : 28})" d="${star}" fill="#FFD166"/>`,
);

/** The symbols above the ball for college leagues and full seasons. */
const symbolsAbove: Record<string, string> = { CFB: cap, CBB: cap, NFL_FULL_SEASON: stars.join("") };

/**
 * The league never chooses the ball: CFB without a sport gives a basketball under a cap.
 */
export function drawEmblem(league: string, sport: Sport = "BASKETBALL") {
  const ball = sportSymbols[sport];
  const symbolAbove = symbolsAbove[league];
  // Scaled by 0.69, the ball is about 88 units wide and spans x 20 to 108 and y 40 to 128, which
  // leaves room at the top. The addition already has its final coordinates, so it stays outside
  // the transform, and it comes last to be painted over the ball.
  return symbolAbove ? transform({ x: 20, y: 40, scale: 0.69 }, ball) + symbolAbove : ball;
}
