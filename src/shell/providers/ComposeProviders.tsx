import type { ComponentType, PropsWithChildren } from "react";

export type Provider = ComponentType<PropsWithChildren>;

/** Nests the providers around the children, the first one outermost. */
export const ComposeProviders = ({ providers, children }: PropsWithChildren<{ providers: readonly Provider[] }>) =>
  providers.reduceRight((inside, Each) => <Each>{inside}</Each>, children);
