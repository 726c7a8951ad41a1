import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Notice } from "../../../design/loading/Failure";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { ScrollableModal } from "../../../design/sheets/Modal";
import { common } from "../../../design/tokens/common";
import { NFL_FULL_SEASON } from "../../../foundation/config/appConstants";
import { League } from "../../../foundation/graphql/enumerations";
import { scorings } from "../../../foundation/texts/scorings";
import { useTranslation } from "../../../foundation/texts/texts";
import { nflFullSeason } from "../../../sports/fantasy/leagues";

type LeagueProps = { league: League };

const Note = ({ children }: { children: string }) => (
  <Text variant="bodySmall" color="gray2" textAlign="center">
    {children}
  </Text>
);

function Header({ league }: LeagueProps) {
  const { t } = useTranslation("pickem_leagues");
  return (
    <Box paddingHorizontal="s16" paddingBottom="s12" rowGap="s4">
      <Text variant="titleLarge" role="heading" textAlign="center">
        {t("fantasy_scoring_system")}
      </Text>
      <Note>{t("fractional_points")}</Note>
      {league === League.Mlb ? (
        <>
          <Note>{t("mlb_scoring_notes.scoring_notes")}</Note>
          <Note>{t("mlb_scoring_notes.hit_statistics")}</Note>
        </>
      ) : null}
      <Text variant="headlineSmall" role="heading" marginTop="s12">
        {nflFullSeason(league) ? NFL_FULL_SEASON : league}
      </Text>
    </Box>
  );
}

function ModalContent({ league }: LeagueProps) {
  const { t } = useTranslation("pickem_leagues");
  const sections = scorings[nflFullSeason(league) ? League.Nfl : league];
  if (!sections) return <Notice text={t("scoring_not_available")} />;
  return sections.map((section) => (
    <Box key={section.name} paddingHorizontal="s16" paddingBottom="s16">
      <Text variant="titleMedium" role="heading" marginVertical="s8">
        {section.name}
      </Text>
      {section.points.map(({ name, value }) => (
        <Box key={name}>
          <Box paddingVertical="s8">
            <Text variant="bodyMedium">{name}</Text>
            <Text variant="bodySmall" color="gray2">
              {value}
            </Text>
          </Box>
          <LineSeparator style={common.separator} />
        </Box>
      ))}
    </Box>
  ));
}

export default function FantasyPointsModal({ modalRef, params }: SheetProps<LeagueProps>) {
  const { t } = useTranslation("pickem_leagues");
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollableModal
      id="fantasyPointsBottomSheet"
      sheetRef={modalRef}
      aria-label={t("fantasy_scoring_system")}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingBottom: bottom }}
      header={<Header {...params} />}
    >
      <ModalContent {...params} />
    </ScrollableModal>
  );
}
