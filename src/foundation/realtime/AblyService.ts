import type { ChannelOptions, ClientOptions, InboundMessage, Realtime } from "ably";
import { logger } from "../logging/logger";
import { clientOptions } from "./parts/clientOptions";
import { requestToken } from "./parts/requestToken";

const CONNECTION_STATES = [
  "connected",
  "disconnected",
  "initialized",
  "connecting",
  "closing",
  "suspended",
  "failed",
  "closed",
] as const;

type ConnectionStateName = (typeof CONNECTION_STATES)[number];
type Credentials = Pick<ClientOptions, "key" | "tokenDetails" | "authCallback">;
type MessageListener = (message: InboundMessage) => void;

/** What somebody follows, whichever client serves it. */
type Subscription = {
  /** None while nobody is signed in to whom a private channel would belong. */
  channel: () => string | undefined;
  events: string[];
  listener: MessageListener;
  options?: ChannelOptions;
};

export type ChannelParams = Record<string, string | number>;

/** Before the client library is asked for again, which is a file of its own. */
const LOADING_PAUSE = 15_000;

/**
 * The app's one connection to the realtime messaging service. It begins on the key, which carries public channels. The
 * client library can neither go back from a token to the key nor become another user, so each such step takes a new
 * client, and every subscription goes over to it. To listeners it stays one connection, which closes and opens again.
 */
export class AblyService {
  /** None until the library has loaded. */
  client?: Realtime;
  /** Who the user is to the realtime service, while the connection has a token. */
  clientId?: string;
  readonly connectionListeners = new Map<ConnectionStateName, (() => void)[]>();

  private library?: typeof import("ably");
  private credentials: Credentials;
  private isWanted = false;
  private isLoading = false;
  private isListening = false;
  /** Counts what replaces an earlier authentication, so that its late answer changes nothing. */
  private authentication = 0;
  /** Ends an authentication that went well at first. */
  private loseToken?: (reason: unknown) => void;
  private readonly subscriptions = new Set<Subscription>();

  constructor(
    readonly apiKey: string,
    readonly debug = false,
  ) {
    this.credentials = { key: apiKey };
  }

  /**
   * Moves the connection to a token of the user. Until there is one, public channels go on over the key; they return
   * to it when no token is given or one can't be renewed, and `onFailure` tells.
   */
  async authenticate(accessToken: string, onSuccess: () => void, onFailure = () => {}) {
    this.authentication += 1;
    const { authentication } = this;
    const isReplaced = () => authentication !== this.authentication;
    const fail = (error: unknown) => {
      if (isReplaced()) return;
      this.log("authentication fail", error);
      this.returnToKey();
      onFailure();
    };

    try {
      const token = await requestToken(accessToken);
      if (isReplaced()) return;
      this.clientId = token.clientId;
      this.loseToken = fail;
      this.open({
        tokenDetails: token,
        authCallback: async (_params, answer) => {
          try {
            const renewed = await requestToken(accessToken);
            if (renewed.clientId !== token.clientId) throw new Error("The token is for another client");
            answer(null, renewed);
          } catch (error) {
            answer(String(error), null);
            fail(error);
          }
        },
      });
      onSuccess();
      this.log("authentication success");
    } catch (error) {
      fail(error);
    }
  }

  /** Gives up the user's token, or the attempt to get one. */
  returnToKey() {
    this.authentication += 1;
    if (!this.clientId) return;
    this.clientId = undefined;
    this.loseToken = undefined;
    this.open({ key: this.apiKey });
  }

  /** Holds from now on, also while there is no connection yet. */
  subscribePublic(
    template: string,
    params: ChannelParams,
    event: string | string[],
    callback: (data: unknown) => void,
    options?: ChannelOptions,
  ): MessageListener {
    const name = this.constructChannelName(template, params);
    const listener: MessageListener = ({ data }) => callback(data);
    this.subscribe({ channel: () => name, events: [event].flat(), listener, options });
    this.log("Subscribed to public channel", name, event);
    return listener;
  }

  unsubscribePublic(template: string, params: ChannelParams, event: string | string[], listener: MessageListener) {
    const name = this.constructChannelName(template, params);
    this.log("Unsubscribed to public channel", name, event);
    this.unsubscribe((subscription) => subscription.listener === listener);
  }

