/*
 * Tools for trying sign-in and verification states: copying the user's id, spoiling either token
 * of the session and entering the KYC screens. The tokens are changed through the shared user
 * object, so the rest of the app works with the spoiled session too.
 */
import { useNavigation } from "@react-navigation/native";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useSource } from "../../foundation/ports";
import { useCopyLink } from "../../frame/useCopyLink";
import { useKycFieldsStore } from "../../kyc/kycFields";
import { user } from "../../session/user/user";
import { ExpandableComponent } from "../ExpandableComponent";

/** Replaces a token with an invalid one, which the service rejects like an expired one. */
function invalidateToken(tokenName: "access_token" | "refresh_token") {
  // Only a token that exists is replaced. Without a session, or without that token, the session is
  // saved as it was, so none is made up.
  const { session } = user;
  void user._saveSession(session?.[tokenName] ? { ...session, [tokenName]: "invalid" } : session);
}

export function AccessTokens() {
  const navigation = useNavigation();
  const sub = useSource(user, ({ profile }) => profile.sub ?? "");
  const { copyLink: copyUserId } = useCopyLink(sub, "User ID copied to clipboard.");
  const startVerification = () => {
    // Reset before navigating, so that KycSsn opens after the store has been cleared. getState
    // reaches the action without subscribing this component.
    useKycFieldsStore.getState().reset();
    navigation.navigate("KycSsn");
  };
  return (
    <ExpandableComponent title="Access Tokens">
      <Text role="button" onPress={() => void copyUserId()}>
        UserId:{sub}
      </Text>
      <Button label="Invalidate access token" onPress={() => invalidateToken("access_token")} />
      <Button label="Invalidate refresh token" onPress={() => invalidateToken("refresh_token")} />
      <Button label="Start KYC Flow" onPress={startVerification} />
      <Button label="Go to KYC Selector" onPress={() => navigation.navigate("KycSelector")} />
    </ExpandableComponent>
  );
}
