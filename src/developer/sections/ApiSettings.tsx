/*
 * Lets a running app talk to other servers. Both forms keep what is typed to themselves and hand
 * it over on Connect, one to the GraphQL client provider and the other to the Bonus Engine
 * provider.
 */
import { useState } from "react";
import { TextInput } from "../../design/inputs/TextInput";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { URLS } from "../../foundation/config/urls";
import { useGraphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { useBonusEngineClient } from "../../foundation/rest/BonusEngineClientProvider";
import { ExpandableComponent } from "../ExpandableComponent";

type Props = { explanation: string; label: string; initial: string; connect: (address: string) => void };

function ServerForm({ explanation, label, initial, connect }: Props) {
  // The initial address is read on the first render only, so a later change of the prop doesn't
  // overwrite what was typed. The address goes to connect exactly as it stands, neither trimmed
  // nor checked.
  const [address, setAddress] = useState(initial);
  return (
    <Box gap="s12" padding="s12" borderWidth={1} borderColor="gray5" borderRadius="r10">
      <Text>{explanation}</Text>
      <TextInput
        label={label}
        value={address}
        onChangeText={setAddress}
        autoCapitalize="none"
        autoCorrect={false}
        inputMode="url"
      />
      <Button label="Connect" aria-label={`Connect ${label}`} onPress={() => connect(address)} />
    </Box>
  );
}

/**
 * The GraphQL form starts from the configured local address, whichever server is in use, while the
 * Bonus Engine form starts from the current one.
 */
export function ApiSettings() {
  const { recreateGraphqlClient } = useGraphqlClient();
  const { apiUrl, setApiUrl } = useBonusEngineClient();
  return (
    <ExpandableComponent title="API Settings">
      <ServerForm
        explanation="Connect the Fantasy app to a local running server"
        label="Graphql API"
        initial={URLS.LOCAL_FEED_URL}
        connect={(url) => recreateGraphqlClient({ url })}
      />
      <ServerForm
        explanation="Connect the Fantasy app to a local running Bonuse Engine server"
        label="Bonus Engine API"
        initial={apiUrl}
        connect={setApiUrl}
      />
    </ExpandableComponent>
  );
}
