import { createElement, Fragment } from "react";

/** One thing that begins with the app or with a home, as a hook. */
export type StartUpStep = () => void;

const Step = ({ run: useStep }: { run: StartUpStep }) => {
  useStep();
  return null;
};

/** Runs the steps in their order, each beside the screens: what one reads redraws neither them nor another step. */
export const StartUpSteps = ({ steps }: { steps: readonly StartUpStep[] }) =>
  createElement(Fragment, null, ...steps.map((run) => createElement(Step, { run })));
