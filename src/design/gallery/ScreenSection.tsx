import { ScrollView } from "react-native";
import { InfoOutlineIcon } from "../icons/infoIcons";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { Columns } from "../screen/Columns";
import { Introduction } from "../screen/Introduction";
import { keyboardScrollProps } from "../screen/keyboardScrollProps";
import { LineSeparator, Separator } from "../screen/LineSeparator";
import { MaxWidthWrapper } from "../screen/MaxWidthWrapper";
import { RefreshControl } from "../screen/RefreshControl";
import { ScreenNavBar } from "../screen/ScreenNavBar";
import { useForceRefresh } from "../screen/useForceRefresh";
import { isSmallScreen, useResponsiveColumnCount } from "../screen/windowSize";
import { Example } from "./Example";

const waitASecond = () => new Promise((resolve) => setTimeout(resolve, 1000));

function ListToPull() {
  const { forceRefreshing, onRefresh } = useForceRefresh(waitASecond);
  return (
    <Box height={220} backgroundColor="gray7">
      <ScrollView
        {...keyboardScrollProps}
        refreshControl={<RefreshControl refreshing={forceRefreshing} onRefresh={onRefresh} />}
      >
        {Array.from({ length: 12 }, (_, index) => `Row ${index + 1}`).map((row) => (
          <Text key={row} padding="s8">
            {row}
          </Text>
        ))}
      </ScrollView>
    </Box>
  );
}

export default function ScreenSection() {
  const columns = useResponsiveColumnCount(/* from narrow to wide windows */ [1, 2, 3, 4, 5]);
  return (
    <>
      <Example name="ScreenNavBar">
        <ScreenNavBar title="Gaming Limits" rightIcon={<InfoOutlineIcon />} />
        <ScreenNavBar title="Deposit" subTitle="Balance $1,250.00" closeIconMode="close" />
        <ScreenNavBar title="Terms of the deposit match promotion" closeIconMode="close" />
        <ScreenNavBar title="No control" closeIconMode="none" />
      </Example>
      <Example name="Introduction">
        <Introduction title="Edit Email Address" text="Your email change will be reflected immediately" />
      </Example>
      <Example name="RefreshControl">
        <ListToPull />
      </Example>
      <Example name="LineSeparator">
        <LineSeparator />
        <Box height={24} flexDirection="row" justifyContent="center" padding="s4">
          <LineSeparator vertical variant="light" />
        </Box>
      </Example>
      <Example name="Separator: ordinary, and light ones that share a row">
        <Separator />
        <Box height={56} flexDirection="row" alignItems="center" gap="s12">
          <Separator light flex={1} />
          <Separator light vertical />
          <Text>Entry</Text>
          <Separator light vertical height={18} />
          <Separator light flex={1} />
        </Box>
      </Example>
      <Example name="isSmallScreen">
        <Text>{isSmallScreen ? "The window was small at the start" : "The window was not small at the start"}</Text>
      </Example>
      <Example name="MaxWidthWrapper, useResponsiveColumnCount">
        <MaxWidthWrapper paddingHorizontal="s16" backgroundColor="gray5">
          <Text>{`${columns} columns`}</Text>
        </MaxWidthWrapper>
      </Example>
      <Example name="Columns: side by side in a wide window">
        <Columns>
          <Text>One card</Text>
          <Text>Another one</Text>
        </Columns>
      </Example>
    </>
  );
}
