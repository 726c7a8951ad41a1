/*
 * Draws the story that an address names. The title is split off the address, its files are loaded
 * once, and each export becomes a decorated component with args and callbacks. Until loading ends,
 * `use` suspends, so a Suspense boundary must stand above ShownStory. The gallery store carries
 * data both ways: an effect publishes story names, notes and described args, and the background
 * and edited args come back from it.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { type ComponentType, isValidElement, use, useEffect } from "react";
import { ScrollView, View } from "react-native";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { stringifyArgs } from "../../foundation/logging/logger";
import { useSource } from "../../foundation/ports";
import { type Arg, galleryStore, logCall } from "../gallery/galleryStore";
import type { Decorator, Story, StoryMeta } from "../story";
import { storyIndex } from "../storyIndex";

type Args = Record<string, unknown>;
/**
 * Loosens the props to a plain record, because files for many different components pass through
 * the same code.
 */
type AnyFile = Omit<StoryMeta, "component" | "argTypes"> & {
  component?: ComponentType<Args>;
  argTypes?: Record<string, { action?: string; options?: unknown[] }>;
};
/**
 * A story is either a bare component or an object whose args and render are optional.
 */
type AnyStory = ComponentType<Args> | (Omit<Story, "args" | "render"> & { args?: Args; render?: ComponentType<Args> });

type PreparedStory = {
  DecoratedStory: ComponentType<Args>;
  args: Args;
  argTypes: NonNullable<AnyFile["argTypes"]>;
  notes?: string;
  isFullScreen: boolean;
};

/**
 * Each decorator wraps the component made so far, so [a, b] gives b around a around the story.
 * This runs while loading, not while drawing: a component made anew on each render would lose its
 * state.
 */
const decorate = (Story: ComponentType<Args>, decorators: Decorator[] = []) =>
  decorators.reduce<ComponentType<Args>>((Inner, decorator) => (args) => decorator(Inner, { args }), Story);

/**
 * An event from a press or similar is logged as the single word "event" instead of its whole
 * contents.
 */
const formatParameter = (parameter: unknown) =>
  parameter instanceof Object && "nativeEvent" in parameter ? "event" : stringifyArgs(parameter);

/**
 * Returns a callback for any number of parameters, joined with commas in the log.
 */
const logTo =
  (action: string) =>
  (...parameters: unknown[]) =>
    logCall(action, parameters.map(formatParameter).join(", "));

/** Adds the decorators, callbacks and parameters of its file to a story. */
function prepareStory(file: AnyFile, exported: AnyStory): PreparedStory {
  // A bare function counts as a story with only a render, so the steps below deal with one form.
  const story = typeof exported === "function" ? { render: exported } : exported;
  // The story's own render comes first, and the file's component is the fallback.
  const Content = story.render ?? file.component;
  if (!Content) throw new Error(`A story of "${file.title}" has nothing to draw.`);
  const { argTypes = {} } = file;
  // Only argTypes with an action yield a callback: { navigateToEvent: { action: "pressed" } }
  // gives one pair, and an entry with just options gives none.
  const actions = Object.entries(argTypes).flatMap(([name, { action }]) => (action ? [[name, logTo(action)]] : []));
  // The story's parameters are spread last and win over those of its file. Likewise its decorators
  // are applied first below and lie inside the file's.
  const parameters = { ...file.parameters, ...story.parameters };
  return {
    DecoratedStory: decorate(decorate(Content, story.decorators), file.decorators),
    args: { ...Object.fromEntries(actions), ...story.args },
    argTypes,
    notes: parameters.notes,
    isFullScreen: parameters.layout === "fullscreen",
  };
}

