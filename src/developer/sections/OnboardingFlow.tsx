/*
 * A section with one button that opens KycVerifyingIdentity directly, passing no params and
 * changing no KYC state itself.
 */
import { useNavigation } from "@react-navigation/native";
import { Button } from "../../design/primitives/Button";
import { ExpandableComponent } from "../ExpandableComponent";

export function OnboardingFlow() {
  const navigation = useNavigation();
  return (
    <ExpandableComponent title="Onboarding Flow">
      <Button label="Simulate KYC Success" onPress={() => navigation.navigate("KycVerifyingIdentity")} />
    </ExpandableComponent>
  );
}
