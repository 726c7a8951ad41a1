import { useEffect } from "react";
import { Modal, View } from "react-native";
import { LoadingSpinner } from "../design/screen/LoadingSpinner";
import { Screen } from "../design/screen/Screen";
import { common } from "../design/tokens/common";
import { actions } from "../session/user/actions";
import { useUser } from "../session/user/useUser";

/** Signs the user out. The rule for guests then leads to the launch screen. */
export default function LogoutScreen() {
  const { loading } = useUser();
  useEffect(() => void actions.logout(), []);
  return (
    <Screen>
      <Modal transparent animationType="fade" visible={loading}>
        <View style={[common.flex, common.justifyCenter, common.backgroundColorDarkMask]}>
          <LoadingSpinner />
        </View>
      </Modal>
    </Screen>
  );
}
