import type { ReactElement } from "react";
import { StyleSheet, View } from "react-native";
import { Row } from "../../design/primitives/Box";
import { Spoken } from "../../design/primitives/Spoken";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { isAndroid } from "../../device/platform/platform";
import { getNonRegularProjections } from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { AnchorIcon, BoostedIcon, EdgeIcon, SpecialDiscountIcon, SpecialIncreaseIcon } from "./icons/typeIcons";

const { colors } = designSystem;

type Badge = { name: string; color: ColorName; icon: ReactElement; zIndex?: number; elevation?: number };
type Families = ReturnType<typeof getNonRegularProjections>;

const badges: [keyof Families, Badge][] = [
  [
    "hasSpecialDecreasedProjections",
    {
      name: "discounted",
      color: "special",
      icon: <SpecialDiscountIcon width={16} height={16} />,
      zIndex: 4,
      elevation: 3,
    },
  ],
  [
    "hasSpecialIncreasedProjections",
    { name: "increased", color: "surge", icon: <SpecialIncreaseIcon />, zIndex: 3, elevation: 2 },
  ],
  [
    "hasBoostedProjections",
    { name: "boosted", color: "boosted", icon: <BoostedIcon color={colors.boostedRocket} />, zIndex: 2 },
  ],
  [
    "hasEdgeProjections",
    { name: "edge", color: "edgeBlue", icon: <EdgeIcon color={colors.edgeLockshield} />, zIndex: 1 },
  ],
  ["hasAnchorProjections", { name: "anchor", color: "white", icon: <AnchorIcon /> }],
];

/** What a player's projections have beside regular ones: overlapping badges, one a family. */
export function GroupProjectionsIcons({ projections }: { projections: readonly Projection[] | null | undefined }) {
  const families = getNonRegularProjections(projections);
  const shown = badges.filter(([family]) => families[family]);
  if (!shown.length) return null;
  return (
    <Row marginRight="s4">
      <Spoken>{shown.map(([, { name }]) => name).join(", ")}</Spoken>
      {shown.map(([family, { color, icon, zIndex, elevation }], index) => (
        <View
          key={family}
          style={[
            styles.badge,
            { backgroundColor: colors[color], zIndex, elevation: isAndroid ? elevation : undefined },
            index > 0 && styles.tucked,
            index < shown.length - 1 && styles.parted,
          ]}
        >
          {icon}
        </View>
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  badge: { padding: 2, borderRadius: 6 },
  tucked: { marginLeft: -4 },
  parted: { borderRightWidth: 2, borderColor: "black" },
});
