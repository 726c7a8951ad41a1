const { readFileSync } = require("node:fs");

const sections = Array.from(
  readFileSync("src/stories/sections.ts", "utf8").matchAll(/import\("\.\.(.+?)"\)/g),
  ([, path]) => `/src${path}.tsx`,
);

const developerFolders =
  /\/(local-backend\/|src\/(stories\/(?!withCatalogue\.tsx$)|(.+\/)?(gallery|\w*[tT]esting|fixtures)[/.]))/;

/** Whether a file is only for developers: the local back end, samples, stories and other sections of the catalogue. */
const isForDevelopers = (path) => developerFolders.test(path) || sections.some((section) => path.endsWith(section));

/** Opens the catalogue in the build for the Hermes program, which no user gets. */
const isEngineCatalogue = (path) => path.endsWith("/src/stories/withCatalogue.engine.tsx");

/** Fails a build for users that contains files for developers. */
module.exports = (serialize) =>
  function serializeWithoutStories(entryPath, before, graph, options) {
    for (const [path, { inverseDependencies }] of graph.dependencies) {
      const user = Array.from(inverseDependencies).find((one) => !isForDevelopers(one));
      if (isForDevelopers(path) && !isEngineCatalogue(path) && user)
        throw new Error(`${user} imports ${path}, which is for developers only.`);
    }
    return serialize(entryPath, before, graph, options);
  };
