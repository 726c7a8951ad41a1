import { Text } from "../../design/primitives/Text";

export default function ScoreBoardSection() {
  return <Text>Score boards</Text>;
}
