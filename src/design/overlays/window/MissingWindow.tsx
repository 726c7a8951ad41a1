import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslation } from "../../../foundation/texts/texts";
import { CloseIcon } from "../../icons/CloseIcon";
import { Failure } from "../../loading/Failure";
import { Box } from "../../primitives/Box";
import { Touchable } from "../../primitives/Touchable";
import { designSystem } from "../../tokens/designSystem";
import { MARGIN } from "./place";

type Props = { retry: () => void; close: () => void };

/** Stands where the window would float. */
export function MissingWindow({ retry, close }: Props) {
  const { t } = useTranslation("common");
  const { top } = useSafeAreaInsets();
  return (
    <Box
      position="absolute"
      top={top + MARGIN}
      right={MARGIN}
      zIndex={designSystem.zIndex.zIndex2}
      backgroundColor="gray6"
      borderRadius="r16"
      padding="s8"
    >
      <Touchable role="button" aria-label={t("close")} hitSlop={10} onPress={close}>
        <CloseIcon />
      </Touchable>
      <Failure retry={retry} />
    </Box>
  );
}
