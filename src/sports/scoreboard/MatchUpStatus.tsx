import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import type { Theme, ThemeColor } from "../../design/tokens/theme";
import { useTranslation } from "../../foundation/texts/texts";
import type { MatchUpSpaces } from "./gridVariants";

export type MatchUp = {
  /** URLs of the teams' logos. Without one, only the team's code is shown. */
  awayTeamIcon?: string;
  homeTeamIcon?: string;
  awayTeamShortCode?: string;
  homeTeamShortCode?: string;
  /** The period and clock: "2nd, 12:34". */
  matchDetails?: string;
};

type Props = MatchUp & {
  maxMatchupWidth?: number;
  fontSize: number;
  innerPadding: keyof Theme["spacing"];
  logoWidth: number;
  logoHeight: number;
  sizedBoxDimensions: MatchUpSpaces;
  textColor?: ThemeColor;
};

type TeamProps = Pick<Props, "fontSize" | "logoWidth" | "logoHeight"> & {
  icon?: string;
  shortCode?: string;
  marginTop: number;
};

const TeamRow = memo(function TeamRow({ icon, shortCode, fontSize, logoWidth, logoHeight, marginTop }: TeamProps) {
  return (
    <View aria-hidden style={[styles.team, { marginTop }]}>
      {icon ? <Picture source={icon} width={logoWidth} height={logoHeight} /> : null}
      <Text variant="labelMedium" fontSize={fontSize} fontWeight="600" numberOfLines={1} flexShrink={1}>
        {shortCode}
      </Text>
    </View>
  );
});

/** The period and clock above the two teams. */
export function MatchUpStatus({
  awayTeamIcon,
  homeTeamIcon,
  awayTeamShortCode,
  homeTeamShortCode,
  matchDetails,
  maxMatchupWidth,
  innerPadding,
  sizedBoxDimensions: { aboveAwayTeam, betweenTeams, belowHomeTeam },
  textColor = "gray3",
  fontSize,
  logoWidth,
  logoHeight,
}: Props) {
  const { t } = useTranslation();
  const teamProps = { fontSize, logoWidth, logoHeight };
  return (
    <Box paddingRight={innerPadding} maxWidth={maxMatchupWidth} style={{ paddingBottom: belowHomeTeam }}>
      <Text
        variant="labelMedium"
        fontSize={fontSize}
        fontWeight="400"
        color={textColor}
        numberOfLines={1}
        marginTop="s2"
      >
        {matchDetails || t("box_score")}
      </Text>
      <TeamRow {...teamProps} icon={awayTeamIcon} shortCode={awayTeamShortCode} marginTop={aboveAwayTeam} />
      <TeamRow {...teamProps} icon={homeTeamIcon} shortCode={homeTeamShortCode} marginTop={betweenTeams} />
    </Box>
  );
}

const styles = StyleSheet.create({ team: { flexDirection: "row", alignItems: "center", gap: 8 } });
