import { writeFileSync } from "node:fs";
import type { ExpoConfig } from "expo/config";
import { IOSConfig, withXcodeProject } from "expo/config-plugins";
import { readLicences } from "../licences.ts";

/** Adds two files of licences to the app: one for npm packages, and the one that CocoaPods writes for pods. */
export const withIosProject = (config: ExpoConfig) =>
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
