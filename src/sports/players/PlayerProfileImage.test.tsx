import { act, render, screen } from "@testing-library/react-native";
import { Image } from "react-native";
import { PlayerProfileImage } from "./PlayerProfileImage";
import { addResizeParamToURL } from "./playerPicture";

type PhotoRequest = { address: string; arrive: () => void; fail: () => void };

let sentRequests: PhotoRequest[] = [];

beforeEach(() => {
  sentRequests = [];
  jest.spyOn(Image, "getSize").mockImplementation(
    (address: string) =>
      new Promise((resolve, reject) => {
        sentRequests.push({
          address,
          arrive: () => resolve({ width: 128, height: 128 }),
          fail: () => reject(new Error()),
        });
      }),
  );
});

const settle = (address: string, how: "arrive" | "fail") =>
  act(async () => sentRequests.find((request) => request.address === address)?.[how]());

const imageOf = (url: string) => <PlayerProfileImage playerImageUrl={url} />;

/** Returns the URL of the photo that is shown, "silhouette", or undefined while nothing is. */
function getShownPicture() {
  const drawing = JSON.stringify(screen.toJSON());
  const [, photo] = drawing.match(/"src":\{"uri":"([^"]+)"/) ?? [];
  return photo ?? (drawing.includes("RNSVGPath") ? "silhouette" : undefined);
}

test("tries the scaled copy, then the original photo, then shows the silhouette", async () => {
  const url = "https://photos.test/1.png";
  await render(imageOf(url));
  expect(getShownPicture()).toBeUndefined();
  await settle(addResizeParamToURL(url), "fail");
  await settle(url, "fail");
  expect(getShownPicture()).toBe("silhouette");
  expect(sentRequests).toHaveLength(2);
});

test("a reused row shows its new player only", async () => {
  const [first, second, third] = [2, 3, 4].map((player) => `https://photos.test/${player}.png`) as [
    string,
    string,
    string,
  ];
  await render(imageOf(first));
  await settle(addResizeParamToURL(first), "fail");
  await settle(first, "fail");

  await screen.rerender(imageOf(second));
  expect(getShownPicture()).toBeUndefined();
  await screen.rerender(imageOf(third));
  await settle(addResizeParamToURL(third), "arrive");
  await settle(addResizeParamToURL(second), "arrive");
  expect(getShownPicture()).toBe(addResizeParamToURL(third));

  // The photo that arrived late was cached all the same.
  const requests = sentRequests.length;
  await screen.rerender(imageOf(second));
  expect(getShownPicture()).toBe(addResizeParamToURL(second));
  expect(sentRequests).toHaveLength(requests);
});

test.each([0, 7])("a card with the number %i and a text has loaded from the start", async (playerNumber) => {
  const onLoadImage = jest.fn();
  await render(<PlayerProfileImage playerNumber={playerNumber} arcText="MIA" onLoadImage={onLoadImage} />);
  expect(onLoadImage).toHaveBeenCalledTimes(1);
});
