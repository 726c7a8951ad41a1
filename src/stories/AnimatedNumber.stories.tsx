import { useEffect, useState } from "react";
import { AnimatedNumber } from "../design/primitives/AnimatedNumber";
import { Box } from "../design/primitives/Box";
import type { StoryMeta } from "./story";

export default {
  title: "Components/AnimatedNumber",
  component: AnimatedNumber,
} satisfies StoryMeta<typeof AnimatedNumber>;

export function BasicAnimatedNumber() {
  const [value, setValue] = useState(23.28);
  useEffect(() => {
    const timer = setInterval(() => setValue(Math.random() * 100), 3000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Box alignItems="center" padding="s20">
      <AnimatedNumber value={value} variant="bodyMedium" alignText="flex-start" lineHeight={20} />
    </Box>
  );
}
