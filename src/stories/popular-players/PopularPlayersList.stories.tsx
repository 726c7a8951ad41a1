/*
 * Renders the popular players inside the app's own providers for session, REST, GraphQL, global
 * state and modals. Unlike stories built on fixtures, it passes no players in, so what appears
 * depends on what the list loads at run time.
 */
import { FantasyGraphqlClientProvider } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { PopularPlayersList } from "../../picks/lobby/sections/PopularPlayersList";
import { UserSessionLoader } from "../../session/user/UserSessionLoader";
import { ComposeProviders, GlobalStateProvider, ModalsProvider } from "../../shell/providers";
import { NavigationDecorator } from "../decorators";
import type { StoryMeta } from "../story";

export default {
  title: "Components/PopularPlayers",
  component: PopularPlayersList,
  decorators: [NavigationDecorator],
  parameters: {
    notes: "The players that the back end names now. Their cards open once you have signed in to the app.",
  },
} satisfies StoryMeta<typeof PopularPlayersList>;

/**
 * Holds components rather than elements, for `ComposeProviders` to put round the list. Being
 * outside the story, the array stays the same object between renders.
 */
const providers = [
  UserSessionLoader,
  RestQueryClientProvider,
  FantasyGraphqlClientProvider,
  GlobalStateProvider,
  ModalsProvider,
];

export const PopularPlayers = () => (
  <ComposeProviders providers={providers}>
    <PopularPlayersList title="Popular Players" />
  </ComposeProviders>
);
