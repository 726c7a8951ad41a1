import { fireEvent, render, screen } from "@testing-library/react-native";
import { IdentityPage } from "./IdentityPage";

test("a promotion code that arrives late doesn't load the page again, but stays when the phone has ended the page's process", async () => {
  const address = "https://id.test/registrations";
  const loadedAddress = () => screen.getByTestId("identityPage").props.source.uri;
  await render(<IdentityPage uri={address} handleNavigation={() => true} />);
  await screen.rerender(<IdentityPage uri={`${address}?promo_code=PLAY100`} handleNavigation={() => true} />);
  expect(loadedAddress()).toBe(address);
  await fireEvent(screen.getByTestId("identityPage"), "restart");
  expect(loadedAddress()).toBe(`${address}?promo_code=PLAY100`);
});

test("an iPhone's report of a frame inside the page isn't taken for a page of the sign-in", async () => {
  await render(<IdentityPage uri="https://id.test/registrations" handleNavigation={() => false} />);
  const mayLoad = screen.getByTestId("identityPage").props.onShouldStartLoadWithRequest;
  const url = "https://analytics.test/activity;page=auth.example.com";
  expect(mayLoad({ url, isTopFrame: false })).toBe(true);
  expect(mayLoad({ url, isTopFrame: true })).toBe(false);
});
