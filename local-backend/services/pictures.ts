import { type Answer, type Call, refuse, type Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { promotions } from "../world/promotions.ts";
import { between, seededRandom } from "../world/random.ts";
import { states } from "../world/states.ts";

const kinds = ["fine", "unsupported", "broken", "damaged"] as const;
/** What the resizing address does. */
const resizeSwitch = defineSwitch("pictures.resize", kinds);
/** What the addresses of players' photos do. */
const photoSwitch = defineSwitch("pictures.photos", kinds);

const failures: Record<(typeof kinds)[number], Answer | undefined> = {
  fine: undefined,
  unsupported: { status: 415, text: "This kind of picture is not supported." },
  broken: { status: 500, text: "Out of order" },
  damaged: { headers: { "content-type": "image/png" }, text: "not a picture" },
};

const accent = "#D95CFF";
const font = `font-family="-apple-system, Roboto, Helvetica, Arial, sans-serif" font-weight="800"`;

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const isColor = (text = "") => /^[0-9A-Fa-f]{6}$/.test(text);
const escapeText = (text: string) => text.replace(/[<&"]/g, "");

/** How bright a colour looks, from 0 to 1. */
function lightOf(color: string) {
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map(
    (at) => (Number.parseInt(color.slice(at, at + 2), 16) / 255) ** 2.2,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** The second colour where it can be read on the first, else white or black. */
function inkOn(primary: string, secondary: string) {
  const ground = lightOf(primary);
  const contrast = (ink: number) => (Math.max(ink, ground) + 0.05) / (Math.min(ink, ground) + 0.05);
  if (contrast(lightOf(secondary)) >= 3) return secondary;
  return contrast(1) >= 3 ? "FFFFFF" : "000000";
}

/** "DEN-0E2240-FEC524": a badge in the team's colours. */
function drawTeam(name: string) {
  const [code = "", primary, secondary] = name.split("-");
  if (!primary || !secondary || !isColor(primary) || !isColor(secondary)) return;
  const ink = inkOn(primary, secondary);
  return svg(
    128,
    128,
    `<path d="M64 4 120 22v44c0 30-24 50-56 58C32 116 8 96 8 66V22Z" fill="#${primary}" stroke="#${ink}" stroke-width="6"/>
<text x="64" y="${code.length > 2 ? 78 : 80}" ${font} font-size="${code.length > 2 ? 38 : 46}" text-anchor="middle" fill="#${ink}">${escapeText(code)}</text>`,
  );
}

const skins = ["#F1C9A5", "#D9A066", "#B07B4F", "#8D5524", "#5C3A21"];
const hairs = ["#1B1512", "#3B2417", "#6B4423", "#A9743A"];
const shirts = ["#1D428A", "#7A0BA0", "#0B6E5A", "#A8461E", "#8A1238", "#2F3038"];

/** An invented face, always the same for the same id, before nothing. */
function drawPlayer(id: string) {
  const random = seededRandom(`face ${id}`);
  const oneOf = (values: string[]) => values[between(random, 0, values.length - 1)];
  const [skin, hair, shirt] = [oneOf(skins), oneOf(hairs), oneOf(shirts)];
  const top = between(random, 34, 52);
  const beard = random() > 0.5 ? `<path d="M88 118c4 34 60 34 64 0-10 14-54 14-64 0Z" fill="${hair}"/>` : "";
  return svg(
    240,
    240,
    `<path d="M20 240c2-46 34-60 72-66h56c38 6 70 20 72 66Z" fill="${shirt}"/>
<path d="M98 140h44v36c-8 16-36 16-44 0Z" fill="${skin}"/><path d="M98 150c10 14 34 14 44 0v10c-10 12-34 12-44 0Z" opacity=".18"/>
<ellipse cx="120" cy="102" rx="38" ry="48" fill="${skin}"/>${beard}
<path d="M80 98c-6-${top} 22-62 42-60 24-2 46 18 40 60-6-20-14-28-40-28s-36 8-42 28Z" fill="${hair}"/>
<circle cx="106" cy="104" r="4" fill="#1B1512"/><circle cx="134" cy="104" r="4" fill="#1B1512"/>
<path d="M108 128c6 6 18 6 24 0" stroke="#1B1512" stroke-width="3" stroke-linecap="round" fill="none" opacity=".7"/>`,
  );
}

const drawLeague = (name: string) =>
  svg(
    128,
    128,
    `<circle cx="64" cy="64" r="60" fill="#2F3038"/><text x="64" y="76" ${font} font-size="${name.length > 4 ? 24 : 34}" text-anchor="middle" fill="#EDEFF3">${escapeText(name.replace(/_/g, " "))}</text>`,
  );

const brands: Record<string, [text: string, color: string]> = {
  visa: ["VISA", "#1A4FA3"],
  mastercard: ["MC", "#B3401B"],
  card: ["CARD", "#43444F"],
  bank: ["BANK", "#0B6E5A"],
  paypal: ["PP", "#0B4A99"],
  venmo: ["V", "#1479C9"],
};

function drawPayment(name: string) {
  const [text, color] = brands[name] ?? [];
  return (
    text &&
    svg(
      96,
      64,
      `<rect width="96" height="64" rx="10" fill="${color}"/><text x="48" y="41" ${font} font-size="24" text-anchor="middle" fill="#fff">${text}</text>`,
    )
  );
}

const drawPromotion = (slug: string) => {
  const color = promotions.find((promotion) => promotion.slug === slug)?.color ?? "#7A0BA0";
  return svg(
    640,
    360,
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${color}"/><stop offset="1" stop-color="#101114"/></linearGradient></defs>
<rect width="640" height="360" fill="url(#g)"/><circle cx="520" cy="90" r="150" fill="#fff" opacity=".08"/><circle cx="470" cy="210" r="90" fill="#fff" opacity=".08"/>
<path d="m498 92 20 42 46 6-34 32 9 46-41-23-41 23 9-46-34-32 46-6Z" fill="#fff" opacity=".85"/>`,
  );
};

const card = (x: number, y: number, turn: number, player: string, line: string, isMore: boolean) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><rect width="190" height="250" rx="22" fill="#202126" stroke="#2F3038" stroke-width="2"/>
<svg x="35" y="14" width="120" height="120" viewBox="0 0 240 240">${drawPlayer(player).replace(/^<svg[^>]*>|<\/svg>$/g, "")}</svg>
<text x="95" y="168" ${font} font-size="28" text-anchor="middle" fill="#EDEFF3">${line}</text>
<rect x="16" y="190" width="76" height="42" rx="10" fill="${isMore ? accent : "#2F3038"}"/><rect x="98" y="190" width="76" height="42" rx="10" fill="${isMore ? "#2F3038" : accent}"/>
<text x="54" y="217" ${font} font-size="16" text-anchor="middle" fill="#fff">More</text><text x="136" y="217" ${font} font-size="16" text-anchor="middle" fill="#fff">Less</text></g>`;

const oddsRow = (y: number, name: string, odds: string, isChosen: boolean) =>
  `<rect x="70" y="${y}" width="340" height="64" rx="14" fill="#202126" stroke="#2F3038" stroke-width="2"/>
<text x="94" y="${y + 40}" ${font} font-size="20" fill="#EDEFF3">${name}</text>
<rect x="306" y="${y + 10}" width="92" height="44" rx="10" fill="${isChosen ? accent : "#2F3038"}"/><text x="352" y="${y + 39}" ${font} font-size="19" text-anchor="middle" fill="#fff">${odds}</text>`;

const glow = `<defs><radialGradient id="g"><stop stop-color="#B40DE7" stop-opacity=".55"/><stop offset="1" stop-color="#B40DE7" stop-opacity="0"/></radialGradient></defs><circle cx="240" cy="200" r="200" fill="url(#g)"/>`;

const launchPictures: Record<string, string> = {
  picks: svg(480, 400, glow + card(48, 92, -8, "1", "24.5 PTS", true) + card(246, 62, 7, "7", "6.5 AST", false)),
  sportsbook: svg(
    480,
    400,
    glow +
      oddsRow(70, "Denver", "-110", true) +
      oddsRow(146, "Boston", "+130", false) +
      oddsRow(222, "Next basket: 3", "+210", true),
  ),
};

/** Where each product is offered: one square a state, striped where both are. */
const drawStates = () => {
  const cell = 28;
  const squares = states.map(({ code, column, row, products, isIneligible }) => {
    const kind = products.length > 1 ? "url(#both)" : products[0] === "betting" ? "#F8E0FF" : accent;
    const fill = isIneligible ? "#2F3038" : kind;
    const [x, y] = [4 + column * cell, row * cell];
    return `<rect x="${x}" y="${y}" width="26" height="26" rx="5" fill="${fill}"/><text x="${x + 13}" y="${y + 17}" ${font} font-size="10" text-anchor="middle" fill="${isIneligible ? "#959AA6" : "#101114"}">${code}</text>`;
  });
  const stripes = `<defs><pattern id="both" width="5" height="5" patternUnits="userSpaceOnUse" patternTransform="rotate(45)"><rect width="5" height="5" fill="${accent}"/><rect width="1.5" height="5" fill="#F8E0FF"/></pattern></defs>`;
  return svg(345, 225, stripes + squares.join(""));
};

const drawings: Record<string, (name: string) => string | undefined> = {
  teams: drawTeam,
  players: drawPlayer,
  leagues: drawLeague,
  payment: drawPayment,
  promotions: drawPromotion,
  links: drawPromotion,
  launch: (name) => launchPictures[name],
};

function draw(path: string): Answer {
  const [folder = "", file = ""] = path.split("/");
  const name = decodeURIComponent(file).replace(/\.svg$/, "");
  const picture = path === "states.svg" ? drawStates() : file.endsWith(".svg") && drawings[folder]?.(name);
  if (!picture) return { status: 404, text: "There is no such picture." };
  return { headers: { "content-type": "image/svg+xml", "cache-control": "max-age=3600" }, text: picture };
}

const folder = "/services/pictures/";

function resize({ params }: Call): Answer {
  if (!/^width=\d+$/.test(params.width ?? "")) refuse(400, "width_missing", "The width is missing.");
  const failure = failures[resizeSwitch.value];
  if (failure) return failure;
  const source = params.source ?? "";
  const start = source.indexOf(folder);
  return start < 0 ? { status: 404, text: "The source is unknown here." } : draw(source.slice(start + folder.length));
}

/** Every picture of the world, drawn when it is asked for, and the address that resizes them. */
const pictures: Service = {
  routes: {
    [`GET ${folder}:path*`]: ({ params: { path = "" } }) =>
      (path.startsWith("players/") && failures[photoSwitch.value]) || draw(path),
    "GET /services/cdn/image/:width/:source*": resize,
  },
};

export default pictures;
