const { resolve } = require("node:path");

/**
 * The program that plays a phone has no native side for animations. There they run beside the app's code, as the kit has
 * them run in browsers, only that nothing may touch a page.
 */
const kit = /node_modules\/react-native-(worklets|reanimated)\//;
const noPage = { type: "sourceFile", filePath: resolve("scripts/bundler/noPage.js") };
const sharedValue = resolve("node_modules/react-native-reanimated/src/hook/useSharedValue.ts");
const touchesPage = [
  [/\/createAnimatedComponent\/AnimatedComponent\.tsx$/, /layoutReanimation\/web(\/domUtils)?$/],
  [/\/reanimated\/src\/css\//, /\/platform$/],
  [/\/reanimated\/src\//, /\/useScrollOffset$/],
];

/** Finds another file for what the animation kit imports; undefined for all else. */
module.exports = function resolveMotion(context, name) {
  if (name.endsWith("/installUIRuntimeBindings")) return context.resolveRequest(context, name, "web");
  const asker = context.originModulePath;
  if (name === "animation-kit/useSharedValue") return { type: "sourceFile", filePath: sharedValue };
  if (!kit.test(asker) || !name.startsWith(".")) return undefined;
  if (touchesPage.some(([who, what]) => who.test(asker.replace("react-native-", "")) && what.test(name))) return noPage;
  return context.resolveRequest({ ...context, preferNativePlatform: false }, name, null);
};
