import { fireEvent, render, screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { IdentityPage } from "./IdentityPage";
import { PhoneAuthentication } from "./PhoneAuthentication";

test("a promotion code that arrives late doesn't load the page again, but stays when the phone has ended the page's process", async () => {
  const address = "https://id.test/registrations";
  const loadedAddress = () => screen.getByTestId("identityPage").props.source.uri;
  await render(<IdentityPage uri={address} handleNavigation={() => true} />);
  await screen.rerender(<IdentityPage uri={`${address}?promo_code=PLAY100`} handleNavigation={() => true} />);
  expect(loadedAddress()).toBe(address);
  await fireEvent(screen.getByTestId("identityPage"), "restart");
  expect(loadedAddress()).toBe(`${address}?promo_code=PLAY100`);
});

test("a frame inside an iPhone's registration page, such as a captcha's, isn't taken for the sign-in", async () => {
  await renderInApp(<PhoneAuthentication initAuthType="register" />);
  const load = (request: object) =>
    fireEvent(screen.getByTestId("identityPage"), "shouldStartLoadWithRequest", request);
  const url = "https://captcha.test/activity;page=auth.example.com";
  await load({ url, isTopFrame: false });
  screen.getByText("Sign Up");
  await load({ url, isTopFrame: true });
  screen.getByText("Login");
});
