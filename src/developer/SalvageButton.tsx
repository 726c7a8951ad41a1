import { useNavigation } from "@react-navigation/native";
import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { webMaxWidthStyle } from "../design/screen/MaxWidthWrapper";

const options = {
  paysafe_venmo: { enabled: true, description: "Try using Venmo as an alternative." },
  paysafe_pay_by_bank: { enabled: true, description: "Try using your bank account as an alternative." },
  paysafe_paypal: { enabled: true, description: "Try using PayPal as an alternative." },
  paysafe_mazooma: { enabled: true, description: "Try using bank transfers as an alternative." },
};

/** Opens what follows a card that the bank has refused. */
export function SalvageButton() {
  const navigation = useNavigation();
  return (
    <Box width="100%" alignSelf="center" paddingHorizontal="s16" paddingBottom="s8" style={webMaxWidthStyle}>
      <Button
        label="Salvage Screen"
        onPress={() => navigation.navigate("DepositSalvage", { options, paymentParams: { selectedAmount: "10" } })}
      />
    </Box>
  );
}
