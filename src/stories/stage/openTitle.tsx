/*
 * Loads the stories of a title and prepares them for drawing. openTitle keeps one promise for each
 * title, openFiles loads the matching files, and open joins each export with the decorators,
 * callbacks and parameters of its file. The result maps story names to prepared stories.
 */
import type { ComponentType } from "react";
import { stringifyArgs } from "../../foundation/logging/logger";
import { logCall } from "../catalogue/catalogue";
import type { Decorator, Story, StoryFile } from "../story";
import { storyIndex } from "../storyIndex";

type Args = Record<string, unknown>;
type AnyFile = Omit<StoryFile, "component" | "argTypes"> & {
  component?: ComponentType<Args>;
  argTypes?: Record<string, { action?: string; options?: unknown[] }>;
};
type AnyStory = ComponentType<Args> | (Omit<Story, "args" | "render"> & { args?: Args; render?: ComponentType<Args> });

export type OpenedStory = {
  Drawing: ComponentType<Args>;
  args: Args;
  argTypes: NonNullable<AnyFile["argTypes"]>;
  notes?: string;
  isFullScreen: boolean;
};

/**
 * The first decorator ends up innermost and the last outermost.
 */
const decorate = (Story: ComponentType<Args>, decorators: Decorator[] = []) =>
  decorators.reduce<ComponentType<Args>>((Inner, decorator) => (args) => decorator(Inner, { args }), Story);

const describe = (parameter: unknown) =>
  parameter instanceof Object && "nativeEvent" in parameter ? "event" : stringifyArgs(parameter);

/**
 * The action name is fixed when the story is opened, the parameters when the callback is called.
 */
const logTo =
  (action: string) =>
  (...parameters: unknown[]) =>
    logCall(action, parameters.map(describe).join(", "));

/**
 * Args of the story replace logging callbacks of the same name. A story with neither its own
 * render nor a file component throws, which rejects the whole title.
 */
function open(file: AnyFile, exported: AnyStory): OpenedStory {
  const story = typeof exported === "function" ? { render: exported } : exported;
  const Plain = story.render ?? file.component;
  if (!Plain) throw new Error(`A story of "${file.title}" has nothing to draw.`);
  const { argTypes = {} } = file;
  const actions = Object.entries(argTypes).flatMap(([name, { action }]) => (action ? [[name, logTo(action)]] : []));
  const parameters = { ...file.parameters, ...story.parameters };
  return {
    Drawing: decorate(decorate(Plain, story.decorators), file.decorators),
    args: { ...Object.fromEntries(actions), ...story.args },
    argTypes,
    notes: parameters.notes,
    isFullScreen: parameters.layout === "fullscreen",
  };
}

async function openFiles(title: string) {
  const files = Object.entries(storyIndex).filter(([, file]) => file.title === title);
  const opened = files.map(async ([path, { load }]) => {
    // An entry without load counts as a file with the right title and no stories, so it passes the
    // check and adds nothing.
    const { default: file, ...stories } = (await load?.()) ?? { default: { title } };
    if (file.title !== title) throw new Error(`${path} is titled "${file.title}", but the index says "${title}".`);
    return Object.entries(stories).map(([name, story]) => [name, open(file as AnyFile, story as AnyStory)] as const);
  });
  return new Map((await Promise.all(opened)).flat());
}

const titles = new Map<string, ReturnType<typeof openFiles>>();

/** The stories of all files with this title, in their order. */
export function openTitle(title: string) {
  // The promise is stored before it settles, so calls made during loading share it and no file is
  // opened twice.
  const opened = titles.get(title) ?? openFiles(title);
  titles.set(title, opened);
  return opened;
}
