/**
 * Browsers get the names of all files that may load later with the first screen, and a name's long hashes can't be
 * compressed. Ten digits of what the file holds tell its versions apart as well, and weigh 15 KB less, gzipped.
 */
const shorten = (text) =>
  text
    .replace(/__shared-[0-9a-f]{16}-(?=[0-9a-f]{32}\.js)/g, "shared-")
    .replace(/(-[0-9a-f]{10})[0-9a-f]{22}(?=\.js)/g, "$1");

/** Gives the files that the bundler has written shorter names, wherever they are named. */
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
