import { type ComponentType, useEffect } from "react";
import { Linking } from "react-native";
import { loadLater } from "../foundation/loadLater";

const Stage = loadLater(() => import("./stage/Stage"));
const link = "gallery:";

/** Shows the story or section named by a link such as "gallery:Components/Button", and logs the names of all others. */
function Stories() {
  useEffect(() => {
    const follow = async (listen: (url: string) => void) => Linking.addEventListener("url", ({ url }) => listen(url));
    void import("./catalogue/catalogue").then(async ({ catalogue, show }) => {
      const [{ sections }, { storyIndex }] = await Promise.all([import("./sections"), import("./storyIndex")]);
      const titles = new Set(Object.values(storyIndex).map(({ title }) => title));
      console.info(`${link} ${JSON.stringify([...Object.keys(sections), ...titles])}`);
      catalogue.subscribe(({ stories }, before) => {
        if (stories !== before.stories) console.info(`${link} ${JSON.stringify(stories)}`);
      });
      await follow((url) => show(url.replace(link, "")));
    });
  }, []);
  return <Stage />;
}

/** Shows stories instead of the app if the phone engine's program asks for them. */
export function withCatalogue(Root: ComponentType): ComponentType {
  if (!Reflect.get(globalThis, "showsStories")) return Root;
  // The catalogue keeps its state in the parent window.
  Object.assign(globalThis, { parent: globalThis, location: { search: "?gallery=colors&alone" } });
  return Stories;
}
