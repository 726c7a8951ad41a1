/*
 * Draws pictures as SVG text and serves them by two routes, one for a picture's own path and one
 * for a resizing address that contains the picture's address. Both end in `draw`, which chooses a
 * drawing function by folder and answers 404 when that returns nothing. Before drawing, a route
 * may find a response in `failures` under its switch's value, and that response replaces the
 * picture. The launch pictures are made once at load, the others on request.
 */
import { refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { drawEmblem } from "../world/drawings/emblems.ts";
import { drawFace } from "../world/drawings/faces.ts";
import { drawPoster } from "../world/drawings/posters.ts";
import { accent, font, svg, transform } from "../world/drawings/svg.ts";
import { leagues } from "../world/picks/leagues.ts";
import type { League } from "../world/picks/schema.ts";
import { states } from "../world/states.ts";

const responseKinds = ["fine", "unsupported", "broken", "damaged"] as const;
/** How the service responds to requests for resized pictures. */
const resizeSwitch = defineSwitch("pictures.resize", responseKinds);
/** How it responds to requests for players' photos. */
const photoSwitch = defineSwitch("pictures.photos", responseKinds);

/**
 * `fine` has no response, so callers can test the result and go on to draw. `damaged` sets no
 * status, just like a drawn picture, so a client notices it only when decoding the image.
 */
const failures: Record<(typeof responseKinds)[number], ServiceResponse | undefined> = {
  fine: undefined,
  unsupported: { status: 415, text: "This kind of picture is not supported." },
  broken: { status: 500, text: "Out of order" },
  damaged: { headers: { "content-type": "image/png" }, text: "not a picture" },
};

const isColor = (text = "") => /^[0-9A-Fa-f]{6}$/.test(text);
/**
 * Deletes the characters that could open a tag or an entity or end a quoted attribute: "A&B"
 * becomes "AB".
 */
const removeMarkup = (text: string) => text.replace(/[<&"]/g, "");

/** Returns the relative luminance of a colour like "0E2240", from 0 to 1. */
function luminanceOf(color: string) {
  // Scales two hex digits to 0 to 1 and roughly undoes the gamma: "22" is 34, 34 / 255 is 0.133,
  // and its power of 2.2 is about 0.012.
  const channel = (start: number) => (Number.parseInt(color.slice(start, start + 2), 16) / 255) ** 2.2;
  return 0.2126 * channel(0) + 0.7152 * channel(2) + 0.0722 * channel(4);
}

/** The contrast that accessibility guidelines require of large text. */
const MIN_CONTRAST = 3;

/** Returns the second colour if it is legible on the first, otherwise white or black. */
function textColorOn(primary: string, secondary: string) {
  const background = luminanceOf(primary);
  // The 0.05 keeps the ratio finite on black, so it runs from 1 to 21. "FEC524" on "0E2240" gives
  // about 0.667 / 0.062, or 10.7, and passes.
  const isLegible = (textLuminance: number) =>
    (Math.max(textLuminance, background) + 0.05) / (Math.min(textLuminance, background) + 0.05) >= MIN_CONTRAST;
  if (isLegible(luminanceOf(secondary))) return secondary;
  // White passes up to a background luminance of 0.3, since 1.05 / 0.35 is 3. Above that, black
  // has a contrast of more than 7.
  return isLegible(/* white */ 1) ? "FFFFFF" : "000000";
}

/** Draws a badge in the team's colours: "DEN-0E2240-FEC524". */
function drawTeam(name: string) {
  const [code = "", primary, secondary] = name.split("-");
  // The colours go into the markup unescaped, so anything but six hex digits ends here. Returning
  // nothing becomes a 404 in `draw`.
  if (!primary || !secondary || !isColor(primary) || !isColor(secondary)) return;
  const ink = textColorOn(primary, secondary);
  return svg(
    128,
    128,
    `<path d="M64 4 120 22v44c0 30-24 50-56 58C32 116 8 96 8 66V22Z" fill="#${primary}" stroke="#${ink}" stroke-width="6"/>
<text x="64" y="${code.length > 2 ? 78 : 80}" ${font} font-size="${code.length > 2 ? 38 : 46}" text-anchor="middle" fill="#${ink}">${removeMarkup(code)}</text>`,
  );
}

const brands: Record<string, [text: string, color: string]> = {
  visa: ["VISA", "#1A4FA3"],
  mastercard: ["MC", "#B3401B"],
  card: ["CARD", "#43444F"],
  bank: ["BANK", "#0B6E5A"],
  paypal: ["PP", "#0B4A99"],
  venmo: ["V", "#1479C9"],
};

function drawPayment(name: string) {
  // A name without an entry, such as "cheque", leaves `text` undefined, which is then returned in
  // place of a picture.
  const [text, color] = brands[name] ?? [];
  return (
    text &&
    svg(
      92,
      68,
      `<rect width="92" height="68" fill="${color}"/><text x="46" y="43" ${font} font-size="24" text-anchor="middle" fill="#fff">${text}</text>`,
    )
  );
}

/**
 * `x` and `y` place the top left corner, and the card turns around that corner by `angle` degrees,
 * clockwise if positive.
 */
type Card = { x: number; y: number; angle: number; playerId: string; line: string; isMore: boolean };

/** Draws a player's card with a line and the buttons "More" and "Less", one of them chosen. */
const card = ({ x, y, angle, playerId, line, isMore }: Card) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})"><rect width="190" height="250" rx="22" fill="#202126" stroke="#2F3038" stroke-width="2"/>
${transform({ x: 35, y: 14, scale: 0.5 }, drawFace(playerId))}
<text x="95" y="168" ${font} font-size="28" text-anchor="middle" fill="#EDEFF3">${line}</text>
<rect x="16" y="190" width="76" height="42" rx="10" fill="${isMore ? accent : "#2F3038"}"/><rect x="98" y="190" width="76" height="42" rx="10" fill="${isMore ? "#2F3038" : accent}"/>
<text x="54" y="217" ${font} font-size="16" text-anchor="middle" fill="#fff">More</text><text x="136" y="217" ${font} font-size="16" text-anchor="middle" fill="#fff">Less</text></g>`;

type OddsRow = { y: number; name: string; odds: string; isChosen: boolean };

/** Draws a row with a bet and the button that shows its odds. */
const oddsRow = ({ y, name, odds, isChosen }: OddsRow) =>
  `<rect x="70" y="${y}" width="340" height="64" rx="14" fill="#202126" stroke="#2F3038" stroke-width="2"/>
<text x="94" y="${y + 40}" ${font} font-size="20" fill="#EDEFF3">${name}</text>
<rect x="306" y="${y + 10}" width="92" height="44" rx="10" fill="${isChosen ? accent : "#2F3038"}"/><text x="352" y="${y + 39}" ${font} font-size="19" text-anchor="middle" fill="#fff">${odds}</text>`;

/**
 * SVG paints in document order, so this has to come before the cards and rows to lie beneath them.
 */
const glow = `<defs><radialGradient id="g"><stop stop-color="#B40DE7" stop-opacity=".55"/><stop offset="1" stop-color="#B40DE7" stop-opacity="0"/></radialGradient></defs><circle cx="240" cy="200" r="200" fill="url(#g)"/>`;

const launchPictures: Record<string, string> = {
  picks: svg(
    480,
    400,
    glow +
      card({ x: 48, y: 92, angle: -8, playerId: "1", line: "24.5 PTS", isMore: true }) +
      card({ x: 246, y: 62, angle: 7, playerId: "7", line: "6.5 AST", isMore: false }),
  ),
  sportsbook: svg(
    480,
    400,
    glow +
      oddsRow({ y: 70, name: "Denver", odds: "-110", isChosen: true }) +
      oddsRow({ y: 146, name: "Boston", odds: "+130", isChosen: false }) +
      oddsRow({ y: 222, name: "Next basket: 3", odds: "+210", isChosen: true }),
  ),
};

/** Draws a tile map of the states with each product. States with both are striped. */
const drawStates = () => {
  const cell = 28;
  const squares = states.map(({ code, column, row, products, isIneligible }) => {
    // Matters only for states with fewer than two products. An empty list also ends up with the
    // accent colour.
    const onlyProductColor = products[0] === "betting" ? "#F8E0FF" : accent;
    const productColor = products.length > 1 ? "url(#both)" : onlyProductColor;
    // Ineligibility outranks the products: such a state is grey even if it has both.
    const fill = isIneligible ? "#2F3038" : productColor;
    const x = 4 + column * cell;
    const y = row * cell;
    return `<rect x="${x}" y="${y}" width="26" height="26" rx="5" fill="${fill}"/><text x="${x + 13}" y="${y + 17}" ${font} font-size="10" text-anchor="middle" fill="${isIneligible ? "#959AA6" : "#101114"}">${code}</text>`;
  });
  const stripes = `<defs><pattern id="both" width="5" height="5" patternUnits="userSpaceOnUse" patternTransform="rotate(45)"><rect width="5" height="5" fill="${accent}"/><rect width="1.5" height="5" fill="#F8E0FF"/></pattern></defs>`;
  // The width has room for columns 0 to 11, the last ending at 4 + 11 * 28 + 26 = 338, and the
  // height for rows 0 to 7, ending at 222.
  return svg(345, 225, stripes + squares.join(""));
};

const drawings: Record<string, (name: string) => string | undefined> = {
  teams: drawTeam,
  players: (id) => svg(240, 240, drawFace(id)),
  // The cast checks nothing. For an unknown league `?.` passes on an undefined sport instead of
  // throwing.
  leagues: (league) => svg(128, 128, drawEmblem(league, leagues[league as League]?.sport)),
  payment: drawPayment,
  promotions: drawPoster,
  links: drawPoster,
  launch: (name) => launchPictures[name],
};

function draw(path: string): ServiceResponse {
  const [folder = "", file = ""] = path.split("/");
  const name = decodeURIComponent(file).replace(/\.svg$/, "");
  // The map of states lies in no folder, so it is matched by its whole path first. Elsewhere a
  // file without ".svg" or an unknown folder gives a falsy value and so a 404.
  const picture = path === "states.svg" ? drawStates() : file.endsWith(".svg") && drawings[folder]?.(name);
  if (!picture) return { status: 404, text: "There is no such picture." };
  return { headers: { "content-type": "image/svg+xml", "cache-control": "max-age=3600" }, text: picture };
}

const picturesPath = "/services/pictures/";

/** Serves the picture as it is: it is an SVG, which fits any width. */
function serveResized({ params }: ServiceRequest): ServiceResponse {
  // Only the form is checked, as in "width=128"; the number has no effect on the drawing.
  if (!/^width=\d+$/.test(params.width ?? "")) refuse(400, "width_missing", "The width is missing.");
  const failure = failures[resizeSwitch.value];
  if (failure) return failure;
  const source = params.source ?? "";
  const start = source.indexOf(picturesPath);
  return start < 0
    ? { status: 404, text: "The source is unknown here." }
    : draw(source.slice(start + picturesPath.length));
}

/** Pictures, drawn on request. */
const pictures: Service = {
  routes: {
    // For `fine` the lookup is undefined, so `||` goes on to draw. Folders other than "players/"
    // skip the switch.
    [`GET ${picturesPath}:path*`]: ({ params: { path = "" } }) =>
      (path.startsWith("players/") && failures[photoSwitch.value]) || draw(path),
    "GET /services/cdn/image/:width/:source*": serveResized,
  },
};

export default pictures;
