import { createStore } from "zustand/vanilla";

export type Arg = {
  name: string;
  /** As JSON. Missing if the story doesn't set it or the value isn't serialisable. */
  json?: string;
  isCode: boolean;
  /** As JSON. */
  options?: string[];
};

type Catalogue = {
  /** "Components/Button/ButtonsNewVariants", a title for its first story, the name of a section, or "". */
  shown: string;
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

type CatalogueStore = ReturnType<typeof createCatalogue>;

declare global {
  interface Window {
    catalogue?: CatalogueStore;
  }
}

export const getStoryInUrl = () => new URLSearchParams(location.search).get("gallery") ?? "";

const initialStoryState = { notes: undefined, args: [], edits: {}, calls: [] };

const createCatalogue = () =>
  createStore<Catalogue>(() => ({ shown: getStoryInUrl(), background: "dark", stories: {}, ...initialStoryState }));

/** The catalogue and the story's frame share the store. */
window.parent.catalogue ??= createCatalogue();
export const catalogue = window.parent.catalogue;

export const show = (shown: string) => catalogue.setState({ shown, ...initialStoryState });

export const edit = (name: string, json: string) =>
  catalogue.setState(({ edits }) => ({ edits: { ...edits, [name]: json } }));

export const logCall = (name: string, parameters: string) =>
  catalogue.setState(({ calls }) => ({ calls: [{ id: calls.length, name, parameters }, ...calls] }));
