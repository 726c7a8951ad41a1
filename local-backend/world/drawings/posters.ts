/*
 * Composes promotional pictures as whole SVG documents of 640 by 360 units, or 320 by 240 for the
 * slug raf. Small helpers return placed fragments, which the scenes join once, when the module
 * loads. drawPoster then puts the scene for a slug on a coloured background. Fragments are painted
 * in the order in which they are joined, so later ones cover earlier ones.
 */
import type { Sport } from "../picks/schema.ts";
import { promotions } from "../promotions.ts";
import { sportSymbols } from "./emblems.ts";
import { drawFace } from "./faces.ts";
import { accent, font, svg, transform } from "./svg.ts";

const paper = "#F4F1EA";
const gold = "#F6C344";

/**
 * The inner transform moves the symbol's centre from 64, 64 to the origin. The outer one can then
 * scale and turn it around that centre, and x and y say where the centre goes.
 */
const sportSymbol = (sport: Sport, x: number, y: number, size: number, turn = 0) =>
  transform({ x, y, scale: size / 128, turn }, transform({ x: -64, y: -64 }, sportSymbols[sport]));

/**
 * The lowest coin is at y 312 and each next one 24 units higher, painted over the one below. A
 * stack of seven therefore ends at y 168.
 */
const coins = (x: number, count: number) =>
  Array.from({ length: count }, (_, index) =>
    transform(
      { x, y: 312 - index * 24 },
      `<path d="M-58 0v14c0 28 116 28 116 0V0Z" fill="#B9791A"/><ellipse rx="58" ry="21" fill="${gold}"/><ellipse rx="40" ry="13" fill="none" stroke="#B9791A" stroke-width="4"/>`,
    ),
  ).join("");

/**
 * The arcs bend inwards and cut a round notch into both short sides.
 */
const ticket = (y: number, turn: number) =>
  transform(
    { x: 320, y, scale: 0.92, turn },
    `<path d="M-72-38H72v24a14 14 0 0 0 0 28v24H-72V14a14 14 0 0 0 0-28Z" fill="${paper}"/><path d="m-20 0 14 14 28-30" fill="none" stroke="#0B6E5A" stroke-width="12" stroke-linecap="round" stroke-linejoin="round"/>`,
  );

/**
 * The face shrinks from 240 to 156 units, so from x -78 it just fits between the card's edges at
 * -80 and 80.
 */
const playerCard = (id: string, x: number, y: number, scale: number, turn: number) =>
  transform(
    { x, y, scale, turn },
    `<rect x="-80" y="-106" width="160" height="212" rx="22" fill="#8FB4F5" stroke="${paper}" stroke-width="5"/>${transform({ x: -78, y: -52, scale: 0.65 }, drawFace(id))}`,
  );

/**
 * In SVG, y is the baseline of a text, so it is 17 units lower to make the text look centred in
 * the circle.
 */
const badge = (text: string, x: number, y: number) =>
  `<circle cx="${x}" cy="${y}" r="50" fill="${accent}" stroke="${paper}" stroke-width="6"/><text x="${x}" y="${y + 17}" ${font} font-size="48" text-anchor="middle" fill="#fff">${text}</text>`;

const banknote = (y: number, turn: number) =>
  transform(
    { x: 320, y, turn },
    `<rect x="-86" y="-48" width="172" height="96" rx="12" fill="#7BC796" stroke="#2C7A4B" stroke-width="6"/><circle r="27" fill="#2C7A4B"/><text y="14" ${font} font-size="40" text-anchor="middle" fill="#E9F8EE">$</text>`,
  );

/**
 * Eight arcs of 80 units span the width of 640. Each t command mirrors the previous control point,
 * so crests and troughs alternate around y, and the shape is filled down to the bottom edge.
 */
const waves = (y: number, color: string) =>
  `<path d="M0 ${y}q40-24 80 0t80 0 80 0 80 0 80 0 80 0 80 0 80 0V360H0Z" fill="${color}"/>`;

/**
 * Only the left glove is placed here. The scene draws it a second time, mirrored across the width,
 * which puts the other one's centre at x 530.
 */
const glove = sportSymbol("MMA", 110, 175, 130, 68);

/**
 * The posters' content. Cards show only the middle third, pages the whole. On the posters of leagues, texts cover the
 * middle.
 */
