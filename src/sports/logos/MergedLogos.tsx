import { StyleSheet, View, type ViewStyle } from "react-native";
import { designSystem } from "../../design/tokens/designSystem";
import { UNKNOWN_TEAM_COLOR } from "./getLogoColors";
import { Logo, type LogoProps } from "./Logo";

type LogoEntry = { icon?: string | null; color?: string | null };
/** Values for the first logo, which is in front, and the second. */
type Pair<Value> = readonly [Value, Value];

type Props = Pick<
  LogoProps,
  | "renderMode"
  | "playerImageSizes"
  | "imagePlayerBgColor"
  | "mode"
  | "shouldShowFallbackLogo"
  | "league"
  | "showFullTeamName"
> & {
  logos: readonly (LogoEntry | null | undefined)[];
  backdropSizes?: Pair<number>;
  logoSizes?: Pair<number>;
  /** How far the second backdrop slides under the first. */
  overlap?: number;
  borderColor?: string;
  /** By default the first backdrop has a narrow border, and the second none. */
  borderWidth?: number;
  imageShape?: "circle" | "square";
  /** Only square backdrops use it. */
  borderRadius?: number;
  /** The colours of short codes shown instead of logos. Shields have no code: these are their second colours. */
  teamFallbackTextColors?: Pair<string>;
  teamShortCodes?: Pair<string | null | undefined>;
  /** The sizes of short codes that are shown whole instead of a logo. */
  fontSizes?: Pair<number>;
};

const FIRST_BORDER_WIDTH = 2;

const { gray1, gray4, gray7 } = designSystem.colors;

type Coloring = Required<Pick<Props, "teamFallbackTextColors">> &
  Pick<Props, "renderMode" | "shouldShowFallbackLogo" | "imagePlayerBgColor">;

function getBackgroundColor(logos: Pair<LogoEntry>, coloring: Coloring): Pair<string> {
  if (coloring.renderMode === "shield" && coloring.shouldShowFallbackLogo) {
    // The shields' second colours are also the backgrounds.
    const areColorsUnknown = logos.every(({ color }) => color === UNKNOWN_TEAM_COLOR);
    return areColorsUnknown ? [gray7, gray7] : coloring.teamFallbackTextColors;
  }
  const colorOf = ({ color }: LogoEntry) => color || coloring.imagePlayerBgColor || gray4;
  return [colorOf(logos[0]), colorOf(logos[1])];
}

/** Two teams or fighters as overlapping badges. */
export function MergedLogos({
  logos: [first, second],
  backdropSizes = [36, 36],
  logoSizes = [24, 24],
  overlap = 8,
  borderColor = "transparent",
  borderWidth,
  imageShape = "circle",
  borderRadius = 10,
  teamFallbackTextColors = [gray1, gray1],
  teamShortCodes = ["", ""],
  fontSizes = [12, 12],
  ...shared
}: Props) {
  if (!first || !second) return null;
  const logos = [first, second] as const;
  const backgrounds = getBackgroundColor(logos, { ...shared, teamFallbackTextColors });
  const isSquare = imageShape === "square";

  const backdrops: Pair<ViewStyle> = [
    {
      zIndex: 1,
      borderWidth: borderWidth ?? FIRST_BORDER_WIDTH,
      // `borderRadius` is measured inside the default border, but outside a given one.
      borderRadius: isSquare
        ? borderRadius + (borderWidth === undefined ? FIRST_BORDER_WIDTH : 0)
        : backdropSizes[0] / 2,
    },
    {
      borderWidth,
      borderRadius: isSquare ? borderRadius : backdropSizes[1] / 2,
      marginLeft: -overlap,
    },
  ];

  return (
    <View style={styles.pair}>
      {([0, 1] as const).map((index) => (
        <View
          key={index}
          style={[
            styles.backdrop,
            { width: backdropSizes[index], height: backdropSizes[index], borderColor },
            { backgroundColor: backgrounds[index] },
            backdrops[index],
          ]}
        >
          <Logo
            {...shared}
            isFirst={index === 0}
            icon={logos[index].icon}
            logoSize={logoSizes[index]}
            logoStyle={[styles.logoBox, { width: logoSizes[index], height: logoSizes[index] }]}
            teamShortCode={teamShortCodes[index]}
            teamFallbackTextColor={teamFallbackTextColors[index]}
            fontSize={fontSizes[index]}
            primaryColor={logos[index].color}
            secondaryColor={teamFallbackTextColors[index]}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: "row", alignItems: "center" },
  backdrop: { overflow: "hidden", alignItems: "center", justifyContent: "center" },
  logoBox: { alignItems: "center", justifyContent: "center" },
});
