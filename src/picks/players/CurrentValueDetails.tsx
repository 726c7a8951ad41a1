import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import type { Projection } from "../events/events";

type Props = { selectedProjection?: Projection; isVoided?: boolean; isSuspended?: boolean };

/** What a running game has brought the player so far. */
export function CurrentValueDetails({ selectedProjection, isVoided, isSuspended }: Props) {
  const { t } = useTranslation("betslip_pickem");
  if (!selectedProjection?.currentValue) return null;
  return (
    <Text
      variant="bodySmall"
      color={isVoided || isSuspended ? "gray4" : "gray2"}
      textDecorationLine={isVoided ? "line-through" : "none"}
    >
      {t("current")}: {selectedProjection.currentValue}
    </Text>
  );
}
