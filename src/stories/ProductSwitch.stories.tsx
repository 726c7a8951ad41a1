/*
 * Shows the product switch with a working selection, which starts at `Product.Pickem` and is held
 * in a decorator.
 */
import { useState } from "react";
import { common } from "../design/tokens/common";
import { Product } from "../foundation/product";
import { ProductSwitch } from "../frame/ProductSwitch";
import { getStyledDecorator, NavigationDecorator } from "./decorators";
import type { Decorator, Story, StoryMeta } from "./story";

/**
 * The state and its setter come after the spread, so a pressed product becomes the active one
 * whatever the args say.
 */
const Holder: Decorator = (Story, { args }) => {
  const [product, setProduct] = useState<Product>(Product.Pickem);
  return <Story {...args} activeProduct={product} onPressValue={setProduct} />;
};

export default {
  title: "Components/ProductSwitch",
  component: ProductSwitch,
  decorators: [
    Holder,
    NavigationDecorator,
    getStyledDecorator([common.flex, common.alignCenter, common.paddingVertical]),
  ],
} satisfies StoryMeta<typeof ProductSwitch>;

export const BasicProductSwitch: Story<typeof ProductSwitch, "activeProduct"> = {};
