const { resolve } = require("node:path");

/**
 * When Hermes runs as a program, there is no native side for animations. So they run in JavaScript, as Reanimated does
 * in browsers, but without its access to the DOM.
 */
const animationLibraries = /node_modules\/react-native-(worklets|reanimated)\//;
const domStub = { type: "sourceFile", filePath: resolve("scripts/bundler/domStub.js") };
const sharedValue = resolve("node_modules/react-native-reanimated/src/hook/useSharedValue.ts");
/** The imports that lead to code for the DOM, each with the files that contain it. */
const domImports = [
  { importer: /\/createAnimatedComponent\/AnimatedComponent\.tsx$/, module: /layoutReanimation\/web(\/domUtils)?$/ },
  { importer: /\/react-native-reanimated\/src\/css\//, module: /\/platform$/ },
  { importer: /\/react-native-reanimated\/src\//, module: /\/useScrollOffset$/ },
];

/** Returns undefined for imports that are resolved as usual. */
module.exports = function resolveAnimations(context, name) {
  // In browsers, this function of Gesture Handler is empty. Its other version calls native code.
  if (name.endsWith("/installUIRuntimeBindings")) return context.resolveRequest(context, name, "web");
  const path = context.originModulePath;
  if (name === "animation-kit/useSharedValue") return { type: "sourceFile", filePath: sharedValue }; // for domStub.js
  if (!animationLibraries.test(path) || !name.startsWith(".")) return undefined;
  if (domImports.some(({ importer, module }) => importer.test(path) && module.test(name))) return domStub;
  return context.resolveRequest({ ...context, preferNativePlatform: false }, name, null);
};
