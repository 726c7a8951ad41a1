import { useNavigation } from "@react-navigation/native";
import { FlashList } from "@shopify/flash-list";
import { useState } from "react";
import { RememberedRow, type RowMemory } from "../design/disclosure/rowMemory";
import { FloatingModalProvider } from "../design/overlays/FloatingModalProvider";
import { Box, Row } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { webListContentContainerStyle, webMaxWidthStyle } from "../design/screen/MaxWidthWrapper";
import { Screen } from "../design/screen/Screen";
import { ScreenNavBar } from "../design/screen/ScreenNavBar";
import { showScrollIndicator } from "../device/platform/platform";
import { logs } from "../foundation/logging/logger";
import { promoCodeOfLink, useLinkingStore } from "../frame/links/linkingStore";
import { walletOf } from "../session/wallet/paymentWallet";
import { ExpandableComponent } from "./ExpandableComponent";
import { LogRow } from "./log/LogRow";
import { AccessTokens } from "./sections/AccessTokens";
import { ApiSettings } from "./sections/ApiSettings";
import { DevSettings } from "./sections/DevSettings";
import { PushPrimerOptions } from "./sections/PushPrimerOptions";
import { RemoteConfigs } from "./sections/RemoteConfigs";
import { CrashApp } from "./trials/CrashApp";
import { DepositMatches } from "./trials/DepositMatches";
import { ShowFloatingModal } from "./trials/ShowFloatingModal";
import { TestModals } from "./trials/TestModals";
import { OneTimeTooltipButton, TestTooltip } from "./trials/tooltips";

export const NewArchEnabled = () => (
  <Row justifyContent="space-between" paddingVertical="s16">
    <Text>UI Manager</Text>
    <Text>{"nativeFabricUIManager" in globalThis ? "Fabric" : "Paper"}</Text>
  </Row>
);

function OnboardingFlow() {
  const navigation = useNavigation();
  return (
    <ExpandableComponent title="Onboarding Flow">
      <Button label="Simulate KYC Success" onPress={() => navigation.navigate("KycVerifyingIdentity")} />
    </ExpandableComponent>
  );
}

/** What the registration will take from the campaign that led here. */
function PromoCode() {
  const code = useLinkingStore(promoCodeOfLink);
  return (
    <ExpandableComponent title="Promo code">
      <Text>PROMO CODE: {code}</Text>
      <Button label="Clear promo code" onPress={() => useLinkingStore.setState({ oneLinkData: undefined })} />
    </ExpandableComponent>
  );
}

const sections = (
  <Box paddingHorizontal="s16" paddingBottom="s24">
    <NewArchEnabled />
    <OnboardingFlow />
    <PromoCode />
    <ApiSettings />
    <DevSettings />
    <AccessTokens />
    <RemoteConfigs />
    <PushPrimerOptions />
    <TestModals />
    <CrashApp />
    <DepositMatches />
    <TestTooltip />
    <ShowFloatingModal />
    <OneTimeTooltipButton />
  </Box>
);

const waysToPay = {
  paysafe_venmo: { enabled: true, description: "Try using Venmo as an alternative." },
  paysafe_pay_by_bank: { enabled: true, description: "Try using your bank account as an alternative." },
  paysafe_paypal: { enabled: true, description: "Try using PayPal as an alternative." },
  paysafe_mazooma: { enabled: true, description: "Try using bank transfers as an alternative." },
};

/** Opens what follows a card that the bank has refused. */
function SalvageButton() {
  const navigation = useNavigation();
  return (
    <Box width="100%" alignSelf="center" paddingHorizontal="s16" paddingBottom="s8" style={webMaxWidthStyle}>
      <Button
        label="Salvage Screen"
        onPress={() =>
          navigation.navigate("DepositSalvage", {
            options: waysToPay,
            paymentParams: { wallet: walletOf(), selectedAmount: "10" },
          })
        }
      />
    </Box>
  );
}

/** What staff can look into and turn, above everything logged until now. */
export default function Tools() {
  const [entries] = useState(() => logs.map((entry, index) => ({ entry, key: String(logs.length - index) })));
  const [memory] = useState<RowMemory>(() => new Map());
  return (
    <Screen>
      <FloatingModalProvider>
        <ScreenNavBar title="Developer screen" />
        <SalvageButton />
        <FlashList
          data={entries}
          keyExtractor={({ key }) => key}
          renderItem={({ item: { entry, key } }) => (
            <RememberedRow row={key} memory={memory}>
              <LogRow {...entry} />
            </RememberedRow>
          )}
          ListHeaderComponent={sections}
          // Its tooltips reach over the rows.
          ListHeaderComponentStyle={{ zIndex: 1 }}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={showScrollIndicator}
          contentContainerStyle={webListContentContainerStyle}
        />
      </FloatingModalProvider>
    </Screen>
  );
}
