import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Loading } from "../../design/screen/Loading";
import { useTranslation } from "../../foundation/texts/texts";

type Props = { loading: boolean; paddingTop?: number };

/** Shown instead of a league's list while it is empty or loading. */
export function EmptyPage({ loading, paddingTop = 0 }: Props) {
  const { t } = useTranslation("betslip_pickem");
  return (
    <Box flex={1} justifyContent={loading ? "center" : undefined} style={{ paddingTop }}>
      {loading ? (
        <Loading />
      ) : (
        <Text variant="titleMedium" fontWeight="700" textAlign="center" padding="s24">
          {t("no_projection_available")}
        </Text>
      )}
    </Box>
  );
}
