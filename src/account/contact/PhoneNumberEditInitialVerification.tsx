import { useNavigation } from "@react-navigation/native";
import type { GoOn } from "../code/useVerificationCode";
import { VerificationScreenTemplate } from "../code/VerificationScreenTemplate";

/** Has users prove by their e-mail who they are, before they give a new number. */
export default function PhoneNumberEditInitialVerification() {
  const navigation = useNavigation();
  const goOn: GoOn = async () => {
    navigation.navigate("PhoneNumberEdit");
  };
  return <VerificationScreenTemplate sendByMethod="EMAIL" goOn={goOn} />;
}
