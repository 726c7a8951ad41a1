const { resolve } = require("node:path");

/**
 * When Hermes runs as a program, there is no native side for animations. So they run in JavaScript, as Reanimated does
 * in browsers, but without its access to the DOM.
 */
const animationLibraries = /node_modules\/react-native-(worklets|reanimated)\//;
const domStub = { type: "sourceFile", filePath: resolve("scripts/bundler/domStub.js") };
const sharedValue = resolve("node_modules/react-native-reanimated/src/hook/useSharedValue.ts");
const usesDom = [
  [/\/createAnimatedComponent\/AnimatedComponent\.tsx$/, /layoutReanimation\/web(\/domUtils)?$/],
  [/\/reanimated\/src\/css\//, /\/platform$/],
  [/\/reanimated\/src\//, /\/useScrollOffset$/],
];

/** Resolves the animation libraries' own imports. Returns undefined for all others. */
module.exports = function resolveAnimations(context, name) {
  if (name.endsWith("/installUIRuntimeBindings")) return context.resolveRequest(context, name, "web");
  const importer = context.originModulePath;
  if (name === "animation-kit/useSharedValue") return { type: "sourceFile", filePath: sharedValue };
  if (!animationLibraries.test(importer) || !name.startsWith(".")) return undefined;
  if (usesDom.some(([file, module]) => file.test(importer.replace("react-native-", "")) && module.test(name)))
    return domStub;
  return context.resolveRequest({ ...context, preferNativePlatform: false }, name, null);
};
