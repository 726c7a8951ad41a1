import { useMemo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Picture } from "../../design/primitives/Picture";
import { TeamLogoFallbackText } from "../../design/primitives/TeamIcon";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { designSystem } from "../../design/tokens/designSystem";
import type { League } from "../../foundation/graphql/enumerations";
import { PlayerImage } from "./PlayerImage";

/** A shield in two colours, for a team without a logo. */
const drawShield = (primaryColor: string, secondaryColor: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16"><path d="M8 .8 14.2 2.8V7.6C14.2 11.4 11.6 13.9 8 15.3 4.4 13.9 1.8 11.4 1.8 7.6V2.8Z" fill="${primaryColor}"/><path d="M8 2.6 12.6 4.1V7.6C12.6 10.4 10.8 12.3 8 13.5Z" fill="${secondaryColor}"/></svg>`;

/** Two arrows that form a circle. */
const replaceIcon = `<svg xmlns="http://www.w3.org/2000/svg" width="29" height="28" viewBox="0 0 29 28"><defs><clipPath id="box"><path d="M0 0H28V28H0Z"/></clipPath></defs><g clip-path="url(#box)" fill="#1E1F24"><path d="M14 4.7A9.3 9.3 0 0 0 4.7 14H7A7 7 0 0 1 14 7V10.5L19.2 5.8 14 1.2Z"/><path d="M14 23.3A9.3 9.3 0 0 0 23.3 14H21A7 7 0 0 1 14 21V17.5L8.8 22.2 14 26.8Z"/></g></svg>`;

export type LogoProps = {
  /**
   * "player" and "playerAndTeam" both show a photo. The others show a logo, and where it is missing, "shield" shows a shield and "team"
   * the team's code.
   */
  renderMode?: "player" | "playerAndTeam" | "shield" | "team";
  playerImageSizes?: { width: number; height: number };
  logoSize: number;
  imagePlayerBgColor?: string | null;
  /** The URL of the picture. */
  icon?: string | null;
  /** Hides the logo even if there is one. */
  shouldShowFallbackLogo?: boolean;
  /** Whether it is the first of two merged logos. */
  isFirst?: boolean;
  /** "replace" shows arrows over the second of two logos, as the one that gets replaced. */
  mode?: "players" | "replace";
  teamShortCode?: string | null;
  logoStyle?: StyleProp<ViewStyle>;
  teamFallbackTextColor?: string;
  league?: League | null;
  /** Shows the whole code, not just its first letter. */
  showFullTeamName?: boolean;
  fontSize?: number;
  primaryColor?: string | null;
  secondaryColor?: string | null;
};

const Shield = ({ size, primary, secondary }: { size: number; primary: string; secondary: string }) => (
  <VectorPicture
    drawing={useMemo(() => drawShield(primary, secondary), [primary, secondary])}
    width={size}
    height={size}
  />
);

function LogoContent(props: LogoProps) {
  const { icon, logoSize, renderMode } = props;
  const isReplaceable = props.mode === "replace" && !props.isFirst;
  if (icon && !props.shouldShowFallbackLogo) {
    return (
      <>
        <Picture source={icon} width={logoSize} height={logoSize} />
        {isReplaceable && (
          <View style={styles.replaceIcon}>
            <VectorPicture drawing={replaceIcon} width={29} height={28} />
          </View>
        )}
      </>
    );
  }
  if (renderMode === "shield") {
    const { gray3, gray1 } = designSystem.colors;
    return <Shield size={logoSize} primary={props.primaryColor || gray3} secondary={props.secondaryColor || gray1} />;
  }
  return (
    <TeamLogoFallbackText
      height={logoSize - 1}
      teamName={props.teamShortCode ?? ""}
      variant="iconFallback"
      textColor={props.teamFallbackTextColor}
      showFullTeamName={props.showFullTeamName}
      fontSize={props.fontSize}
    />
  );
}

/** A photo, logo, shield or team code. */
export const Logo = (props: LogoProps) =>
  props.renderMode === "player" || props.renderMode === "playerAndTeam" ? (
    <PlayerImage
      url={props.icon}
      playerImageSizes={props.playerImageSizes}
      imageBackgroundColor={props.imagePlayerBgColor}
      league={props.league}
    />
  ) : (
    <View style={props.logoStyle}>
      <LogoContent {...props} />
    </View>
  );

const styles = StyleSheet.create({
  replaceIcon: { position: "absolute", alignSelf: "center" },
});
