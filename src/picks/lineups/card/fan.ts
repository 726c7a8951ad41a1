import type { ViewStyle } from "react-native";

export const groupSize = { width: 64, height: 56 };

type Place = {
  at: [left: number, top: number];
  moved: [x: number, y: number];
  degrees: number;
  scale: number;
  zIndex: number;
  shadow: string;
};

const place = ({ at: [left, top], moved: [translateX, translateY], degrees, scale, zIndex, shadow }: Place) =>
  ({
    left,
    top,
    zIndex,
    boxShadow: shadow,
    transform: [{ translateX }, { translateY }, { rotate: `${degrees}deg` }, { scale }],
  }) satisfies ViewStyle;

const shadow = (opacity: number) => `0 2px 8px rgba(0, 0, 0, ${opacity})`;

/** Where the icons of one, two and three players lie. */
export const iconPlaces: ViewStyle[][] = [
  [place({ at: [8, -6], moved: [0, 0], degrees: 0, scale: 25 / 34, zIndex: 1, shadow: shadow(0.8) })],
  [
    place({ at: [4, 3], moved: [-10.2, -9.9], degrees: -10, scale: 22 / 34, zIndex: 1, shadow: shadow(0.8) }),
    place({ at: [28.25, 7.5], moved: [-8.4, -12.1], degrees: 15, scale: 22 / 34, zIndex: -1, shadow: shadow(0.4) }),
  ],
  [
    place({ at: [7, 3], moved: [-6.4, -9.1], degrees: -20, scale: 25 / 34, zIndex: 3, shadow: shadow(0.8) }),
    place({ at: [18, 3], moved: [-8.5, -12], degrees: 5, scale: 22 / 34, zIndex: 2, shadow: shadow(0.4) }),
    place({ at: [29, 7], moved: [-10.6, -15], degrees: 30, scale: 19 / 34, zIndex: 1, shadow: shadow(0.2) }),
  ],
];

/** Where the badge of boosted picks lies on them. */
export const badgePlaces: ViewStyle[] = [
  { left: 23, top: 30 },
  { left: 23, top: 30 },
  { left: 40, top: 30 },
];
