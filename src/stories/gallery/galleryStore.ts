import { createStore } from "zustand/vanilla";

export type Arg = {
  name: string;
  /** As JSON. Missing if the story doesn't set it or the value isn't serialisable. */
  json?: string;
  /** Whether its value contains functions or elements, which can't be edited. */
  isSetInCode: boolean;
  /** As JSON. */
  options?: string[];
};

type GalleryState = {
  /**
   * The address of a story: "Components/Button/ButtonsNewVariants". Without the story's name, it means the first story of that
   * title. It may also be the name of a section, or "" while nothing is chosen.
   */
  shownAddress: string;
  background: "dark" | "light";
  /** The names of the stories by title, for titles that have been opened. */
  stories: Record<string, string[]>;
  notes?: string;
  args: Arg[];
  /** The developer's changes, as JSON by argument name. */
  edits: Record<string, string>;
  /** The calls of the story's callbacks, newest first. */
  calls: { id: number; name: string; parameters: string }[];
};

type GalleryStore = ReturnType<typeof createGalleryStore>;

declare global {
  interface Window {
    galleryStore?: GalleryStore;
  }
}

export const getStoryInUrl = () => new URLSearchParams(location.search).get("gallery") ?? "";

const initialStoryState = { notes: undefined, args: [], edits: {}, calls: [] };

const createGalleryStore = () =>
  createStore<GalleryState>(() => ({
    shownAddress: getStoryInUrl(),
    background: "dark",
    stories: {},
    ...initialStoryState,
  }));

/** The gallery and the story's frame share the store. */
window.parent.galleryStore ??= createGalleryStore();
export const galleryStore = window.parent.galleryStore;

export const openStory = (shownAddress: string) => galleryStore.setState({ shownAddress, ...initialStoryState });

export const editArg = (name: string, json: string) =>
  galleryStore.setState(({ edits }) => ({ edits: { ...edits, [name]: json } }));

export const logCall = (name: string, parameters: string) =>
  galleryStore.setState(({ calls }) => ({ calls: [{ id: calls.length, name, parameters }, ...calls] }));
