/*
 * Lists the remote config keys with their values as strings and can fetch them anew. The keys are
 * kept in state, while the values are read from the config at each render.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import {
  activateRemoteConfig,
  getAllRemoteConfigs,
  getRemoteConfigByKey,
  refetchRemoteConfigs,
} from "../../foundation/remoteConfig/remoteConfig";
import { ExpandableComponent } from "../ExpandableComponent";

const readKeys = () => Object.keys(getAllRemoteConfigs());

async function refetchAndActivate() {
  // Fetched values don't count until they are activated, so the order matters. If the fetch fails,
  // activation is skipped and the error toast shows.
  await refetchRemoteConfigs();
  await activateRemoteConfig();
}

export function RemoteConfigs() {
  const { showToast } = useAlerts();
  // The function is passed, not called, so React runs it for the first render only.
  const [keys, setKeys] = useState(readKeys);
  const { mutate, isPending } = useMutation({
    mutationFn: refetchAndActivate,
    onSuccess() {
      showToast({ message: "Firebase settings refetched" });
      // Object.keys returns a new array, so the rows render again and read fresh values even when
      // the keys are the same.
      setKeys(readKeys());
    },
    onError: () => showToast({ message: "Couldn't refetch. Too many retries ?", toastType: "warning" }),
  });
  return (
    <ExpandableComponent title="Firebase Remote Configs">
      {keys.map((key) => (
        <Row key={key} justifyContent="space-between" gap="s16">
          <Text color="brandPrimary" flexShrink={1}>
            {key}
          </Text>
          <Text flexShrink={1}>{getRemoteConfigByKey(key).asString()}</Text>
        </Row>
      ))}
      <Button label="Refetch Firebase Configs" loading={isPending} disabled={isPending} onPress={() => mutate()} />
    </ExpandableComponent>
  );
}
