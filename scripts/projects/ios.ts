import { writeFileSync } from "node:fs";
import type { ExpoConfig } from "expo/config";
import { IOSConfig, withXcodeProject } from "expo/config-plugins";
import { readLicences } from "../licences.ts";

/** Puts the licences into the app's own files. */
export const withIosProject = (config: ExpoConfig) =>
  withXcodeProject(config, (project) => {
    const { platformProjectRoot, projectName = "" } = project.modRequest;
    const filepath = `${projectName}/licences.txt`;
    writeFileSync(`${platformProjectRoot}/${filepath}`, readLicences());
    project.modResults = IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath,
      groupName: projectName,
      project: project.modResults,
      isBuildFile: true,
    });
    return project;
  });
