import { Component, type ErrorInfo, type PropsWithChildren, type ReactNode, Suspense, useEffect } from "react";
import { onReconnect } from "../../foundation/effects/onReconnect";
import { MissingCodeError } from "../../foundation/loadLater";
import { logger } from "../../foundation/logging/logger";
import { Failure } from "./Failure";
import { Waiting } from "./Waiting";

type Props = PropsWithChildren<{
  /** What shows while code or data that the children read is on its way. */
  waiting?: ReactNode;
  /** Draws what shows when the code can't be loaded, or the children fail as they are drawn. `retry` draws them anew. */
  failing?: (retry: () => void) => ReactNode;
  /**
   * The children do something as they open. Without it, what couldn't be loaded for want of a connection opens by itself
   * once that is back.
   */
  actsOnOpening?: boolean;
}>;

/** A component of its own: React tells a class that it unmounts as soon as another tab covers it. */
function OnReconnect({ run }: { run: () => void }) {
  useEffect(() => onReconnect(run), [run]);
  return null;
}

/** Keeps waiting and failing to the place of its children: the rest of the app lives on. */
export class OwnPlace extends Component<Props, { hasFailed: boolean; isCodeMissing: boolean }> {
  state = { hasFailed: false, isCodeMissing: false };

  static getDerivedStateFromError = (error: unknown) => ({
    hasFailed: true,
    isCodeMissing: error instanceof MissingCodeError,
  });

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    logger.error("[Screen] Part of it can't be drawn", error, componentStack);
    if (error instanceof MissingCodeError) error.forget();
  }

  retry = () => this.setState({ hasFailed: false });

  render() {
    const {
      waiting = <Waiting />,
      failing = (retry) => <Failure retry={retry} />,
      actsOnOpening,
      children,
    } = this.props;
    if (!this.state.hasFailed) return <Suspense fallback={waiting}>{children}</Suspense>;
    return (
      <>
        {this.state.isCodeMissing && !actsOnOpening ? <OnReconnect run={this.retry} /> : null}
        {failing(this.retry)}
      </>
    );
  }
}
