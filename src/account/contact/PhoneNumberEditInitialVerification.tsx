import { useNavigation } from "@react-navigation/native";
import type { OnVerified } from "../code/useVerificationCode";
import { VerificationScreenTemplate } from "../code/VerificationScreenTemplate";

export default function PhoneNumberEditInitialVerification() {
  const navigation = useNavigation();
  const onVerified: OnVerified = async () => {
    navigation.navigate("PhoneNumberEdit");
  };
  return <VerificationScreenTemplate sendByMethod="EMAIL" onVerified={onVerified} />;
}
