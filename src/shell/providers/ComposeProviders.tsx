import { type ComponentType, createElement, type PropsWithChildren } from "react";

export type Provider = ComponentType<PropsWithChildren>;

/** Nests the providers around the children, the first one outermost. */
export const ComposeProviders = ({ providers, children }: PropsWithChildren<{ providers: readonly Provider[] }>) =>
  providers.reduceRight((inside, provider) => createElement(provider, null, inside), children);
