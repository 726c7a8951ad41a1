import { useEffect, useEffectEvent, useState } from "react";
import { View } from "react-native";
import { Button } from "../../design/primitives/Button";
import { triggerHapticFeedback } from "../../design/primitives/triggerHapticFeedback";
import type { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";
import { OutcomeView } from "../../frame/OutcomeView";
import { SuccessIcon } from "../../frame/SuccessIcon";
import { useDepositStart } from "./useDepositStart";

const DEPOSIT_AFTER = 1000;
const BUTTON_AFTER = 3000;

/** Goes on to the deposit by itself. The button is for those who then prefer to stay. */
export function PicksSuccess({ product }: { product: Product }) {
  const { t } = useTranslation("common");
  const startDeposit = useDepositStart();
  const [isButtonShown, setIsButtonShown] = useState(false);
  const goOn = useEffectEvent(() => startDeposit(product));

  useEffect(() => {
    triggerHapticFeedback();
    const timers = [setTimeout(goOn, DEPOSIT_AFTER), setTimeout(() => setIsButtonShown(true), BUTTON_AFTER)];
    return () => timers.forEach(clearTimeout);
  }, []);

  return (
    <OutcomeView
      icon={<SuccessIcon />}
      title={t("identity_verified")}
      buttons={
        <View aria-hidden={!isButtonShown} style={{ opacity: isButtonShown ? 1 : 0 }}>
          <Button
            size="l"
            hierarchy="primary"
            label={t("next")}
            disabled={!isButtonShown}
            onPress={() => startDeposit(product)}
          />
        </View>
      }
    />
  );
}
