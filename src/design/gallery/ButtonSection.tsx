/*
 * Lays out buttons for comparison: every hierarchy in every state, then the variants, then every
 * shape in every size, both usual and loading. The tables at the top drive the loops, so a new
 * entry there appears in each example that reads the table.
 */
import { InfoFilledIcon } from "../icons/InfoFilledIcon";
import { Button, type ButtonProps } from "../primitives/Button";
import { Example, Side } from "./Example";

/**
 * Read twice for each of the four shapes. The two loops may use the same keys even inside one
 * `Side`, because React compares keys within one array only.
 */
const sizes = ["xs", "s", "m", "l"] as const;
const hierarchies = ["primary", "secondary", "tertiary"] as const;
/**
 * Pairs a label with the props that make up the state. They are spread last, so they win over the
 * props before them; the empty object leaves the button at its defaults. Three hierarchies with
 * five states give 15 buttons.
 */
const states: [string, Partial<ButtonProps>][] = [
  ["Usual", {}],
  ["Active", { active: true }],
  ["Loading", { loading: true }],
  ["Disabled", { disabled: true }],
  ["Both", { disabled: true, loading: true }],
];
/**
 * These buttons get no `hierarchy`, so they show each variant with the default one.
 */
const variants = ["emphasis", "light", "danger", "alert"] as const;

export default function ButtonSection() {
  return (
    <>
      {hierarchies.map((hierarchy) => (
        <Example key={hierarchy} name={hierarchy}>
          <Side>
            {states.map(([label, state]) => (
              <Button key={label} label={label} hierarchy={hierarchy} {...state} />
            ))}
          </Side>
        </Example>
      ))}
      <Example name="variants">
        <Side>
          {variants.map((variant) => (
            <Button key={variant} label={variant} variant={variant} />
          ))}
        </Side>
      </Example>
      {(["rect", "pill"] as const).map((shape) => (
        <Example key={shape} name={`${shape}: xs, s, m, l and loading`}>
          <Side>
            {sizes.map((size) => (
              <Button key={size} label="Deposit" shape={shape} size={size} />
            ))}
          </Side>
          <Side>
            {sizes.map((size) => (
              <Button key={size} label="Deposit" shape={shape} size={size} loading />
            ))}
          </Side>
        </Example>
      ))}
      {(["square", "circle"] as const).map((shape) => (
        <Example key={shape} name={`${shape}: xs, s, m, l and loading`}>
          <Side>
            {sizes.map((size) => (
              <Button key={size} label="+" shape={shape} size={size} />
            ))}
            {sizes.map((size) => (
              <Button key={size} label="+" shape={shape} size={size} loading />
            ))}
          </Side>
        </Example>
      ))}
      <Example name="an element as its label, with a shadow">
        <Side>
          <Button label={<InfoFilledIcon />} aria-label="Information" hierarchy="tertiary" />
          <Button label="Shadow" hierarchy="primary" dropShadow />
        </Side>
      </Example>
    </>
  );
}
