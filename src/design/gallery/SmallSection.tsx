import { useWindowDimensions } from "react-native";
import { InfoFilledIcon } from "../icons/infoIcons";
import { AlertIcon } from "../primitives/AlertIcon";
import { AnimatedPressableOpacity } from "../primitives/AnimatedPressableOpacity";
import { Badge } from "../primitives/Badge";
import { Box } from "../primitives/Box";
import { ButtonMore } from "../primitives/ButtonMore";
import { LinearGradient } from "../primitives/LinearGradient";
import { getRadialGradientStyle, RadialBackdrop } from "../primitives/RadialBackdrop";
import { TeamLogoFallbackText } from "../primitives/TeamIcon";
import { Text } from "../primitives/Text";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";
import { Example, SideBySide } from "./Example";

const { colors, shareGradients } = designSystem;

const GALLERY_PADDING = 16;

export default function SmallSection() {
  const galleryWidth = Math.min(useWindowDimensions().width, common.narrow.maxWidth);
  const backdropPosition = getRadialGradientStyle(galleryWidth - 2 * GALLERY_PADDING);
  return (
    <>
      <Example name="ButtonMore">
        <ButtonMore label="Deposit limits" />
        <ButtonMore label="Referrals">
          <Badge label="New" />
        </ButtonMore>
      </Example>
      <Example name="Badge">
        <SideBySide>
          <Badge label="Normal" />
          <Badge label="Error" type="error" />
          <Badge label="Info" type="info" leftIcon={<InfoFilledIcon width={14} height={14} />} />
        </SideBySide>
      </Example>
      <Example name="RadialBackdrop: its own colour, and a weak green">
        <Box overflow="hidden" gap="s16">
          <RadialBackdrop style={backdropPosition} />
          <RadialBackdrop color="green1" style={[backdropPosition, { opacity: 0.4 }]} />
        </Box>
      </Example>
      <Example name="LinearGradient: by angle, from left to right, from top to bottom">
        <SideBySide>
          <LinearGradient
            colors={shareGradients.instagram}
            positions={[0.169, 0.5622, 0.8612]}
            angle={134}
            width={56}
            height={56}
            style={{ borderRadius: 28 }}
          />
          <LinearGradient colors={shareGradients.whatsapp} style={{ width: 100, height: 56 }} />
          <LinearGradient
            colors={["transparent", colors.purple]}
            end={{ x: 0, y: 1 }}
            style={{ width: 100, height: 56 }}
          />
        </SideBySide>
      </Example>
      <Example name="AnimatedPressableOpacity">
        <AnimatedPressableOpacity backgroundColor="purple" padding="s16" borderRadius="r10">
          <Text>Press me</Text>
        </AnimatedPressableOpacity>
      </Example>
      <Example name="TeamLogoFallbackText">
        <SideBySide>
          <TeamLogoFallbackText height={40} teamName="Denver" />
          <TeamLogoFallbackText height={40} teamName="DEN" showFullTeamName fontSize={32} textColor="purple2" />
        </SideBySide>
      </Example>
      <Example name="AlertIcon">
        <AlertIcon />
      </Example>
    </>
  );
}
