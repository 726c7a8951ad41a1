import { startTimer } from "./turns.ts";

// React Native's own animations run on the phone's side, from a graph of nodes. Here only their ends count.

type Transform = { property: string; type: "animated" | "static"; nodeTag: number; value: unknown };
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
const inputs = new Map<number, number>();
/** The nodes that move views, by the view's tag. */
const movers = new Map<number, number>();

function interpolate({ inputRange = [], outputRange = [], extrapolateLeft, extrapolateRight }: Node, value: number) {
  const last = inputRange.length - 1;
  const above = inputRange.findIndex((input, index) => index > 0 && value <= input);
  const to = above === -1 ? last : above;
  const [start = 0, end = 1] = [inputRange[to - 1], inputRange[to]];
  const [from = 0, until = 0] = [outputRange[to - 1], outputRange[to]];
  if (value < start && extrapolateLeft === "clamp") return from;
  if (value > end && extrapolateRight === "clamp") return until;
  return end === start ? until : from + ((value - start) / (end - start)) * (until - from);
}

const combine: Record<string, (one: number, other: number) => number> = {
  addition: (one, other) => one + other,
  subtraction: (one, other) => one - other,
  multiplication: (one, other) => one * other,
  division: (one, other) => one / other,
};

function numberOf(tag: number): number {
  const node = nodes.get(tag);
  if (!node) return 0;
  const operands = [node.input ?? []].flat().map(numberOf);
  const [first = 0] = operands;
  if (node.type === "interpolation") return interpolate(node, numberOf(inputs.get(tag) ?? 0));
  if (node.type === "modulus") return first % (node.modulus ?? 1);
  if (node.type === "diffclamp") return Math.min(node.max ?? first, Math.max(node.min ?? first, first));
  const join = combine[node.type];
  return join ? operands.reduce(join) : (node.value ?? 0) + (node.offset ?? 0);
}

function endOfTransform({ transforms = [] }: Node) {
  return transforms.map(({ type, property, nodeTag, value }) => ({
    [property]: type === "animated" ? numberOf(nodeTag) : value,
  }));
}

function endOf(tag: number) {
  const { style = {} } = nodes.get(tag) ?? {};
  return Object.fromEntries(
    Object.entries(style).map(([name, value]) => {
      const node = nodes.get(value);
      return [name, node?.type === "transform" ? endOfTransform(node) : numberOf(value)];
    }),
  );
}

let hear = () => {};
/** Told when a view may have moved. */
export function onMoved(listener: typeof hear) {
  hear = listener;
}
/** The styles that animations have left to views, by the view's tag. */
export function* animatedStyles(): Iterable<[view: number, style: object]> {
  for (const [view, mover] of movers) {
    const style = nodes.get(mover)?.props?.style;
    if (style !== undefined) yield [view, endOf(style)];
  }
}

function setValue(tag: number, value: number) {
  const node = nodes.get(tag);
  if (node) node.value = value;
  hear();
}

export const animations = {
  queueAndExecuteBatchedOperations: null, // so that each animation comes by itself
  createAnimatedNode: (tag: number, node: Node) => void nodes.set(tag, { ...node }),
  updateAnimatedNodeConfig: (tag: number, node: Node) => void nodes.set(tag, { ...nodes.get(tag), ...node }),
  dropAnimatedNode: (tag: number) => void nodes.delete(tag),
  connectAnimatedNodes: (parent: number, child: number) => void inputs.set(child, parent),
  connectAnimatedNodeToView(node: number, view: number) {
    movers.set(view, node);
    hear();
  },
  disconnectAnimatedNodeFromView: (_: number, view: number) => void movers.delete(view),
  setAnimatedNodeValue: setValue,
  setAnimatedNodeOffset(tag: number, offset: number) {
    Object.assign(nodes.get(tag) ?? {}, { offset });
    hear();
  },
  getValue: (tag: number, answer: (value: number) => void) => answer(numberOf(tag)),
  startAnimatingNode(_: number, tag: number, animation: Animation, done: (end: object) => void) {
    const { frames = [], toValue = 0, iterations = 1 } = animation;
    if (iterations <= 0) return; // it goes on for ever
    startTimer(() => {
      setValue(tag, toValue);
      done({ finished: true, value: toValue, offset: 0 });
    }, frames.length * 16);
  },
};
