import { Drawing } from "../../design/icons/Drawing";
import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Path } from "../../design/svg/svg";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { showLeaderboardsModal } from "../leaderboards/leaderboards";
import { usePools } from "./usePools";

const LeaderboardIcon = ({ color }: { color: ColorName }) => (
  <Drawing width={16} height={16} viewBox="0 0 16 16">
    <Path fill={designSystem.colors[color]} d="M1 8h4v6H1zM6 3h4v11H6zM11 6h4v8h-4z" />
  </Drawing>
);

/** Leads to the ranks of a group entry, once they are known. */
export function ViewP2pLeaderboardsButton({ id }: { id: string }) {
  const { t } = useTranslation("p2p");
  const pools = usePools(id);
  const isDisabled = !pools.length;
  const color = isDisabled ? "gray3" : "gray8";
  return (
    <Button
      testID="view-leaderboards-button"
      shape="pill"
      hierarchy="primary"
      size="m"
      dropShadow
      disabled={isDisabled}
      analyticsTag={t("view_leaderboard")}
      aria-label={t("view_leaderboard")}
      label={
        <Row alignItems="center" gap="s8">
          <LeaderboardIcon color={color} />
          <Text variant="buttonLabel" color={color}>
            {t("view_leaderboard")}
          </Text>
        </Row>
      }
      onPress={() => showLeaderboardsModal(pools)}
    />
  );
}
