/*
 * Builds a searchable tree of links from the story index and the sections, and opens the chosen
 * entry through the catalogue store. The tree is rebuilt from the search text on each render,
 * while the current entry and the known stories come from the store. Links carry real addresses,
 * so they also work in another tab.
 */
import { type KeyboardEvent, type MouseEvent, useEffect, useRef, useState } from "react";
import { useSource } from "../../foundation/ports";
import { sections } from "../sections";
import { storyIndex } from "../storyIndex";
import { catalogue, show } from "./catalogue";

type Branch = {
  name: string;
  /** The unique path from the root. */
  path: string;
  /** The story title or section that it opens, if any. */
  address?: string;
  branches: Branch[];
};

/**
 * The index key is searched along with the title, so an entry can be found by either.
 */
const titles = Object.entries(storyIndex).map(([file, { title }]) => ({
  path: title,
  address: title,
  words: `${title} ${file}`,
}));
const areas = Object.keys(sections).map((name) => ({ path: `Sections/${name}`, address: name, words: name }));

/** Returns the titles and sections that contain all the words, as a tree. */
function buildTree(search: string) {
  // An empty search splits into one empty word, which every text includes, so the whole tree is
  // shown. A trailing space does no harm for the same reason.
  const words = search.toLowerCase().split(/\s+/);
  const root: Branch = { name: "", path: "", branches: [] };
  for (const found of [...titles, ...areas]) {
    if (!words.every((word) => found.words.toLowerCase().includes(word))) continue;
    let branch = root;
    for (const name of found.path.split("/")) {
      const path = `${branch.path}/${name}`;
      // Entries with the same beginning share their branches: "Components/Button" and
      // "Components/Checkbox" both hang below one "Components".
      const next = branch.branches.find((each) => each.name === name) ?? { name, path, branches: [] };
      if (!branch.branches.includes(next)) branch.branches.push(next);
      branch = next;
    }
    // Only the last branch of a path gets the address. A branch can have both an address and inner
    // branches, as with "Components/ArrowButton" and "Components/ArrowButton/variants".
    branch.address = found.address;
  }
  return root.branches;
}

/** Returns the first address in the tree. */
const findFirst = (branches: Branch[]): string | undefined => {
  for (const { address, branches: inner } of branches) {
    // A branch's own address comes before those of its inner branches, which matches the order on
    // the screen.
    const first = address ?? findFirst(inner);
    if (first) return first;
  }
};

/** The tree of titles and stories, with a search. Enter opens the first result. */
export function Tree() {
  const [search, setSearch] = useState("");
  const tree = buildTree(search);
  const openFirst = () => {
    const first = findFirst(tree);
    if (first) show(first);
  };
  return (
    <nav ref={useScrollToShown()} onKeyDown={moveWithArrows}>
      <form
        onSubmit={(event) => {
          // Without this, the browser would submit the form and load the page anew.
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
      <Branches branches={tree} />
      {tree.length === 0 && <p>Nothing has this name.</p>}
    </nav>
  );
}

/** Scrolls to the current or last shown entry. */
function useScrollToShown() {
  const nav = useRef<HTMLElement>(null);
  const latest = useRef("");
  const shown = useSource(catalogue, (state) => state.shown);
  const stories = useSource(catalogue, (state) => state.stories);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the stories may bring the link
  useEffect(() => {
    // `shown` is empty when no story is chosen. The ref then keeps the last address, so the tree
    // still scrolls to where the developer was.
    latest.current = shown || latest.current;
    nav.current?.querySelector(`[href="?gallery=${latest.current}"]`)?.scrollIntoView({ block: "nearest" });
  }, [shown, stories]);
  return nav;
}

function Branches({ branches }: { branches: Branch[] }) {
  const stories = useSource(catalogue, (state) => state.stories);
  return (
    <ul>
      {branches.map(({ name, path, address, branches: inner }) => (
        <li key={path}>
          {address ? <Leaf address={address} name={name} /> : <span>{name}</span>}
          {address && stories[address] && (
            <ul>
              {stories[address].map((story, index) => (
                <li key={story}>
                  <Leaf address={`${address}/${story}`} name={story} title={index === 0 ? address : undefined} />
                </li>
              ))}
            </ul>
          )}
          {inner.length > 0 && <Branches branches={inner} />}
        </li>
      ))}
    </ul>
  );
}

/** `title` is another address for the first story of a title. */
function Leaf({ address, name, title = address }: { address: string; name: string; title?: string }) {
  // If a title with known stories is shown, `title` is compared, so "Components/Button" also marks
  // its first story as current. A full story address is no key of `stories`, so then `address`
  // decides.
  const isShown = useSource(catalogue, ({ shown, stories }) => (stories[shown] ? title : address) === shown);
  const open = (event: MouseEvent) => {
    if (event.metaKey || event.ctrlKey || event.shiftKey) return; // for another tab
    event.preventDefault();
    show(address);
  };
  return (
    <a href={`?gallery=${address}`} aria-current={isShown ? "page" : undefined} onClick={open}>
      {name}
    </a>
  );
}

function moveWithArrows(event: KeyboardEvent<HTMLElement>) {
  // Other keys have no step and keep their usual effect, such as typing in the search.
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  // The stops are collected anew on each press, in document order, so they match the current
  // search results.
  const stops = [...event.currentTarget.querySelectorAll<HTMLElement>("input, a")];
  // A step before the first or past the last stop finds no element, and the focus stays where it
  // is.
  stops[stops.indexOf(document.activeElement as HTMLElement) + step]?.focus();
}
