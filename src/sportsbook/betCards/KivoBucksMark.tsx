import { LogoMarkIcon } from "../../design/icons/LogoMarkIcon";
import { Box } from "../../design/primitives/Box";
import { type ColorName, designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";

/** Stands before an amount of free money. */
export function KivoBucksMark({ color = "gray1" }: { color?: ColorName }) {
  const { t } = useTranslation("wallet");
  return (
    <Box role="img" aria-label={t("kivo_bucks")}>
      <LogoMarkIcon width={16} height={16} fill={designSystem.colors[color]} />
    </Box>
  );
}
