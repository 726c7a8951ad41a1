import { useMemo } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Picture } from "../../design/primitives/Picture";
import { TeamLogoFallbackText } from "../../design/primitives/TeamIcon";
import { VectorPicture } from "../../design/primitives/VectorPicture";
import { designSystem } from "../../design/tokens/designSystem";
import type { League } from "../../foundation/graphql/enumerations";
import { drawShield, replaceIcon } from "./drawings";
import { PlayerImage } from "./PlayerImage";

export type LogoProps = {
  /** "player" and "playerAndTeam" show photos, "shield" a shield where a logo is missing, others the team's code. */
  renderMode?: "player" | "playerAndTeam" | "shield" | "team";
  playerImageSizes?: { width: number; height: number };
  logoSize: number;
  imagePlayerBgColor?: string | null;
  /** Address of the picture. */
  icon?: string | null;
  /** Leaves the picture out even when there is one. */
  shouldShowFallbackLogo?: boolean;
  isFirst?: boolean;
  /** "replace" marks the second logo as the one to be replaced. */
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
  if (icon && !props.shouldShowFallbackLogo) {
    return (
      <>
        <Picture source={icon} width={logoSize} height={logoSize} />
        {props.mode === "replace" && !props.isFirst && (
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

/** What one badge shows: a photo, a logo, a shield or the team's code. */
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
