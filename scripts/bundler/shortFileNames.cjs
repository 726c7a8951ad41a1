/**
 * The first screen's script contains the names of all files that may load later, and their long hashes don't compress.
 * Ten digits of the hash are enough to tell versions apart, and save 15 KB, gzipped.
 */
const shorten = (text) =>
  text
    .replace(/__shared-[0-9a-f]{16}-(?=[0-9a-f]{32}\.js)/g, "shared-")
    .replace(/(-[0-9a-f]{10})[0-9a-f]{22}(?=\.js)/g, "$1");

/** Shortens the names of the written files, also where other files refer to them. */
module.exports = (serialize) =>
  async function serializeWithShortNames(...bundle) {
    const written = await serialize(...bundle);
    if (bundle[2].transformOptions.platform !== "web" || !written.artifacts) return written;
    const artifacts = written.artifacts.map((file) => ({
      ...file,
      filename: shorten(file.filename),
      source: shorten(file.source),
      metadata: JSON.parse(shorten(JSON.stringify(file.metadata))),
    }));
    return { ...written, artifacts };
  };
