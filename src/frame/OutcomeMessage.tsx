import type { PropsWithChildren, ReactNode } from "react";
import { Box } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { Middle } from "../design/screen/Middle";
import { unnamed } from "../device/monitoring/unnamed";

type Props = PropsWithChildren<{ icon: ReactNode; title?: string; subtitle?: string }>;

/** What an outcome screen has to say, in the middle of the room that its buttons leave. Screen readers say it at once. */
export const OutcomeMessage = ({ icon, title, subtitle, children }: Props) => (
  <Middle>
    {icon}
    <Box role="alert" aria-live="polite">
      {title ? (
        <Text role="heading" variant="headlineMedium" textAlign="center" marginTop="s16">
          {title}
        </Text>
      ) : null}
      {subtitle ? (
        <Text {...unnamed} variant="bodyMedium" color="gray2" textAlign="center" marginTop="s8">
          {subtitle}
        </Text>
      ) : null}
    </Box>
    {children}
  </Middle>
);
