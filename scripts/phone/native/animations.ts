import { FRAME_TIME, startTimer } from "./eventLoop.ts";

// React Native's own animations run natively, from a graph of nodes. Here, they jump to their end values.

type Transform = { property: string; type: "animated" | "static"; nodeTag: number; value: unknown };
/** A node computes its value from those of other nodes: `input`, `style`, `props` and `nodeTag` hold their tags. */
type Node = {
  type: string;
  value?: number;
  offset?: number;
  input?: number[] | number;
  inputRange?: number[];
  outputRange?: number[];
  extrapolateLeft?: string;
  extrapolateRight?: string;
  min?: number;
  max?: number;
  modulus?: number;
  style?: Record<string, number>;
  props?: Record<string, number>;
  transforms?: Transform[];
};
type Animation = { frames?: number[]; toValue?: number; iterations?: number };

const nodes = new Map<number, Node>();
/** The node whose value each interpolation maps, by the interpolation's tag. Other nodes list theirs in `input`. */
const interpolationInputs = new Map<number, number>();
/** The animation node of each animated view, by the view's tag. */
const nodesByView = new Map<number, number>();

/** Maps a value from the input range to the output range, linearly between two neighbouring points. */
function interpolate({ inputRange = [], outputRange = [], extrapolateLeft, extrapolateRight }: Node, value: number) {
  const pointAbove = inputRange.findIndex((input, index) => index > 0 && value <= input);
  const endIndex = pointAbove === -1 ? inputRange.length - 1 : pointAbove;
  const inputStart = inputRange[endIndex - 1] ?? 0;
  const inputEnd = inputRange[endIndex] ?? 1;
  const outputStart = outputRange[endIndex - 1] ?? 0;
  const outputEnd = outputRange[endIndex] ?? 0;
  if (value < inputStart && extrapolateLeft === "clamp") return outputStart;
  if (value > inputEnd && extrapolateRight === "clamp") return outputEnd;
  if (inputEnd === inputStart) return outputEnd;
  const progress = (value - inputStart) / (inputEnd - inputStart);
  return outputStart + progress * (outputEnd - outputStart);
}

const operators: Record<string, (one: number, other: number) => number> = {
  addition: (one, other) => one + other,
  subtraction: (one, other) => one - other,
  multiplication: (one, other) => one * other,
  division: (one, other) => one / other,
};

function computeValue(tag: number): number {
  const node = nodes.get(tag);
  if (!node) return 0;
  const operands = [node.input ?? []].flat().map(computeValue);
  const [first = 0] = operands;
  if (node.type === "interpolation") return interpolate(node, computeValue(interpolationInputs.get(tag) ?? 0));
  if (node.type === "modulus") return first % (node.modulus ?? 1);
  if (node.type === "diffclamp") return Math.min(node.max ?? first, Math.max(node.min ?? first, first));
  const operator = operators[node.type];
  return operator ? operands.reduce(operator) : (node.value ?? 0) + (node.offset ?? 0);
}

function computeTransform({ transforms = [] }: Node) {
  return transforms.map(({ type, property, nodeTag, value }) => ({
    [property]: type === "animated" ? computeValue(nodeTag) : value,
  }));
}

function computeStyle(tag: number) {
  const { style = {} } = nodes.get(tag) ?? {};
  return Object.fromEntries(
    Object.entries(style).map(([name, value]) => {
      const node = nodes.get(value);
      return [name, node?.type === "transform" ? computeTransform(node) : computeValue(value)];
    }),
  );
}

let notifyListener = () => {};
/** Sets the listener that is called when an animation may have moved a view. */
export function onAnimationChange(listener: typeof notifyListener) {
  notifyListener = listener;
}
/** Yields the current styles of animated views, by the view's tag. */
export function* animatedStyles(): Iterable<[view: number, style: object]> {
  for (const [view, node] of nodesByView) {
    const style = nodes.get(node)?.props?.style;
    if (style !== undefined) yield [view, computeStyle(style)];
  }
}

function setValue(tag: number, value: number) {
  const node = nodes.get(tag);
  if (node) node.value = value;
  notifyListener();
}

export const animations = {
  queueAndExecuteBatchedOperations: null, // so that React Native calls the methods below one by one
  createAnimatedNode: (tag: number, node: Node) => void nodes.set(tag, { ...node }),
  updateAnimatedNodeConfig: (tag: number, node: Node) => void nodes.set(tag, { ...nodes.get(tag), ...node }),
  dropAnimatedNode: (tag: number) => void nodes.delete(tag),
  connectAnimatedNodes: (parent: number, child: number) => void interpolationInputs.set(child, parent),
  connectAnimatedNodeToView(node: number, view: number) {
    nodesByView.set(view, node);
    notifyListener();
  },
  disconnectAnimatedNodeFromView: (_: number, view: number) => void nodesByView.delete(view),
  setAnimatedNodeValue: setValue,
  setAnimatedNodeOffset(tag: number, offset: number) {
    Object.assign(nodes.get(tag) ?? {}, { offset });
    notifyListener();
  },
  getValue: (tag: number, respond: (value: number) => void) => respond(computeValue(tag)),
  startAnimatingNode(_: number, tag: number, animation: Animation, onEnd: (result: object) => void) {
    const { frames = [], toValue = 0, iterations = 1 } = animation;
    if (iterations <= 0) return; // it never ends
    startTimer(() => {
      setValue(tag, toValue);
      onEnd({ finished: true, value: toValue, offset: 0 });
    }, frames.length * FRAME_TIME);
  },
};
