const { readFileSync } = require("node:fs");

const sections = Array.from(
  readFileSync("src/stories/sections.ts", "utf8").matchAll(/import\("\.\.(.+?)"\)/g),
  ([, path]) => `/src${path}.tsx`,
);

const tools = /\/(local-backend\/|src\/(stories\/(?!withCatalogue\.tsx$)|(.+\/)?(gallery|\w*[tT]esting|fixtures)[/.]))/;

/** Whether a file is only for developers: the local back end, samples, stories and other sections of the catalogue. */
const isTool = (path) => tools.test(path) || sections.some((section) => path.endsWith(section));

/** Opens the catalogue where the engine's program plays a phone: no user gets that build. */
const isDoor = (path) => path.endsWith("/src/stories/withCatalogue.engine.tsx");

/** Users neither load nor store any of it: a build for them that holds some fails. */
module.exports = (serialize) =>
  function serializeWithoutStories(entryPath, before, graph, options) {
    for (const [path, { inverseDependencies }] of graph.dependencies) {
      const user = Array.from(inverseDependencies).find((one) => !isTool(one));
      if (isTool(path) && !isDoor(path) && user)
        throw new Error(`Users would get ${path}, which is for developers, because ${user} imports it.`);
    }
    return serialize(entryPath, before, graph, options);
  };
