import { useWindowDimensions } from "react-native";
import { InfoFilledIcon } from "../icons/InfoFilledIcon";
import { SmallChevronRightIcon } from "../icons/SmallChevronRightIcon";
import { AlertIcon } from "../primitives/AlertIcon";
import { AnimatedPressableOpacity } from "../primitives/AnimatedPressableOpacity";
import { ArrowButton } from "../primitives/ArrowButton";
import { Badge } from "../primitives/Badge";
import { Banner } from "../primitives/Banner";
import { Box } from "../primitives/Box";
import { ButtonMore } from "../primitives/ButtonMore";
import { DonutChart } from "../primitives/DonutChart";
import { LinearGradient } from "../primitives/LinearGradient";
import { getRadialGradientStyle, RadialBackdrop } from "../primitives/RadialBackdrop";
import { SizedBox } from "../primitives/SizedBox";
import { TeamLogoFallbackText } from "../primitives/TeamLogoFallbackText";
import { Text } from "../primitives/Text";
import { designSystem } from "../tokens/designSystem";
import { Example, Side } from "./Example";

const { colors, shareGradients } = designSystem;
const message = "Limits that you lower hold at once. Limits that you raise hold after 24 hours.";

export default function SmallSection() {
  const backdropPlace = getRadialGradientStyle(useWindowDimensions().width - 32);
  return (
    <>
      <Example name="Banner">
        <Banner message={message} leftIcon={<InfoFilledIcon />} testID="limits" />
        <SizedBox value={8} />
        <Banner
          message="A banner that leads further"
          rightIcon={<SmallChevronRightIcon />}
          backgroundColor="transparent"
          borderColor="gray4"
          borderWidth={1}
          textColor="gray2"
          onPress={() => {}}
        />
      </Example>
      <Example name="ButtonMore">
        <ButtonMore label="Deposit limits" />
        <ButtonMore label="Referrals">
          <Badge label="New" />
        </ButtonMore>
      </Example>
      <Example name="Badge">
        <Side>
          <Badge label="Normal" />
          <Badge label="Error" type="error" />
          <Badge label="Info" type="info" leftIcon={<InfoFilledIcon width={14} height={14} />} />
        </Side>
      </Example>
      <Example name="RadialBackdrop: its own colour, and a weak green">
        <Box overflow="hidden" gap="s16">
          <RadialBackdrop style={backdropPlace} />
          <RadialBackdrop color="green1" style={[backdropPlace, { opacity: 0.4 }]} />
        </Box>
      </Example>
      <Example name="DonutChart: three parts, one, a small one, none">
        <Side>
          <DonutChart
            gap={4}
            data={[
              { value: 23, color: colors.green },
              { value: 90, color: colors.bonusBlue },
              { value: 40, color: colors.purple },
            ]}
          />
          <DonutChart gap={4} data={[{ value: 100, color: colors.gray5 }]} />
          <DonutChart
            gap={4}
            data={[
              { value: 0.5, color: colors.green },
              { value: 90, color: colors.bonusBlue },
              { value: 0.5, color: colors.purple },
            ]}
          />
          <DonutChart radius={30} data={[{ value: 0, color: colors.gray5 }]} />
        </Side>
      </Example>
      <Example name="LinearGradient: by angle, from left to right, from top to bottom">
        <Side>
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
        </Side>
      </Example>
      <Example name="ArrowButton">
        <Box height={56} justifyContent="center" backgroundColor="gray5">
          <ArrowButton direction="left" onPress={() => {}} />
          <ArrowButton direction="right" onPress={() => {}} />
        </Box>
      </Example>
      <Example name="AnimatedPressableOpacity">
        <AnimatedPressableOpacity backgroundColor="purple" padding="s16" borderRadius="r10">
          <Text>Press me</Text>
        </AnimatedPressableOpacity>
      </Example>
      <Example name="TeamLogoFallbackText">
        <Side>
          <TeamLogoFallbackText height={40} teamName="Denver" />
          <TeamLogoFallbackText height={40} teamName="DEN" showFullTeamName fontSize={32} textColor="purple2" />
        </Side>
      </Example>
      <Example name="AlertIcon">
        <AlertIcon />
      </Example>
    </>
  );
}
