const { readdirSync } = require("node:fs");
const { basename, dirname, join, relative, resolve, sep } = require("node:path");

const textsFolder = resolve("src/foundation/texts");
/** The namespace that is in the first script. */
const commonNamespace = "common";

/** Returns the file of each namespace. Not cached, because files may be added while the bundler runs. */
function findNamespaces() {
  const files = readdirSync(join(textsFolder, "english"), { recursive: true }).filter((name) => name.includes(sep));
  return files.map((file) => ({ name: basename(file, ".ts"), file: join(textsFolder, "english", file) }));
}

const dynamicNamespace = "Write the namespace as a string literal: the bundler reads it to include the texts.";

/**
 * Splits the texts for browsers, whose first script contains only the common ones. Makes each file import the namespaces
 * that it uses, as in `t("wallet:deposit")` and `useTranslation("wallet")`. So a text always loads with the first screen
 * that needs it. Saves 23 KB of the first screen, gzipped.
 */
module.exports = ({ template }) => ({
  visitor: {
    Program(program, { filename }) {
      if (!filename.startsWith(resolve("src") + sep) || filename.startsWith(textsFolder + sep)) return;
      const used = new Set();
      const noteKey = (text) => {
        if (text?.includes(":")) used.add(text.slice(0, text.indexOf(":")));
      };
      program.traverse({
        StringLiteral: ({ node }) => noteKey(node.value),
        TemplateLiteral: ({ node }) => noteKey(node.quasis[0].value.cooked),
        CallExpression(call) {
          const { name: callee } = call.node.callee;
          if (!["useTranslation", "t", "textForCode", "hasText"].includes(callee)) return;
          const [first] = call.get("arguments");
          const all = first?.isArrayExpression() ? first.get("elements") : call.get("arguments").slice(0, 1);
          for (const key of all) {
            if (callee === "useTranslation") {
              if (!key.isStringLiteral()) throw key.buildCodeFrameError(dynamicNamespace);
              used.add(key.node.value);
            } else if (key.isTemplateLiteral()) {
              const [start, next] = key.node.quasis.map(({ value }) => value.cooked);
              if (start === "" && next.startsWith(":")) throw key.buildCodeFrameError(dynamicNamespace);
            }
          }
        },
      });

      const texts = findNamespaces().filter(({ name }) => used.has(name) && name !== commonNamespace);
      if (texts.length === 0) return;
      const requireFile = (file) => `require("./${relative(dirname(filename), file).replaceAll(sep, "/")}")`;
      const loadedTexts = `${requireFile(join(textsFolder, "runtime/loadedTexts"))}.loadedTexts`;
      program.unshiftContainer(
        "body",
        template.statement.ast(`Object.assign(${[loadedTexts, ...texts.map(({ file }) => requireFile(file))]})`),
      );
    },
  },
});
