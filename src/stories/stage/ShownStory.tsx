import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { isValidElement, use, useEffect } from "react";
import { ScrollView, View } from "react-native";
import { keysScroll } from "../../design/screen/keysScroll";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { useSource } from "../../foundation/source";
import { type Arg, catalogue } from "../catalogue/catalogue";
import { storyIndex } from "../storyIndex";
import { type OpenedStory, openTitle } from "./openTitle";

const { gray1, gray8 } = designSystem.colors;
const backgrounds = { light: gray1, dark: gray8 };

const queryClient = new QueryClient();

function findTitle(address: string) {
  const isTitle = Object.values(storyIndex).some(({ title }) => title === address);
  return isTitle ? address : address.slice(0, address.lastIndexOf("/"));
}

export function ShownStory({ address }: { address: string }) {
  const title = findTitle(address);
  const stories = use(openTitle(title));
  const names = [...stories.keys()];
  const name = address === title ? names[0] : address.slice(title.length + 1);
  const story = stories.get(name);

  useEffect(() => {
    catalogue.setState((state) => ({
      stories: { ...state.stories, [title]: [...stories.keys()] },
      notes: story?.notes,
      args: story ? describeArgs(story) : [],
    }));
  }, [title, stories, story]);

  const background = useSource(catalogue, (state) => state.background);
  const edits = useSource(catalogue, (state) => state.edits);
  if (!story) throw new Error(`There is no story "${address}".`);
  const { Drawing, args, isFullScreen } = story;
  const edited = Object.entries(edits).map(([arg, json]) => [arg, JSON.parse(json)]);
  const drawn = <Drawing {...args} {...Object.fromEntries(edited)} />;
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
          <ScrollView contentContainerStyle={common.grow} {...keysScroll}>
            {drawn}
          </ScrollView>
        )}
      </View>
    </QueryClientProvider>
  );
}

const isCode = (value: unknown): boolean =>
  typeof value === "function" ||
  isValidElement(value) ||
  (value instanceof Object && Object.values(value).some(isCode));

/** All but the callbacks whose calls are logged. */
const describeArgs = ({ args, argTypes }: OpenedStory): Arg[] =>
  [...new Set([...Object.keys(args), ...Object.keys(argTypes)])]
    .filter((name) => !argTypes[name]?.action)
    .map((name) => ({
      name,
      isCode: isCode(args[name]),
      json: isCode(args[name]) ? undefined : JSON.stringify(args[name]),
      options: argTypes[name]?.options?.map((option) => JSON.stringify(option)),
    }));
