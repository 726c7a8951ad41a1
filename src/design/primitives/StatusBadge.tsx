import { useTranslation } from "../../foundation/texts/texts";
import { type ColorName, designSystem, withOpacity } from "../tokens/designSystem";
import { Box } from "./Box";
import { Text } from "./Text";

/** The state of an entry or a bet. */
export const BadgeStatus = {
  Open: "open",
  Live: "live",
  Voided: "voided",
  Won: "won",
  Lost: "lost",
  Refunded: "refunded",
} as const;

export type BadgeStatus = (typeof BadgeStatus)[keyof typeof BadgeStatus];

const { gray6, green1, purple1, purple2, red } = designSystem.colors;

type BadgeColors = { backgroundColor: string; color: ColorName };

const sportsbookColors: Record<BadgeStatus, BadgeColors> = {
  open: { backgroundColor: gray6, color: "gray1" },
  live: { backgroundColor: withOpacity(purple1, 0.15), color: "liliac" },
  voided: { backgroundColor: gray6, color: "gray3" },
  won: { backgroundColor: withOpacity(green1, 0.15), color: "green1" },
  lost: { backgroundColor: withOpacity(red, 0.16), color: "red" },
  refunded: { backgroundColor: gray6, color: "white" },
};

const picksColors: Record<BadgeStatus, BadgeColors> = {
  ...sportsbookColors,
  open: { backgroundColor: withOpacity(purple2, 0.15), color: "liliac" },
  lost: { backgroundColor: gray6, color: "gray3" },
};

type Props = {
  status: BadgeStatus;
  /** The products use different colours. */
  type?: "sbk" | "pickem";
};

export function StatusBadge({ status, type = "sbk" }: Props) {
  const { t } = useTranslation("bets");
  const isSportsbook = type === "sbk";
  const { backgroundColor, color } = (isSportsbook ? sportsbookColors : picksColors)[status];
  return (
    <Box alignItems="center" paddingHorizontal="s8" paddingVertical="s2" borderRadius="r6" style={{ backgroundColor }}>
      <Text variant="labelMedium" fontWeight={isSportsbook ? "600" : "500"} textTransform="capitalize" color={color}>
        {t(status)}
      </Text>
    </Box>
  );
}
