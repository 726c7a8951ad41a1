import { Component, type Context, type ReactNode, use } from "react";
import { StageContext } from "./stage";

/** As much of React's record of a component as is read here. */
type Fiber = { type: unknown; return: Fiber | null };

const isContext = (type: unknown): type is Context<unknown> =>
  (type as { $$typeof?: symbol } | null)?.$$typeof === Symbol.for("react.context");

/** The contexts provided between the stage and a component, innermost first. */
function contextsAbove(component: Component) {
  const contexts = new Set<Context<unknown>>();
  let fiber = (component as unknown as { _reactInternals: Fiber })._reactInternals.return;
  while (fiber && fiber.type !== StageContext) {
    if (isContext(fiber.type)) contexts.add(fiber.type);
    fiber = fiber.return;
  }
  return [...contexts];
}

/** Puts an element drawn elsewhere into the contexts of this place. */
export type Carry = (element: ReactNode) => ReactNode;

type Props = { children: (carry: Carry) => ReactNode };

function ReadContexts({ contexts, children }: Props & { contexts: Context<unknown>[] }) {
  const values = contexts.map((context) => use(context));
  return children((element) => {
    let carried = element;
    for (const [index, Provided] of contexts.entries()) carried = <Provided value={values[index]}>{carried}</Provided>;
    return carried;
  });
}

/**
 * Gives what it holds a way to take this place's contexts along. React has none of its own on phones, and only a class
 * component knows where it stands.
 */
export class WithContexts extends Component<Props> {
  override render() {
    return <ReadContexts contexts={contextsAbove(this)}>{this.props.children}</ReadContexts>;
  }
}
