/**
 * Babel plugin for the scripts of pages that the app writes itself. Replaces `String(() => …)` by the function's source, without types and
 * comments. The app can't read it later: phones' engine has no sources, and other plugins make functions depend on helpers outside them.
 */
module.exports = ({ transformSync, types }) => ({
  visitor: {
    CallExpression(call) {
      const { callee, arguments: values } = call.node;
      if (callee.name !== "String" || !types.isArrowFunctionExpression(values[0])) return;
      const script = call.get("arguments.0");
      script.traverse({
        TSType: (type) => type.skip(),
        ReferencedIdentifier(identifier) {
          const { name } = identifier.node;
          const binding = call.scope.getBinding(name);
          const isOutside = binding && binding === identifier.scope.getBinding(name) && !binding.path.parent.declare;
          if (isOutside)
            throw identifier.buildCodeFrameError(`Pass "${name}" as an argument: the page doesn't have it.`);
        },
      });
      const { code } = transformSync(script.getSource(), {
        configFile: false,
        plugins: ["@babel/plugin-transform-typescript"],
        comments: false,
      });
      call.replaceWith(types.stringLiteral(code.replace(/;$/, "")));
    },
  },
});
