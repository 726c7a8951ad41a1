import type { ReactNode } from "react";
import { ShareIcon } from "../../design/icons/shareIcons";
import { Touchable } from "../../design/primitives/Touchable";
import { Share } from "../../device/share/share";
import { useTranslation } from "../../foundation/texts/texts";

type Props = { onPress: () => void; children?: ReactNode };

/** Absent in browsers that can't share. */
export function ShareButton({ onPress, children = <ShareIcon /> }: Props) {
  const { t } = useTranslation("bets");
  if (!Share.hasSheet) return null;
  return (
    <Touchable role="button" aria-label={t("share_bet")} testID="shareBet" hitSlop={12} onPress={onPress}>
      {children}
    </Touchable>
  );
}
