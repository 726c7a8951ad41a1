import { type SoftCircle, softCircleGradient } from "../../../design/primitives/softCircle";

type Props = { source: string; size: number; circle: SoftCircle };

/** A square photo, masked by the circle so that the background shows around it. */
export const FadedPhoto = ({ source, size, circle }: Props) => (
  <img
    src={source}
    alt=""
    draggable={false}
    style={{
      display: "block",
      width: size,
      height: size,
      objectFit: "cover",
      maskImage: softCircleGradient(circle, (opacity) => `rgba(0,0,0,${opacity})`),
    }}
  />
);