  /** Holds for whoever is signed in, until it is taken back. */
  subscribeAuth(event: string, callback: (data: unknown) => void) {
    this.subscribe({ channel: this.privateChannel, events: [event], listener: ({ data }) => callback(data) });
    this.log("Subscribed auth event", event);
  }

  /** Removes every listener of the event. */
  unsubscribeAuth(event: string) {
    this.unsubscribe(({ channel, events }) => channel === this.privateChannel && events.includes(event));
    this.log("Unsubscribed auth event", event);
  }

  addListener(state: ConnectionStateName, callback: () => void) {
    this.connectionListeners.set(state, [...(this.connectionListeners.get(state) ?? []), callback]);
    this.log("Added listener", state);
  }

  removeListener(state: ConnectionStateName, callback: () => void) {
    const others = this.connectionListeners.get(state)?.filter((listener) => listener !== callback);
    this.connectionListeners.set(state, others ?? []);
    this.log("Removed listener", state);
  }

  disconnect() {
    this.isWanted = false;
    this.client?.close();
  }

  /** The first call loads the client library. */
  connect() {
    this.isWanted = true;
    if (this.client) this.client.connect();
    else void this.load();
  }

  isAblyDown() {
    if (!this.client) {
      logger.warn("[Ably]", "Client not initialized");
      return false;
    }
    const { state } = this.client.connection;
    if (state === "connected") return false;
    logger.warn("[Ably]", `Connection state: ${state}`);
    return true;
  }

  initializeListeners() {
    this.isListening = true;
    if (this.client) this.listenTo(this.client);
  }

  constructChannelName(template: string, params: ChannelParams) {
    let name = template;
    for (const [key, value] of Object.entries(params)) name = name.replace(`{${key}}`, () => String(value));
    return name;
  }

  log(message: string, ...details: unknown[]) {
    if (this.debug) logger.debug("[Ably]", message, ...details);
  }

  private async load() {
    if (this.library || this.isLoading) return;
    this.isLoading = true;
    try {
      this.library = await import("ably");
      this.open(this.credentials);
    } catch (error) {
      logger.warn("[Ably]", "Client library not loaded", error);
      setTimeout(() => this.isWanted && this.load(), LOADING_PAUSE);
    }
    this.isLoading = false;
  }

  private open(credentials: Credentials) {
    this.credentials = credentials;
    if (!this.library) return;
    const former = this.client;
    this.client = new this.library.Realtime({ ...clientOptions(), ...credentials });
    if (former) {
      former.close();
      this.tell("closed");
    }
    if (this.isListening) this.listenTo(this.client);
    for (const subscription of this.subscriptions) this.follow(subscription);
    if (this.isWanted) this.client.connect();
  }

  private listenTo(client: Realtime) {
    for (const state of CONNECTION_STATES)
      client.connection.on(state, () => {
        if (client !== this.client) return;
        this.tell(state);
        if (state === "failed") this.loseToken?.(client.connection.errorReason);
      });
  }

  private tell(state: ConnectionStateName) {
    for (const callback of this.connectionListeners.get(state) ?? []) callback();
    this.log(state.toUpperCase());
  }

  private readonly privateChannel = () => (this.clientId ? `private:App.User.${this.clientId}` : undefined);

  private subscribe(subscription: Subscription) {
    this.subscriptions.add(subscription);
    this.follow(subscription);
  }

  private follow({ channel, events, listener, options }: Subscription) {
    const name = channel();
    const channels = this.client?.channels;
    if (!channels || !name) return;
    // A channel that was refused once takes no listener any more.
    if (channels.get(name).state === "failed") channels.release(name);
    const followed = channels.get(name);
    Promise.all([options && followed.setOptions(options), followed.subscribe(events, listener)]).catch((error) =>
      this.log("Attaching failed", name, error),
    );
  }

  private unsubscribe(isMeant: (subscription: Subscription) => boolean) {
    for (const subscription of [...this.subscriptions].filter(isMeant)) {
      this.subscriptions.delete(subscription);
      const name = subscription.channel();
      const { client } = this;
      if (!client || !name) continue;
      client.channels.get(name).unsubscribe(subscription.events, subscription.listener);
      // A screen that takes over in the same moment keeps the channel attached.
      queueMicrotask(() => {
        if ([...this.subscriptions].some(({ channel }) => channel() === name)) return;
        client.channels
          .get(name)
          .detach()
          .catch((error) => this.log("Detaching failed", name, error));
      });
    }
  }
}
