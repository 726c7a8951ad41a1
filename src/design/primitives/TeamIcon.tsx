import { StyleSheet, View } from "react-native";
import { designSystem } from "../tokens/designSystem";
import { Picture } from "./Picture";
import { TeamLogoFallbackText } from "./TeamLogoFallbackText";
import { Text } from "./Text";

const SIZE = 24;

type Props = {
  /** Address of the team's picture. */
  teamIcon?: string;
  teamColor?: string;
  borderColor?: string;
  text?: string;
  shouldDisplayTeamName?: boolean;
  onLoadImage?: () => void;
};

const nameSize = (name: string) => (name.length <= 2 ? 12 : name.length <= 4 ? 8 : 5);

function Content({ teamIcon, text = "", shouldDisplayTeamName, onLoadImage }: Props) {
  if (shouldDisplayTeamName) {
    return (
      <TeamLogoFallbackText
        height={SIZE}
        teamName={text}
        variant="iconFallback"
        textColor="gray1"
        showFullTeamName
        fontSize={nameSize(text)}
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
