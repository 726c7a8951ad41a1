import type { ComponentProps, ComponentType, ReactNode } from "react";

// biome-ignore lint/suspicious/noExplicitAny: components of any properties
type Component = ComponentType<any>;
type Callback = (...parameters: never[]) => unknown;

/** Callbacks may come from `argTypes`, and `Supplied` from a decorator or the drawing. */
type OptionalName<Props, Supplied> = {
  [Name in keyof Props]-?: Name extends Supplied ? Name : NonNullable<Props[Name]> extends Callback ? Name : never;
}[keyof Props];
type WithOptional<Props, Names> = Props extends unknown
  ? Omit<Props, Names & keyof Props> & Partial<Pick<Props, Names & keyof Props>>
  : never;
type Args<Props, Supplied> = Props extends unknown ? WithOptional<Props, OptionalName<Props, Supplied>> : never;

/** Draws the story inside something else, and hands it its arguments, as they are or changed. It may use hooks. */
export type Decorator = (
  Story: ComponentType<Record<string, unknown>>,
  context: { args: Record<string, unknown> },
) => ReactNode;

type Surroundings = {
  /** The first stands next to the story, the last outermost. */
  decorators?: Decorator[];
  parameters?: {
    /** The story takes the whole screen and scrolls by itself, if at all. */
    layout?: "fullscreen";
    /** What a reader should know. */
    notes?: string;
  };
};

type ArgType<Value> = {
  /** The name under which the catalogue logs the calls of this callback. */
  action?: string;
  /** What the catalogue offers to choose from, also where the story says nothing. */
  options?: readonly Value[];
};

/** What a file's default export says of all its stories: `export default { … } satisfies StoryFile<typeof Banner>`. */
export type StoryFile<Drawn extends Component = ComponentType> = Surroundings & {
  /** The place in the tree, as "Components/Banner". */
  title: string;
  /** Draws the stories that only give arguments. */
  component?: Drawn;
  argTypes?: { [Name in keyof ComponentProps<Drawn>]?: ArgType<ComponentProps<Drawn>[Name]> };
};

/**
 * A story of one component: its arguments, and `render` where they aren't just handed to it.
 * `Supplied` names the properties that decorators or `render` give: `Story<typeof Checkbox, "value">`.
 */
export type Story<
  Drawn extends Component = ComponentType,
  Supplied extends keyof ComponentProps<Drawn> = never,
> = Surroundings & {
  render?: (args: WithOptional<ComponentProps<Drawn>, Supplied>) => ReactNode;
} & (Record<never, never> extends Args<ComponentProps<Drawn>, Supplied>
    ? { args?: Args<ComponentProps<Drawn>, Supplied> }
    : { args: Args<ComponentProps<Drawn>, Supplied> });

/** All other exports of the file are its stories. */
export type StoryModule = { default: { title: string } };
