import { InfoOutlineIcon } from "../../../design/icons/InfoOutlineIcon";
import { Row, TouchableBox } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { t } from "../../../foundation/texts/texts";
import { showFantasyPointsModal } from "../../players/fantasyPoints";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import type { Section } from "./playersUtils";

const FANTASY_POINTS = "Fantasy PTS";

const describe = (type: ProjectionType) => {
  if (type === ProjectionType.Special) return t("betslip_pickem:special_picks_description");
  return type === ProjectionType.Boosted ? t("betslip_pickem:boosted_picks_description") : undefined;
};

/** What a section holds, and what that means. */
export function SectionTitle({ section, filterType }: { section: Section; filterType: Filters }) {
  const { title, projectionType, data } = section;
  const { showInfoSheet } = useAlerts();
  const hasScoring = usePlayerFiltersStore(({ playerProjectionLabel }) => playerProjectionLabel === FANTASY_POINTS);
  const isRegular = projectionType === ProjectionType.Regular;
  const league = data[0]?.league;

  const explain = () => {
    if (!isRegular) showInfoSheet({ title, description: describe(projectionType), buttonLabel: t("common:dismiss") });
    else if (league) showFantasyPointsModal({ league });
  };
  return (
    <MaxWidthWrapper isNarrow={filterType !== Filters.Projection}>
      <Row alignItems="center" gap="s8" paddingHorizontal="s16" paddingVertical="s12">
        <Text variant="titleLarge" role="heading">
          {title}
        </Text>
        {!isRegular || (filterType === Filters.Projection && hasScoring) ? (
          <TouchableBox role="button" aria-label={`${t("common:more_info")}: ${title}`} hitSlop={12} onPress={explain}>
            <InfoOutlineIcon width={18} height={18} />
          </TouchableBox>
        ) : null}
      </Row>
    </MaxWidthWrapper>
  );
}
