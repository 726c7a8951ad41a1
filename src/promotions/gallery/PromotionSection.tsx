import { Example } from "../../design/gallery/Example";
import { BonusEngineClientProvider } from "../../foundation/rest/BonusEngineClientProvider";
import { GalleryScreen } from "../../session/gallery/GalleryScreen";
import { Carousel } from "../carousel/Carousel";
import { LobbyCarousel } from "../LobbyCarousel";

const pictures = ["picks", "sportsbook"].map((name) => ({
  id: name,
  uri: `/services/pictures/launch/${name}.svg`,
  title: `With a picture of ${name}`,
  description: "A description",
}));

export default function PromotionSection() {
  return (
    <GalleryScreen>
      <BonusEngineClientProvider>
        <Example name="LobbyCarousel: this user's promotions">
          <LobbyCarousel />
        </Example>
        <Example name="Carousel with arrows">
          <Carousel data={pictures} isLoading={false} showCarouselArrows />
        </Example>
        <Example name="Carousel that loads">
          <Carousel data={[]} isLoading />
        </Example>
      </BonusEngineClientProvider>
    </GalleryScreen>
  );
}
