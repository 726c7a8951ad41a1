import { Component, type ErrorInfo, type PropsWithChildren, type ReactNode, Suspense, useEffect } from "react";
import { onReconnect } from "../../foundation/effects/scheduling";
import { MissingCodeError } from "../../foundation/loadLater";
import { logger } from "../../foundation/logging/logger";
import { Failure } from "./Failure";
import { Waiting } from "./Waiting";

type Props = PropsWithChildren<{
  /** Shown while code or data of the children loads. */
  waiting?: ReactNode;
  /** Renders what shows when the code can't be loaded or the children throw. `retry` renders them again. */
  failing?: (retry: () => void) => ReactNode;
  /**
   * Whether the children do something as soon as they mount, such as sending a payment. If not, children whose code couldn't
   * be loaded are mounted on reconnect, without a press.
   */
  hasSideEffectsOnMount?: boolean;
}>;

/**
 * A component of its own, because browsers suspend covered screens (`CoveredScreen`). React then calls `componentWillUnmount` of
 * classes such as `AsyncBoundary`, which would miss a reconnect. Effects keep running.
 */
function OnReconnect({ run }: { run: () => void }) {
  useEffect(() => onReconnect(run), [run]);
  return null;
}

/** A Suspense and error boundary: the rest of the app stays usable while its children load or fail. */
export class AsyncBoundary extends Component<Props, { hasFailed: boolean; isCodeMissing: boolean }> {
  state = { hasFailed: false, isCodeMissing: false };

  static getDerivedStateFromError = (error: unknown) => ({
    hasFailed: true,
    isCodeMissing: error instanceof MissingCodeError,
  });

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    logger.error("[Screen] Part of it can't be drawn", error, componentStack);
    if (error instanceof MissingCodeError) error.allowRetry();
  }

  retry = () => this.setState({ hasFailed: false });

  render() {
    const {
      waiting = <Waiting />,
      failing = (retry) => <Failure retry={retry} />,
      hasSideEffectsOnMount,
      children,
    } = this.props;
    if (!this.state.hasFailed) return <Suspense fallback={waiting}>{children}</Suspense>;
    return (
      <>
        {this.state.isCodeMissing && !hasSideEffectsOnMount ? <OnReconnect run={this.retry} /> : null}
        {failing(this.retry)}
      </>
    );
  }
}
