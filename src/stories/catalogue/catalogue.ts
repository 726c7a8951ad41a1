import { createStore } from "zustand/vanilla";

export type Arg = {
  name: string;
  /** As JSON. Missing where the story says nothing, or something that only code can say. */
  json?: string;
  isCode: boolean;
  /** As JSON. */
  options?: string[];
};

type Catalogue = {
  /** "Components/Button/ButtonsNewVariants", a title alone for its first story, a section's name, or nothing. */
  shown: string;
  background: "dark" | "light";
  /** The names of the stories under each title that has been opened. */
  stories: Record<string, string[]>;
  notes?: string;
  args: Arg[];
  /** What the developer has changed, as JSON by the argument's name. */
  edits: Record<string, string>;
  /** What the story called, newest first. */
  calls: { id: number; name: string; parameters: string }[];
};

type CatalogueStore = ReturnType<typeof createCatalogue>;

declare global {
  interface Window {
    catalogue?: CatalogueStore;
  }
}

export const addressed = () => new URLSearchParams(location.search).get("gallery") ?? "";

const untouched = { notes: undefined, args: [], edits: {}, calls: [] };

const createCatalogue = () =>
  createStore<Catalogue>(() => ({ shown: addressed(), background: "dark", stories: {}, ...untouched }));

/** The catalogue's page and the stage that it frames share one. */
window.parent.catalogue ??= createCatalogue();
export const catalogue = window.parent.catalogue;

export const show = (shown: string) => catalogue.setState({ shown, ...untouched });

export const edit = (name: string, json: string) =>
  catalogue.setState(({ edits }) => ({ edits: { ...edits, [name]: json } }));

export const logCall = (name: string, parameters: string) =>
  catalogue.setState(({ calls }) => ({ calls: [{ id: calls.length, name, parameters }, ...calls] }));
