/*
 * Shows a single Button with a fixed label, without arguments or decorators.
 */
import { Button } from "../../design/primitives/Button";
import type { StoryMeta } from "../story";

export default { title: "Docs/Figma/Examples" } satisfies StoryMeta;

export const EmbedFile = () => <Button label="Button" />;
