import type { ComponentProps, ComponentType, ReactNode } from "react";

// biome-ignore lint/suspicious/noExplicitAny: components of any properties
type Component = ComponentType<any>;
type Callback = (...parameters: never[]) => unknown;

/**
 * The props that a story can omit: callbacks, which `argTypes` can provide, and those in `Supplied`, which a decorator or
 * `render` provides.
 */
type OptionalName<Props, Supplied> = {
  [Name in keyof Props]-?: Name extends Supplied ? Name : NonNullable<Props[Name]> extends Callback ? Name : never;
}[keyof Props];
/** Makes some props optional. If `Props` is a union, `Props extends unknown` does so for each of its members. */
type WithOptional<Props, Names> = Props extends unknown
  ? Omit<Props, Names & keyof Props> & Partial<Pick<Props, Names & keyof Props>>
  : never;
type Args<Props, Supplied> = Props extends unknown ? WithOptional<Props, OptionalName<Props, Supplied>> : never;

/** Wraps a story and passes it its arguments, changed or not. May use hooks. */
export type Decorator = (
  Story: ComponentType<Record<string, unknown>>,
  context: { args: Record<string, unknown> },
) => ReactNode;

type Surroundings = {
  /** The first is the innermost. */
  decorators?: Decorator[];
  parameters?: {
    /** Gives the story the whole screen, without scrolling. */
    layout?: "fullscreen";
    /** A note that the gallery shows beside the story. */
    notes?: string;
  };
};

type ArgType<Value> = {
  /** The gallery logs the callback's calls under this name. */
  action?: string;
  /** The values to choose from in the gallery, also for props that the story doesn't set. */
  options?: readonly Value[];
};

/** The default export of a story file: `export default { … } satisfies StoryMeta<typeof Banner>`. */
export type StoryMeta<Drawn extends Component = ComponentType> = Surroundings & {
  /** The path in the tree: "Components/Banner". */
  title: string;
  /** The component for stories without `render`. */
  component?: Drawn;
  argTypes?: { [Name in keyof ComponentProps<Drawn>]?: ArgType<ComponentProps<Drawn>[Name]> };
};

/**
 * A story of a component: its arguments, and optionally `render`. `Supplied` names the props that decorators or `render`
 * provide: `Story<typeof ProductSwitch, "activeProduct">`. `args` is optional if none of the arguments is required.
 */
export type Story<
  Drawn extends Component = ComponentType,
  Supplied extends keyof ComponentProps<Drawn> = never,
> = Surroundings & {
  render?: (args: WithOptional<ComponentProps<Drawn>, Supplied>) => ReactNode;
} & (Record<never, never> extends Args<ComponentProps<Drawn>, Supplied>
    ? { args?: Args<ComponentProps<Drawn>, Supplied> }
    : { args: Args<ComponentProps<Drawn>, Supplied> });

/** A story file. All its named exports are stories. */
export type StoryFile = { default: { title: string } };
