import { StyleSheet, View } from "react-native";
import { type ColorName, designSystem } from "../tokens/designSystem";
import type { TextVariant } from "../tokens/theme";
import { useOswald } from "../tokens/typefaces";
import { Picture } from "./Picture";
import { Text } from "./Text";

type FallbackProps = {
  height: number;
  teamName: string;
  /** The name of a colour, or a team's own colour. */
  textColor?: ColorName | (string & {});
  variant?: TextVariant;
  /** Shows the whole name at `fontSize`, not just its first character. */
  showFullTeamName?: boolean;
  fontSize?: number;
};

export const TeamLogoFallbackText = ({
  height,
  teamName,
  textColor = "gray1",
  variant = "teamLogoFallback",
  showFullTeamName = false,
  fontSize,
}: FallbackProps) => (
  <Text
    variant={variant}
    fontFamily={useOswald()}
    lineHeight={height}
    textAlign="center"
    style={{ color: designSystem.colors[textColor as ColorName] ?? textColor }}
    fontSize={showFullTeamName ? fontSize : undefined}
  >
    {showFullTeamName ? teamName : teamName.charAt(0)}
  </Text>
);

const SIZE = 24;

type Props = {
  /** The URL of the team's logo. */
  teamIcon?: string;
  teamColor?: string;
  borderColor?: string;
  text?: string;
  shouldDisplayTeamName?: boolean;
  onLoadImage?: () => void;
};

function getNameFontSize(name: string) {
  if (name.length <= 2) return 12;
  return name.length <= 4 ? 8 : 5;
}

function Content({ teamIcon, text = "", shouldDisplayTeamName, onLoadImage }: Props) {
  if (shouldDisplayTeamName) {
    return (
      <TeamLogoFallbackText
        height={SIZE}
        teamName={text}
        variant="iconFallback"
        textColor="gray1"
        showFullTeamName
        fontSize={getNameFontSize(text)}
      />
    );
  }
  if (text) {
    return (
      <Text fontSize={8} fontWeight="600">
        {text}
      </Text>
    );
  }
  return <Picture source={teamIcon} width={16} height={16} onLoad={onLoadImage} />;
}

/** A team's round badge: its name, a short text or its picture. */
export const TeamIcon = (props: Props) => (
  <View
    style={[
      styles.badge,
      { backgroundColor: props.teamColor || designSystem.colors.gray4, borderColor: props.borderColor },
    ]}
  >
    <Content {...props} />
  </View>
);

const styles = StyleSheet.create({
  badge: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE,
    alignSelf: "center",
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
  },
});