async function loadStories(title: string) {
  // Several files may share a title, so this filters instead of stopping at the first match.
  const files = Object.entries(storyIndex).filter(([, file]) => file.title === title);
  const opened = files.map(async ([path, { load }]) => {
    // Everything but the default export counts as a story, so a story file mustn't export helpers.
    const { default: file, ...stories } = await load();
    if (file.title !== title) throw new Error(`${path} is titled "${file.title}", but the index says "${title}".`);
    return Object.entries(stories).map(
      ([name, story]) => [name, prepareStory(file as AnyFile, story as AnyStory)] as const,
    );
  });
  // Promise.all keeps the order of the index. If two files export the same name, the later story
  // replaces the earlier one.
  return new Map((await Promise.all(opened)).flat());
}

const storiesByTitle = new Map<string, ReturnType<typeof loadStories>>();

/** Loads the stories of all files with this title. */
function getStories(title: string) {
  // The promise itself is kept, since `use` needs the same one on each render; a fresh one would
  // suspend again and again.
  const opened = storiesByTitle.get(title) ?? loadStories(title);
  storiesByTitle.set(title, opened);
  return opened;
}

const { gray1, gray8 } = designSystem.colors;
const backgrounds = { light: gray1, dark: gray8 };

/**
 * Created once for the module, so query results stay cached when another story is shown.
 */
const queryClient = new QueryClient();

/** An address is a title, like "Components/Button", or a title followed by "/" and a story's name. Returns the title. */
function findTitle(address: string) {
  // The whole address is tried first because titles contain slashes too: cutting
  // "Components/Button" at its last slash would leave "Components".
  const isTitle = Object.values(storyIndex).some(({ title }) => title === address);
  return isTitle ? address : address.slice(0, address.lastIndexOf("/"));
}

export function ShownStory({ address }: { address: string }) {
  const title = findTitle(address);
  const stories = use(getStories(title));
  const names = [...stories.keys()];
  // A bare title opens its first story. Otherwise the name follows the title and one slash:
  // "Components/Button" has 17 characters, so the name starts at index 18.
  const name = address === title ? names[0] : address.slice(title.length + 1);
  const story = stories.get(name);

  // Runs after drawing, as the store mustn't be changed during a render. The cached map and its
  // stories keep their identity, so it runs again only when another story is chosen.
  useEffect(() => {
    galleryStore.setState((state) => ({
      stories: { ...state.stories, [title]: [...stories.keys()] },
      notes: story?.notes,
      args: story ? describeArgs(story) : [],
    }));
  }, [title, stories, story]);

  const background = useSource(galleryStore, (state) => state.background);
  const edits = useSource(galleryStore, (state) => state.edits);
  if (!story) throw new Error(`There is no story "${address}".`);
  const { DecoratedStory, args, isFullScreen } = story;
  // Edits arrive as JSON text by arg name. They are spread after the story's args, so an edited
  // value wins and the others stay as they were.
  const edited = Object.entries(edits).map(([arg, json]) => [arg, JSON.parse(json)]);
  const drawn = <DecoratedStory {...args} {...Object.fromEntries(edited)} />;
  return (
    <QueryClientProvider client={queryClient}>
      <View
        role="main"
        aria-label={`${title}/${name}`}
        style={[common.flex, { backgroundColor: backgrounds[background] }]}
      >
        {isFullScreen ? (
          drawn
        ) : (
          <ScrollView contentContainerStyle={common.grow} {...keyboardScrollProps}>
            {drawn}
          </ScrollView>
        )}
      </View>
    </QueryClientProvider>
  );
}

/** Whether a value is or contains a function or an element. The gallery can't edit it. */
const hasCode = (value: unknown): boolean =>
  typeof value === "function" ||
  isValidElement(value) ||
  (value instanceof Object && Object.values(value).some(hasCode));

/** Describes all arguments except callbacks whose calls are logged. */
const describeArgs = ({ args, argTypes }: PreparedStory): Arg[] =>
  [...new Set([...Object.keys(args), ...Object.keys(argTypes)])]
    .filter((name) => !argTypes[name]?.action)
    .map((name) => ({
      name,
      isSetInCode: hasCode(args[name]),
      json: hasCode(args[name]) ? undefined : JSON.stringify(args[name]),
      options: argTypes[name]?.options?.map((option) => JSON.stringify(option)),
    }));
