import { startTimer } from "./turns.ts";

// React's tree of views, as it hands it to the phone.

export type Props = {
  display?: string;
  text?: string;
  value?: string | boolean;
  on?: boolean;
  placeholder?: string;
  editable?: boolean;
  accessible?: boolean;
  accessibilityLabel?: string;
  accessibilityState?: Record<string, unknown>;
  importantForAccessibility?: string;
  accessibilityElementsHidden?: boolean;
  newSource?: { uri?: string };
  incognito?: boolean;
  onClick?: unknown;
  onLayout?: unknown;
  onInsetsChange?: unknown;
};
/** React's own record of a view, with all that it was given. */
type Instance = {
  stateNode?: { canonical?: { currentProps?: Props; publicInstance?: object } };
  return?: Instance;
  type?: unknown;
};
/** Never changes: React copies what it changes, and all that holds it. */
export type View = { tag: number; name: string; props: Props; instance?: Instance; children: View[] };

export const roots = new Map<number, View[]>();
export const rootViews = () => [...roots.values()].flat();

type Dispatch = (instance: Instance | undefined, event: string, payload: object) => void;
let dispatch: Dispatch = () => {};
export function registerEventHandler(handler: Dispatch) {
  dispatch = handler;
}
/** Something happens to a view, as "topClick". */
export const touch = ({ instance }: View, event: string, payload = {}) => dispatch(instance, event, payload);
export const touchSoon = (view: View, event: string, payload = {}) =>
  void startTimer(() => touch(view, event, payload));

export const propsOf = ({ instance, props }: View) => instance?.stateNode?.canonical?.currentProps ?? props;

export const isHidden = ({ props }: View) =>
  props.display === "none" ||
  props.importantForAccessibility === "no-hide-descendants" ||
  props.accessibilityElementsHidden === true; // an iPhone's name for it

export function isPressable(view: View) {
  const { onClick, accessible } = propsOf(view);
  return typeof onClick === "function" && accessible !== false;
}
