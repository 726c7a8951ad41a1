import { gradientImage } from "./gradientImage";

type Gradient = Parameters<typeof gradientImage>[0];

// The `angle` of a gradient isn't that of CSS.
test.each<[name: string, gradient: Gradient, css: string]>([
  ["from left to right", { colors: ["#000000", "#FFFFFF"] }, "90.00deg, #000000 0.00%, #FFFFFF 100.00%"],
  [
    "angle 0 counts as no angle, so from left to right",
    { colors: ["#000000", "#FFFFFF"], angle: 0 },
    "90.00deg, #000000 0.00%, #FFFFFF 100.00%",
  ],
  [
    "angle 90 runs from right to left",
    { colors: ["#000000", "#FFFFFF"], angle: 90 },
    "-90.00deg, #000000 0.00%, #FFFFFF 100.00%",
  ],
  [
    "part of the way down",
    { colors: ["#000000", "#FFFFFF"], start: { x: 0.5, y: 0.25 }, end: { x: 0.5, y: 0.75 } },
    "180.00deg, #000000 25.00%, #FFFFFF 75.00%",
  ],
  [
    "fading in and out without grey",
    { colors: ["transparent", "#FF0000", "transparent"], positions: [0, 0.2, 1] },
    "90.00deg, rgba(255,0,0,0) 0.00%, #FF0000 20.00%, rgba(255,0,0,0) 100.00%",
  ],
])("a gradient: %s", (_, gradient, css) => {
  expect(gradientImage(gradient, { width: 56, height: 56 })).toEqual({ backgroundImage: `linear-gradient(${css})` });
});
