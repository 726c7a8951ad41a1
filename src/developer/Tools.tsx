import { FlashList } from "@shopify/flash-list";
import { useState } from "react";
import { RememberedRow, type RowMemory } from "../design/disclosure/rowMemory";
import { FloatingModalProvider } from "../design/overlays/FloatingModalProvider";
import { Box } from "../design/primitives/Box";
import { webListContentContainerStyle } from "../design/screen/MaxWidthWrapper";
import { Screen } from "../design/screen/Screen";
import { ScreenNavBar } from "../design/screen/ScreenNavBar";
import { showScrollIndicator } from "../device/platform/platform";
import { logs } from "../foundation/logging/logger";
import { LogRow } from "./log/LogRow";
import { SalvageButton } from "./SalvageButton";
import { AccessTokens } from "./sections/AccessTokens";
import { ApiSettings } from "./sections/ApiSettings";
import { DevSettings } from "./sections/DevSettings";
import { NewArchEnabled } from "./sections/NewArchEnabled";
import { OnboardingFlow } from "./sections/OnboardingFlow";
import { PromoCode } from "./sections/PromoCode";
import { PushPrimerOptions } from "./sections/PushPrimerOptions";
import { RemoteConfigs } from "./sections/RemoteConfigs";
import { CrashApp } from "./trials/CrashApp";
import { DepositMatches } from "./trials/DepositMatches";
import { OneTimeTooltipButton } from "./trials/OneTimeTooltipButton";
import { ShowFloatingModal } from "./trials/ShowFloatingModal";
import { TestModals } from "./trials/TestModals";
import { TestTooltip } from "./trials/TestTooltip";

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