const scenes: Record<string, string> = {
  match100: coins(150, 3) + coins(490, 3) + coins(320, 7) + badge("×2", 320, 74),
  streak:
    sportSymbol("BASKETBALL", 130, 110, 120) +
    sportSymbol("BASEBALL", 520, 90, 96) +
    sportSymbol("AMERICAN_FOOTBALL", 500, 260, 150) +
    sportSymbol("HOCKEY", 150, 270, 110) +
    `<path d="M320 60v240" stroke="${paper}" stroke-width="6" stroke-dasharray="8 10"/>` +
    ticket(74, -5) +
    ticket(180, 4) +
    ticket(286, -4),
  comeback:
    playerCard("4", 150, 210, 0.8, -10) +
    playerCard("9", 490, 210, 0.8, 10) +
    playerCard("2", 320, 232, 1.05, 0) +
    `<path d="m320 14 48 50h-28v44h-40V64h-28Z" fill="${accent}" stroke="${paper}" stroke-width="6" stroke-linejoin="round"/>`,
  playthrough:
    sportSymbol("AMERICAN_FOOTBALL", 130, 200, 170) +
    sportSymbol("BASKETBALL", 520, 190, 150) +
    banknote(290, -8) +
    banknote(206, 7) +
    badge("×2", 320, 92),
  "not-in-ohio": `<path d="M320 92 0 20v130ZM320 92 640 20v130Z" fill="#FFE9A8" opacity=".35"/>
<path d="M286 116h68l16 204H270Z" fill="${paper}"/><path d="M282 166h76l4 46h-84ZM275 262h90l3 44h-96Z" fill="#E5303F"/>
<path d="M290 66h60v50h-60Z" fill="#FFD166"/><path d="M280 68 320 30l40 38ZM278 112h84v12h-84Z" fill="#3A1020"/>${waves(306, "#2B6CB8")}${waves(332, "#1B4A86")}`,
  "pelican-bay": `<circle cx="540" cy="160" r="32" fill="#FFD166"/><path d="M0 200q160-50 330 10t310-20v190H0Z" fill="#1F7A45"/><path d="M0 280q200-70 400 0t240-10v90H0Z" fill="#2E9E57"/>${sportSymbol("GOLF", 110, 160, 120)}`,
  "fight-night": `<path d="M120 0 260 300H20ZM520 0 620 300H380Z" fill="#fff" opacity=".12"/><path d="M0 150h640M0 200h640M0 250h640" stroke="${paper}" stroke-width="8"/>${glove}<g transform="translate(640) scale(-1 1)">${glove}</g>`,
};

const colors: Record<string, string> = { "pelican-bay": "#2B7FB8", "fight-night": "#8A1238" };

const defaultScene =
  sportSymbol("BASKETBALL", 150, 180, 150) +
  sportSymbol("AMERICAN_FOOTBALL", 320, 180, 190) +
  sportSymbol("BASEBALL", 490, 180, 140);

/**
 * The clip path's id contains the face's id, because ids must be unique within an SVG document:
 * two portraits of the same face would share one clip. The face is 180 units wide around x and is
 * cut to a circle of radius 84, which leaves a ring of 6 units in the accent colour.
 */
const portrait = (id: string, x: number) =>
  `<clipPath id="f${id}"><circle cx="${x}" cy="92" r="84"/></clipPath><circle cx="${x}" cy="92" r="90" fill="${accent}"/><circle cx="${x}" cy="92" r="84" fill="#2F3038"/><g clip-path="url(#f${id})">${transform({ x: x - 90, y: 6, scale: 0.75 }, drawFace(id))}</g>`;

/** Two friends with their rewards. */
const friends = svg(
  320,
  240,
  `${portrait("2", 100)}${portrait("5", 220)}${transform(
    { x: 160, y: 190 },
    `<rect x="-46" y="-24" width="92" height="70" rx="8" fill="${gold}"/><rect x="-54" y="-40" width="108" height="28" rx="8" fill="#FFDD85"/><path d="M0-40v86M0-40c-44 0-40-40-18-36 12 2 18 20 18 36 0-16 6-34 18-36 22-4 26 36-18 36Z" fill="none" stroke="#7A0BA0" stroke-width="10"/>`,
  )}`,
);

export function drawPoster(slug: string) {
  // This picture is already a whole document in its own size, so it gets no background.
  if (slug === "raf") return friends;
  // A colour from the table above wins over the promotion's own. A slug that neither knows still
  // gets a poster, in purple and with the default scene unless it has its own.
  const color = colors[slug] ?? promotions.find((promotion) => promotion.slug === slug)?.color ?? "#7A0BA0";
  return svg(
    640,
    360,
    `<defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="${color}"/><stop offset="1" stop-color="#17181D"/></linearGradient>
<radialGradient id="l"><stop stop-color="#fff" stop-opacity=".4"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
<rect width="640" height="360" fill="url(#g)"/><circle cx="320" cy="150" r="260" fill="url(#l)"/>${scenes[slug] ?? defaultScene}`,
  );
}
