import { createElement, Fragment } from "react";

/** Work that starts with the app or with a home, as a hook. */
export type StartUpStep = () => void;

const Step = ({ run: useStep }: { run: StartUpStep }) => {
  useStep();
  return null;
};

/**
 * Runs the steps in order, each in its own component: when one rerenders, the screens and the other steps don't.
 */
export const StartUpSteps = ({ steps }: { steps: readonly StartUpStep[] }) =>
  createElement(Fragment, null, ...steps.map((run) => createElement(Step, { run })));
