import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { type PaymentFlagId, usePaymentFlags } from "../../wallet/methods/paymentFlags";
import { FlagSwitch } from "./FlagSwitch";

/** Which ways to pay are offered while the debug mode is on, whatever the state says. */
export function PaymentMethodDebugFlags() {
  const { flags, toggleFlag, clearStorage } = usePaymentFlags();
  return (
    <>
      <Text role="heading" variant="titleLarge">
        Payment Method Debug Flags
      </Text>
      {Object.entries(flags).map(([id, flag]) => (
        <FlagSwitch key={id} flag={flag} toggle={() => toggleFlag(id as PaymentFlagId)} />
      ))}
      <Button label="Clear Payment Flag Storage" onPress={() => void clearStorage()} />
    </>
  );
}
