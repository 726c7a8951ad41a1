import { existsSync, globSync, writeFileSync } from "node:fs";
import type { ExpoConfig } from "expo/config";
import { IOSConfig, withPodfile, withXcodeProject } from "expo/config-plugins";
import { readLicences } from "../licences.ts";
import { findNativeModules } from "./nativeModules.ts";
import { replace } from "./template.ts";

/** Adds two files of licences to the app: one for npm packages, and the one that CocoaPods writes for pods. */
const withLicences = (config: ExpoConfig) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName = "" } = project.modRequest;
    const packageLicences = `${projectName}/licences.txt`;
    const pods = `Pods-${projectName}`;
    const podLicences = `Pods/Target Support Files/${pods}/${pods}-acknowledgements.markdown`;
    writeFileSync(`${platformProjectRoot}/${packageLicences}`, readLicences());
    for (const filepath of [packageLicences, podLicences])
      project.modResults = IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath,
        groupName: projectName,
        project: project.modResults,
        isBuildFile: true,
      });
    return project;
  });

/** Compiles `native/ios` where it is, because the next `expo prebuild` would delete changes to a copy. */
function withNativeModules(config: ExpoConfig) {
  const withSources = withXcodeProject(config, (project) => {
    findNativeModules("native/ios/*.mm"); // only to check the names, by which React Native finds the classes
    const { modRequest, modResults } = project;
    const group = modResults.findPBXGroupKey({ name: modRequest.projectName });
    for (const file of globSync("native/ios/**/*.{m,mm,swift}")) {
      // The library doesn't know this type, and Xcode compiles no file without one.
      const lastKnownFileType = file.endsWith(".mm") ? "sourcecode.cpp.objcpp" : undefined;
      modResults.addSourceFile(`../${file}`, { lastKnownFileType }, group);
    }
    return project;
  });
  if (!existsSync("native/ios/sdks.rb")) return withSources;
  return withPodfile(withSources, (project) => {
    const pods = "  use_expo_modules!\n";
    const withSdks = `${pods}  eval File.read("#{__dir__}/../native/ios/sdks.rb")\n`;
    project.modResults.contents = replace(project.modResults.contents, pods, withSdks);
    return project;
  });
}

export const withIosProject = (config: ExpoConfig) => withNativeModules(withLicences(config));
