/*
 * Turns the flat lists of titles and sections into a searchable tree of links. On each render
 * `buildTree` filters the entries by the search text and splits their paths into nested nodes,
 * which `TreeNodes` draws recursively. A link puts its address into the gallery store, and that
 * shown address in turn decides which links are highlighted and scrolled into view. Story names
 * appear below a title once the store has them.
 */
import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from "react";
import { useSource } from "../../foundation/ports";
import { sections } from "../sections";
import { storyIndex } from "../storyIndex";
import { galleryStore, openStory } from "./galleryStore";

/**
 * A node can both open something and have children: "Components/ChipButton" is a title itself and
 * also the parent of "Components/ChipButton/variants".
 */
type TreeNode = {
  name: string;
  /** The unique path from the root. */
  path: string;
  /** The story title or section that it opens, if any. */
  address?: string;
  children: TreeNode[];
};

/** `path` is the place in the tree, `searchText` what the search compares with. */
type Entry = { path: string; address: string; searchText: string };

/**
 * Lower-cased once here, since `buildTree` compares these on each render. The file's key is
 * included, so a search can match it as well as the title.
 */
const titleEntries = Object.entries(storyIndex).map(
  ([file, { title }]): Entry => ({ path: title, address: title, searchText: `${title} ${file}`.toLowerCase() }),
);
/**
 * "Sections/" only places these in the tree. The address is the bare name, which is what the store
 * expects for a section.
 */
const sectionEntries = Object.keys(sections).map(
  (name): Entry => ({ path: `Sections/${name}`, address: name, searchText: name.toLowerCase() }),
);

/** Returns the matching titles and sections. */
function buildTree(search: string) {
  // An empty search gives one empty word, which each text includes, so the whole tree remains.
  // With several words all must occur, in whatever order.
  const words = search.toLowerCase().split(/\s+/);
  const root: TreeNode = { name: "", path: "", children: [] };
  for (const entry of [...titleEntries, ...sectionEntries]) {
    if (!words.every((word) => entry.searchText.includes(word))) continue;
    let node = root;
    for (const name of entry.path.split("/")) node = findOrAddChild(node, name);
    // Only the last node of the path gets the address; steps that no entry ends at stay plain
    // text. A node first created as a step for a longer path gets its address when its own entry
    // comes.
    node.address = entry.address;
  }
  return root.children;
}

function findOrAddChild(parent: TreeNode, name: string) {
  const existing = parent.children.find((child) => child.name === name);
  if (existing) return existing;
  // The root's path is empty, so paths begin with a slash, as in "/Components/ChipButton". They
  // serve as React keys, which works because names are unique among siblings.
  const child: TreeNode = { name, path: `${parent.path}/${name}`, children: [] };
  parent.children.push(child);
  return child;
}

const findFirstAddress = (nodes: TreeNode[]): string | undefined => {
  for (const { address, children } of nodes) {
    // A node's own address comes before those of its children, which matches the order on the
    // screen.
    const first = address ?? findFirstAddress(children);
    if (first) return first;
  }
};

/** The tree of titles and stories, with a search. Enter opens the first result. */
export function Tree() {
  const [search, setSearch] = useState("");
  const tree = buildTree(search);
  const openFirst = () => {
    // With no results there is no address, and Enter does nothing.
    const first = findFirstAddress(tree);
    if (first) openStory(first);
  };
  return (
    <nav ref={useScrollToShown()} onKeyDown={moveWithArrows}>
      <form
        onSubmit={(event) => {
          // Otherwise the browser would submit the form and reload the page.
          event.preventDefault();
          openFirst();
        }}
      >
        <input
          type="search"
          aria-label="Search"
          placeholder="Search a component"
          // biome-ignore lint/a11y/noAutofocus: this screen is opened to search
          autoFocus
          value={search}
          onChange={(event) => setSearch(event.target.value)}
        />
      </form>
      <TreeNodes nodes={tree} />
      {tree.length === 0 && <p>Nothing has this name.</p>}
    </nav>
  );
}

/** Scrolls to the current or last shown entry. */
function useScrollToShown() {
  const nav = useRef<HTMLElement>(null);
  const latestAddress = useRef("");
  const shownAddress = useSource(galleryStore, (state) => state.shownAddress);
  const stories = useSource(galleryStore, (state) => state.stories);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the link may only appear when its title's stories are loaded
  useEffect(() => {
    // Going back to the list sets the shown address to "". Keeping the previous one lets the list
    // still scroll to the story that was just left.
    latestAddress.current = shownAddress || latestAddress.current;
    // This must match the `href` that `StoryLink` writes. If the link isn't in the tree, because
    // of the search or stories not yet loaded, nothing scrolls.
    nav.current?.querySelector(`[href="?gallery=${latestAddress.current}"]`)?.scrollIntoView({ block: "nearest" });
  }, [shownAddress, stories]);
  return nav;
}

function TreeNodes({ nodes }: { nodes: TreeNode[] }) {
  const stories = useSource(galleryStore, (state) => state.stories);
  return (
    <ul>
      {nodes.map(({ name, path, address, children }) => (
        <li key={path}>
          {address ? <StoryLink address={address} name={name} /> : <span>{name}</span>}
          {address && stories[address] && (
            <ul>
              {stories[address].map((story, index) => (
                <li key={story}>
                  <StoryLink
                    address={`${address}/${story}`}
                    name={story}
                    titleAddress={index === 0 ? address : undefined}
                  />
                </li>
              ))}
            </ul>
          )}
          {children.length > 0 && <TreeNodes nodes={children} />}
        </li>
      ))}
    </ul>
  );
}

type StoryLinkProps = {
  address: string;
  name: string;
  /** Only for the first story of a title: the title's address, which opens this story, too. */
  titleAddress?: string;
};

function StoryLink({ address, name, titleAddress }: StoryLinkProps) {
  // A title's address shows its first story, so both links are highlighted then. For the other
  // links `titleAddress` is undefined, which never equals the shown address, as that is a string.
  const isShown = useSource(
    galleryStore,
    ({ shownAddress }) => shownAddress === address || shownAddress === titleAddress,
  );
  const open = (event: MouseEvent) => {
    if (event.metaKey || event.ctrlKey || event.shiftKey) return; // for another tab
    event.preventDefault();
    openStory(address);
  };
  return (
    <a href={`?gallery=${address}`} aria-current={isShown ? "page" : undefined} onClick={open}>
      {name}
    </a>
  );
}

function moveWithArrows(event: KeyboardEvent<HTMLElement>) {
  // Other keys give undefined and keep their normal behaviour, so typing in the search still
  // works.
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  // In document order the search input comes first, so Down moves from it to the first link and Up
  // returns from there.
  const focusable = [...event.currentTarget.querySelectorAll<HTMLElement>("input, a")];
  // Past either end the index has no element, and the focus stays where it is.
  focusable[focusable.indexOf(document.activeElement as HTMLElement) + step]?.focus();
}
