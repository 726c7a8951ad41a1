import { useId } from "react";
import { Defs, FeColorMatrix, Filter, Image, Svg } from "../../design/svg/svg";

const SIZE = 20;

/** Of red, green, blue, opacity and a constant, what each of the first four becomes. */
const onlyRed = "1 0 0 0 0  0 0 0 0 0  0 0 0 0 0  0 0 0 1 0";

/** A logo in shades of red. */
export function ColorMatrixImage({ icon }: { icon: string }) {
  const filter = `${useId()}red`;
  return (
    <Svg width={SIZE} height={SIZE}>
      <Defs>
        <Filter id={filter}>
          <FeColorMatrix type="matrix" values={onlyRed} />
        </Filter>
      </Defs>
      <Image href={icon} width={SIZE} height={SIZE} preserveAspectRatio="xMidYMid meet" filter={`url(#${filter})`} />
    </Svg>
  );
}
