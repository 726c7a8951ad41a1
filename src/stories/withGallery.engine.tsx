import { type ComponentType, useEffect } from "react";
import { Linking } from "react-native";
import { loadLater } from "../foundation/loadLater";

const Stage = loadLater(() => import("./stage/Stage"));
/** The prefix of the links to stories, and of the lines that this file writes to the log. */
const prefix = "gallery:";

/**
 * Shows the story or section named by a link such as "gallery:Components/Button". Logs the names of all sections and titles, and the
 * names of a title's stories once it has been opened.
 */
function Stories() {
  useEffect(() => {
    async function start() {
      // Imported only now, since the store reads `parent` and `location` as it loads.
      const { galleryStore, openStory } = await import("./gallery/galleryStore");
      const [{ sections }, { storyIndex }] = await Promise.all([import("./sections"), import("./storyIndex")]);
      const titles = new Set(Object.values(storyIndex).map(({ title }) => title));
      console.info(`${prefix} ${JSON.stringify([...Object.keys(sections), ...titles])}`);
      galleryStore.subscribe(({ stories }, before) => {
        if (stories !== before.stories) console.info(`${prefix} ${JSON.stringify(stories)}`);
      });
      Linking.addEventListener("url", ({ url }) => openStory(url.replace(prefix, "")));
    }
    void start();
  }, []);
  return <Stage />;
}

/** Shows stories instead of the app if the program that runs it in Hermes asks for them. */
export function withGallery(Root: ComponentType): ComponentType {
  if (!Reflect.get(globalThis, "showsStories")) return Root;
  // The gallery's store expects a browser's globals. The section "colors" shows until the first link.
  Object.assign(globalThis, { parent: globalThis, location: { search: "?gallery=colors" } });
  return Stories;
}
