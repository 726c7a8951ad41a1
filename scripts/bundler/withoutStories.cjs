const { readFileSync } = require("node:fs");

/** The files of the gallery's sections, which can lie anywhere in `src`. */
const sections = Array.from(
  readFileSync("src/stories/sections.ts", "utf8").matchAll(/import\("\.\.(.+?)"\)/g),
  ([, path]) => `/src${path}.tsx`,
);

const developerFolders =
  /\/(local-backend\/|src\/(stories\/(?!withGallery\.tsx$)|(.+\/)?(gallery|\w*[tT]esting|fixtures)[/.]))/;

/** Whether a file is only for developers: the local back end, samples, stories and the gallery's sections. */
const isForDevelopers = (path) => developerFolders.test(path) || sections.some((section) => path.endsWith(section));

/** Opens the gallery in the build for the Hermes program, which no user gets. */
const isEngineGallery = (path) => path.endsWith("/src/stories/withGallery.engine.tsx");

/** Fails a build for users that contains files for developers. */
module.exports = (serialize) =>
  function serializeWithoutStories(entryPath, before, graph, options) {
    for (const [path, { inverseDependencies }] of graph.dependencies) {
      const importer = Array.from(inverseDependencies).find((other) => !isForDevelopers(other));
      if (isForDevelopers(path) && !isEngineGallery(path) && importer)
        throw new Error(`${importer} imports ${path}, which is for developers only.`);
    }
    return serialize(entryPath, before, graph, options);
  };
