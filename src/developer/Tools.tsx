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
import { findNativeModule } from "../device/nativeModules/nativeModules";
import { showScrollIndicator } from "../device/platform/platform";
import { logs } from "../foundation/logging/logger";
import { remove } from "../foundation/storage/storage";
import { forgetPromoCode, useLinkingStore } from "../frame/links/linkingStore";
import { PUSH_PRIMER_IGNORE_PERIOD, PUSH_PRIMER_SKIP_COUNT } from "../frame/pushPrimer";
import { useDepositMatchPromos } from "../promotions/depositMatch";
import { appFlag } from "../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../session/state/jurisdictionStore";
import { getWalletForProduct } from "../session/wallet/paymentWallet";
import { ExpandableComponent } from "./ExpandableComponent";
import { LogRow } from "./LogRow";
import { OneTimeTooltipButton, ShowFloatingModal, TestModals, TestTooltip } from "./overlays";
import { AccessTokens } from "./sections/AccessTokens";
import { ApiSettings } from "./sections/ApiSettings";
import { DevSettings } from "./sections/DevSettings";
import { RemoteConfigs } from "./sections/RemoteConfigs";

async function resetPushPrimer() {
  await remove(PUSH_PRIMER_SKIP_COUNT);
  await remove(PUSH_PRIMER_IGNORE_PERIOD);
}

function PushPrimerOptions() {
  const navigation = useNavigation();
  return (
    <ExpandableComponent title="Push Primer Options">
      <Button label="Reset PushPrimer local storage" onPress={() => void resetPushPrimer()} />
      <Button label="Go to PushPrimer screen" onPress={() => navigation.navigate("PushPrimer")} />
    </ExpandableComponent>
  );
}

export function DepositMatches() {
  const product = useJurisdictionStore((state) => state.product);
  const isEnabled = useJurisdictionStore(appFlag("bonus_engine_v2_enabled"));
  const { data: offers = [] } = useDepositMatchPromos(product, isEnabled);
  return (
    <ExpandableComponent title="Deposit match promos">
      {offers.map(({ slug, expirationTime, maxAmount, percentage }) => (
        <Box key={slug}>
          <Text>Promo: {slug}</Text>
          <Text>ExpirationTime: {expirationTime}</Text>
          <Text>MaxAmount: {maxAmount}</Text>
          <Text>Percentage: {percentage}</Text>
        </Box>
      ))}
    </ExpandableComponent>
  );
}

/** For testing the crash reports. */
function CrashApp() {
  const perfKiller = findNativeModule("PerfKiller");
  return (
    <ExpandableComponent title="Crash app">
      <Button
        label="Crash native main thread"
        disabled={!perfKiller}
        onPress={() => perfKiller?.crashNativeMainThread("dev - crash native main thread")}
      />
      <Button
        label="Crash JS thread"
        onPress={() => {
          throw new Error("dev - crash JS thread");
        }}
      />
    </ExpandableComponent>
  );
}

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

function PromoCode() {
  const code = useLinkingStore((state) => state.promoCode);
  return (
    <ExpandableComponent title="Promo code">
      <Text>PROMO CODE: {code}</Text>
      <Button label="Clear promo code" onPress={forgetPromoCode} />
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

const salvageOptions = {
  paysafe_venmo: { enabled: true, description: "Try using Venmo as an alternative." },
  paysafe_pay_by_bank: { enabled: true, description: "Try using your bank account as an alternative." },
  paysafe_paypal: { enabled: true, description: "Try using PayPal as an alternative." },
  paysafe_mazooma: { enabled: true, description: "Try using bank transfers as an alternative." },
};

/** Opens the screen that follows if a bank doesn't allow gambling with its card. */
function SalvageButton() {
  const navigation = useNavigation();
  return (
    <Box width="100%" alignSelf="center" paddingHorizontal="s16" paddingBottom="s8" style={webMaxWidthStyle}>
      <Button
        label="Salvage Screen"
        onPress={() =>
          navigation.navigate("DepositSalvage", {
            options: salvageOptions,
            paymentParams: { wallet: getWalletForProduct(), selectedAmount: "10" },
          })
        }
      />
    </Box>
  );
}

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
          // The header's tooltips must cover the rows.
          ListHeaderComponentStyle={{ zIndex: 1 }}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={showScrollIndicator}
          contentContainerStyle={webListContentContainerStyle}
        />
      </FloatingModalProvider>
    </Screen>
  );
}
