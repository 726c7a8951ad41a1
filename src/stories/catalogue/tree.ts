import { sections } from "../sections";
import { storyIndex } from "../storyIndex";

export type Branch = {
  name: string;
  /** The branch's way from the root, which nothing else has. */
  path: string;
  /** What it opens, if it is more than a step on the way. */
  address?: string;
  branches: Branch[];
};

const titles = Object.entries(storyIndex)
  .filter(([, { load }]) => load)
  .map(([file, { title }]) => ({ path: title, address: title, words: `${title} ${file}` }));
const areas = Object.keys(sections).map((name) => ({ path: `Sections/${name}`, address: name, words: name }));

/** Every title and section that has all the words, and the steps that lead there. */
export function growTree(search: string) {
  const words = search.toLowerCase().split(/\s+/);
  const root: Branch = { name: "", path: "", branches: [] };
  for (const found of [...titles, ...areas]) {
    if (!words.every((word) => found.words.toLowerCase().includes(word))) continue;
    let branch = root;
    for (const name of found.path.split("/")) {
      const path = `${branch.path}/${name}`;
      const next = branch.branches.find((each) => each.name === name) ?? { name, path, branches: [] };
      if (!branch.branches.includes(next)) branch.branches.push(next);
      branch = next;
    }
    branch.address = found.address;
  }
  return root.branches;
}

/** The first thing in the tree that can be opened. */
export const findFirst = (branches: Branch[]): string | undefined => {
  for (const { address, branches: inner } of branches) {
    const first = address ?? findFirst(inner);
    if (first) return first;
  }
};
