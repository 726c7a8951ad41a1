import type { ComponentProps } from "react";
import { Example, SideBySide } from "../../design/gallery/Example";
import { Box } from "../../design/primitives/Box";
import { CollegeBasketballShirt } from "../players/CollegeBasketballShirt";
import { CollegeFootballShirt, CollegeFootballShirtBackground } from "../players/CollegeFootballShirt";

const teams = [
  { teamColor: undefined },
  { teamColor: "#4B9CD3" },
  { teamColor: "#CC0000", secondaryColor: "#F5D130" },
  { teamColor: "#FFFFFF", secondaryColor: "#BB0000" },
  { teamColor: "#154733", secondaryColor: "#FEE123" },
  { teamColor: "#111111", secondaryColor: "#CFB87C" },
];

type Usage = {
  name: string;
  basketball: ComponentProps<typeof CollegeBasketballShirt>;
  football: ComponentProps<typeof CollegeFootballShirt>;
};

const usages: Usage[] = [
  { name: "In a tile", basketball: {}, football: {} },
  {
    name: "In a card",
    basketball: { width: 32, height: 55, maskWidth: 72, maskHeight: 72, maskX: -20, maskY: -21, blur: 5 },
    football: { width: 49, height: 49, maskR: 35, maskCX: 24, maskCY: 15, blur: 5 },
  },
  {
    name: "In an entry",
    basketball: { width: 40, height: 40, maskWidth: 80, maskHeight: 80, maskX: -20, maskY: -20, blur: 10 },
    football: { width: 40, height: 40, maskR: 45, blur: 5 },
  },
];

export default function ShirtSection() {
  return (
    <>
      {usages.map(({ name, basketball, football }) => (
        <Example key={name} name={name}>
          <SideBySide>
            {teams.map((team) => (
              <Box key={team.teamColor ?? "none"} flexDirection="row" gap="s8">
                <CollegeBasketballShirt {...team} {...basketball} />
                <CollegeFootballShirt {...team} {...football} />
              </Box>
            ))}
          </SideBySide>
        </Example>
      ))}
      <Example name="With a shadow">
        <Box backgroundColor="gray5" padding="s24" alignItems="flex-start">
          <Box>
            <CollegeFootballShirtBackground />
            <CollegeFootballShirt teamColor="#CC0000" secondaryColor="#F5D130" />
          </Box>
        </Box>
      </Example>
    </>
  );
}
