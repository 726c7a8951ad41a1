import { startTimer } from "./eventLoop.ts";

// The tree of views that React creates.

export type Props = {
  display?: string;
  style?: unknown;
  source?: unknown;
  text?: string;
  value?: string | boolean;
  on?: boolean;
  placeholder?: string;
  editable?: boolean;
  accessible?: boolean;
  role?: string;
  accessibilityLabel?: string;
  accessibilityLiveRegion?: string;
  collapsable?: boolean;
  nativeID?: string;
  accessibilityState?: Record<string, unknown>;
  importantForAccessibility?: string;
  accessibilityElementsHidden?: boolean;
  newSource?: { uri?: string };
  incognito?: boolean;
  onClick?: unknown;
  onLayout?: unknown;
  onInsetsChange?: unknown;
};
/** React's own record of a view, which has all of its props. */
type Instance = {
  stateNode?: { canonical?: { currentProps?: Props; publicInstance?: object } };
  return?: Instance;
  type?: unknown;
};
/**
 * Immutable: React copies a view to change it, and with it all of its ancestors. `nativeProps` are those that reach the native side:
 * styles such as `display` are among them, functions aren't.
 */
export type View = { tag: number; name: string; nativeProps: Props; instance?: Instance; children: View[] };

/** The outermost views of each of React's roots, by the root's tag. */
export const roots = new Map<number, View[]>();
export const rootViews = () => [...roots.values()].flat();

type Dispatch = (instance: Instance | undefined, event: string, payload: object) => void;
let dispatch: Dispatch = () => {};
export function registerEventHandler(handler: Dispatch) {
  dispatch = handler;
}
/** Sends an event such as "topClick" to a view. */
export const sendEvent = ({ instance }: View, event: string, payload = {}) => dispatch(instance, event, payload);
export const queueEvent = (view: View, event: string, payload = {}) =>
  void startTimer(() => sendEvent(view, event, payload));

/** Returns all props of a view, also functions and others that don't reach the native side. */
export const reactPropsOf = ({ instance, nativeProps }: View) =>
  instance?.stateNode?.canonical?.currentProps ?? nativeProps;

export const isHidden = ({ nativeProps }: View) =>
  nativeProps.display === "none" ||
  nativeProps.importantForAccessibility === "no-hide-descendants" ||
  nativeProps.accessibilityElementsHidden === true; // the iPhone's prop

export function isPressable(view: View) {
  const { onClick, accessible } = reactPropsOf(view);
  return typeof onClick === "function" && accessible !== false;
}
