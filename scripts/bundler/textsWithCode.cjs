const { readdirSync } = require("node:fs");
const { basename, dirname, join, relative, resolve, sep } = require("node:path");

const home = resolve("src/foundation/texts");
/** Always there. */
const alwaysThere = "common";

/** The file of each namespace. Read anew each time: one may have been added while the bundler runs. */
function findNamespaces() {
  const files = readdirSync(join(home, "english"), { recursive: true }).filter((name) => name.includes(sep));
  return files.map((file) => ({ name: basename(file, ".ts"), file: join(home, "english", file) }));
}

const hidden = "Write the namespace here as a text: the bundler has to know it, so that the texts are there.";

/**
 * For browsers, which begin with the common texts only. This step of the bundler lets each file bring along the
 * namespaces that it names, as `t("wallet:deposit")` and `useTranslation("wallet")` do: so a text is there before any
 * code can ask for it, and comes no earlier than the first screen that does. The very first weighs 23 KB less, gzipped.
 */
module.exports = ({ template }) => ({
  visitor: {
    Program(program, { filename }) {
      if (!filename.startsWith(resolve("src") + sep) || filename.startsWith(home + sep)) return;
      const named = new Set();
      const noteKey = (text) => {
        if (text?.includes(":")) named.add(text.slice(0, text.indexOf(":")));
      };
      program.traverse({
        StringLiteral: ({ node }) => noteKey(node.value),
        TemplateLiteral: ({ node }) => noteKey(node.quasis[0].value.cooked),
        CallExpression(call) {
          const { name: asks } = call.node.callee;
          if (!["useTranslation", "t", "textForCode", "hasText"].includes(asks)) return;
          const [first] = call.get("arguments");
          const all = first?.isArrayExpression() ? first.get("elements") : call.get("arguments").slice(0, 1);
          for (const asked of all) {
            if (asks === "useTranslation") {
              if (!asked.isStringLiteral()) throw asked.buildCodeFrameError(hidden);
              named.add(asked.node.value);
            } else if (asked.isTemplateLiteral()) {
              const [start, next] = asked.node.quasis.map(({ value }) => value.cooked);
              if (start === "" && next.startsWith(":")) throw asked.buildCodeFrameError(hidden);
            }
          }
        },
      });

      const texts = findNamespaces().filter(({ name }) => named.has(name) && name !== alwaysThere);
      if (texts.length === 0) return;
      const bring = (file) => `require("./${relative(dirname(filename), file).replaceAll(sep, "/")}")`;
      const memory = `${bring(join(home, "runtime/memory"))}.memory`;
      program.unshiftContainer(
        "body",
        template.statement.ast(`Object.assign(${[memory, ...texts.map(({ file }) => bring(file))]})`),
      );
    },
  },
});
