import { Button } from "../../design/primitives/Button";
import type { StoryFile } from "../story";

export default { title: "Docs/Figma/Examples" } satisfies StoryFile;

export const EmbedFile = () => <Button label="Button" />;
