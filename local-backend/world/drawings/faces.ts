/*
 * Turns an id into an SVG fragment of a face by picking colours, hair and beard from a random
 * sequence seeded with the id. The picks take their numbers in a fixed order, so adding, removing
 * or moving one changes the faces of existing ids, as does editing the colour lists.
 */
import { between, seededRandom } from "../random.ts";

const skins = ["#F1C9A5", "#D9A066", "#B07B4F", "#8D5524", "#5C3A21"];
const hairs = ["#1B1512", "#3B2417", "#6B4423", "#A9743A"];
const shirts = ["#1D428A", "#7A0BA0", "#0B6E5A", "#A8461E", "#8A1238", "#2F3038"];

/** Draws an invented face, 240 pixels wide and high, always the same for the same id. */
export function drawFace(id: string) {
  const random = seededRandom(`face ${id}`);
  const oneOf = (values: string[]) => values[between(random, 0, values.length - 1)];
  const [skin, hair, shirt] = [oneOf(skins), oneOf(hairs), oneOf(shirts)];
  // This becomes an upward offset in the hair's outline, so a greater number lifts its left side.
  const top = between(random, 34, 52);
  const beard = random() > 0.5 ? `<path d="M88 118c4 34 60 34 64 0-10 14-54 14-64 0Z" fill="${hair}"/>` : "";
  return `<path d="M20 240c2-46 34-60 72-66h56c38 6 70 20 72 66Z" fill="${shirt}"/>
<path d="M98 140h44v36c-8 16-36 16-44 0Z" fill="${skin}"/><path d="M98 150c10 14 34 14 44 0v10c-10 12-34 12-44 0Z" opacity=".18"/>
<ellipse cx="120" cy="102" rx="38" ry="48" fill="${skin}"/>${beard}
<path d="M80 98c-6-${top} 22-62 42-60 24-2 46 18 40 60-6-20-14-28-40-28s-36 8-42 28Z" fill="${hair}"/>
<circle cx="106" cy="104" r="4" fill="#1B1512"/><circle cx="134" cy="104" r="4" fill="#1B1512"/>
<path d="M108 128c6 6 18 6 24 0" stroke="#1B1512" stroke-width="3" stroke-linecap="round" fill="none" opacity=".7"/>`;
}
