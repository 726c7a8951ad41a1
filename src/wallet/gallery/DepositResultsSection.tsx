import { useNavigation } from "@react-navigation/native";
import { createStackNavigator } from "@react-navigation/stack";
import { Example } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Jurisdiction } from "../../foundation/rest/headers";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { WithJurisdiction } from "../../session/gallery/GalleryScreen";
import { getWalletForJurisdiction } from "../../session/wallet/paymentWallet";
import { depositRoutes } from "../walletRoutes";

const Stack = createStackNavigator();

const result = {
  wallet: getWalletForJurisdiction(Jurisdiction.FANTASY),
  selectedAmount: "25",
  paymentProvider: "paysafe",
};

function Results() {
  const { navigate } = useNavigation();
  const fail = (params: object) => () => navigate("FailedDepositModal", { ...result, ...params });
  return (
    <Box flex={1} backgroundColor="gray8">
      <Example name="Messages about a deposit's outcome">
        <Box gap="s8">
          <Button
            label="Successful, with a celebration if it is the first"
            onPress={() => navigate("SuccessfulDepositModal", result)}
          />
          <Button label="Declined" onPress={fail({ errorCode: "paysafe_error_3022" })} />
          <Button label="Declined without a reason" onPress={fail({})} />
          <Button label="Unknown outcome" onPress={fail({ isOutcomeUnknown: true })} />
          <Button label="Still processing" onPress={fail({ isOutcomeUnknown: true, isProcessing: true })} />
        </Box>
      </Example>
    </Box>
  );
}

export default function DepositResultsSection() {
  return (
    <WithJurisdiction>
      <RestQueryClientProvider>
        <Box height={700}>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Results" component={Results} />
            <Stack.Screen name="SuccessfulDepositModal" component={depositRoutes.SuccessfulDepositModal.screen} />
            <Stack.Screen name="FailedDepositModal" component={depositRoutes.FailedDepositModal.screen} />
          </Stack.Navigator>
        </Box>
      </RestQueryClientProvider>
    </WithJurisdiction>
  );
}
