import type { PropsWithChildren, ReactNode } from "react";
import { Text } from "../design/primitives/Text";
import { Middle } from "../design/screen/Middle";
import { unnamed } from "../device/monitoring/unnamed";

type Props = PropsWithChildren<{ icon: ReactNode; title?: string; subtitle?: string }>;

/** What an outcome screen has to say, in the middle of the room that its buttons leave. */
export const OutcomeMessage = ({ icon, title, subtitle, children }: Props) => (
  <Middle>
    {icon}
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
    {children}
  </Middle>
);
