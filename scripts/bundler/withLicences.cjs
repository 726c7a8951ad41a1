const { readLicences } = require("../licences.ts");

/** Writes the packages' licences into the web client's folder. */
module.exports = (serialize) =>
  async function serializeWithLicences(...bundle) {
    const written = await serialize(...bundle);
    if (bundle[2].transformOptions.platform !== "web" || !written.artifacts) return written;
    const filename = "licences.txt";
    const licences = { filename, originFilename: filename, type: "asset", source: readLicences(), metadata: {} };
    return { ...written, artifacts: [...written.artifacts, licences] };
  };
