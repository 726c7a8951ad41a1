/**
 * The first screens that users see after the page's own, by what they are there for. What two screens share is a file of
 * its own, and by that rule alone the lobby would come in a hundred files. So all that one of these groups needs comes
 * in one file, and what several of them need in another: four files instead of 106, and a tenth less work until the first
 * player shows.
 */
const beginnings = [
  ["entrance/signIn/AuthenticationScreens"],
  ["shell/homes/PickemTabsNavigator", "picks/lobby/LobbyScreen"],
  ["shell/homes/SbkTabsNavigator", "sportsbook/lobby/BettingLobbyScreen"],
];

const isAtOnce = ({ absolutePath, data }) => !!absolutePath && !data.data.asyncType;

/** All modules that load with these, themselves included. */
function findNeeded(paths, graph) {
  const needed = new Set(paths);
  for (const path of needed)
    for (const dependency of graph.dependencies.get(path).dependencies.values())
      if (isAtOnce(dependency)) needed.add(dependency.absolutePath);
  return needed;
}

function findBeginning(names, graph) {
  return names.map((name) => {
    const path = Array.from(graph.dependencies.keys()).find((one) => one.endsWith(`/src/${name}.tsx`));
    if (!path) throw new Error(`${name} has moved: say where to in scripts/bundler/fewFiles.cjs.`);
    return path;
  });
}

/** To the bundler they now need each other, so it never parts them. */
function tie([first, ...others], graph) {
  const need = (from, to) =>
    graph.dependencies.get(from).dependencies.set(`with ${to}`, {
      absolutePath: to,
      data: { name: to, data: { key: `with ${to}`, asyncType: null, isESMImport: false, locs: [] } },
    });
  for (const other of others) {
    need(first, other);
    need(other, first);
  }
}

function bringTogether(entryPath, graph) {
  const first = findNeeded([entryPath], graph);
  const screens = beginnings.map((names) => findBeginning(names, graph));
  const needed = screens.map((paths) => findNeeded(paths, graph));
  const together = new Map();
  for (const path of new Set(needed.flatMap((paths) => [...paths]))) {
    if (first.has(path) || screens.flat().includes(path)) continue;
    const users = needed.map((paths) => paths.has(path)).join();
    together.set(users, [...(together.get(users) ?? []), path]);
  }
  for (const paths of together.values()) tie(paths.sort(), graph);
}

/** Lets the first screens load in a few files in browsers. */
module.exports = (serialize) =>
  function serializeInFewFiles(entryPath, before, graph, options) {
    if (graph.transformOptions.platform === "web" && !options.dev) bringTogether(entryPath, graph);
    return serialize(entryPath, before, graph, options);
  };
