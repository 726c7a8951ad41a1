import { Text } from "../primitives/Text";

/** Says why an amount can't be paid. Without a message the line keeps its room. */
export const ErrorMessagePayment = ({ errorMessage }: { errorMessage: string }) => (
  <Text variant="bodySmall" color="red" textAlign="center" aria-live="polite" testID="paymentErrorMsg">
    {errorMessage || " "}
  </Text>
);
