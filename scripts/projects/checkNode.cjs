// Older versions of Node can't read TypeScript, so this must run before the first import of it.
if (!process.features.typescript) {
  const error = new Error(`Building the app needs Node 24, but the PATH leads to ${process.version}.`);
  error.name = "ConfigError"; // Expo prints errors with this name without their stack
  error.stack = error.message; // but Gradle's and Xcode's steps with it
  throw error;
}
