import { Component, type ErrorInfo, type PropsWithChildren, type ReactNode, Suspense } from "react";
import { MissingCodeError } from "../../foundation/loadLater";
import { logger } from "../../foundation/logging/logger";
import { Failure } from "./Failure";
import { Waiting } from "./Waiting";

type Props = PropsWithChildren<{
  /** What shows while code or data that the children read is on its way. */
  waiting?: ReactNode;
  /** Draws what shows when the code can't be loaded, or the children fail as they are drawn. `retry` draws them anew. */
  failing?: (retry: () => void) => ReactNode;
}>;

/** Keeps waiting and failing to the place of its children: the rest of the app lives on. */
export class OwnPlace extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    logger.error("[Screen] Part of it can't be drawn", error, componentStack);
    if (error instanceof MissingCodeError) error.forget();
  }

  retry = () => this.setState({ hasFailed: false });

  render() {
    const { waiting = <Waiting />, failing = (retry) => <Failure retry={retry} />, children } = this.props;
    return this.state.hasFailed ? failing(this.retry) : <Suspense fallback={waiting}>{children}</Suspense>;
  }
}
