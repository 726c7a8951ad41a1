import { writeFileSync } from "node:fs";
import type { ExpoConfig } from "expo/config";
import { IOSConfig, withXcodeProject } from "expo/config-plugins";
import { readLicences } from "../licences.ts";

/** Puts the licences into the app's own files: those of packages, and those of pods as CocoaPods writes them. */
export const withIosProject = (config: ExpoConfig) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName = "" } = project.modRequest;
    const ofPackages = `${projectName}/licences.txt`;
    const pods = `Pods-${projectName}`;
    const ofPods = `Pods/Target Support Files/${pods}/${pods}-acknowledgements.markdown`;
    writeFileSync(`${platformProjectRoot}/${ofPackages}`, readLicences());
    for (const filepath of [ofPackages, ofPods])
      project.modResults = IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath,
        groupName: projectName,
        project: project.modResults,
        isBuildFile: true,
      });
    return project;
  });
