import { listenToNativeModule } from "../../../device/nativeModules/nativeModules";
import { logger } from "../../../foundation/logging/logger";
import { NoResponseError } from "../../../foundation/rest/send";
import { remove, save } from "../../../foundation/storage/storage";
import { rejectAfterSignOut } from "../../../foundation/stores/userData";
import { actions } from "../../user/actions";
import { user } from "../../user/user";
import { GEOCOMPLY_MODULE, geocomply } from "../geocomply";
import { GeocomplyClientBase, LOG_TAG, readForCurrentUser } from "./GeocomplyClientBase";
import { type DecodedLocation, getLifetime, isStillValid } from "./responses";

const timeLimit = 60_000;
const bridge = geocomply();

type Subscription = { remove: () => void };
type ProofOptions = {
  /** Accepts a cached proof that is still valid. */
  readCache: boolean;
  /** Also decodes the proof, and caches it for the next request. */
  decode: boolean;
};
type Proof = { encoded: string; decoded?: DecodedLocation };
type Requester = { client: Client; generation: number };

/** The native module's events don't say which of these requests they belong to. */
const pendingRequests = new Set<Requester & { proof: Promise<Proof> }>();

/** Who made the latest requests that got no response in time. The module may still respond to them. */
let overdueRequesters: Requester[] = [];

/** Gets proofs of the user's location for one product in one state. */
export class Client extends GeocomplyClientBase {
  /** `isRunning` is true once the native module has confirmed that it watches the IP address. */
  listeners: { ipDetection?: Subscription & { isRunning?: boolean } } = {};
  /**
   * When the cached proof expires, by the monotonic clock, which the user can't change. A proof from an earlier run isn't
   * used, because nothing has watched the IP address since.
   */
  private proofExpiresAt = 0;

  /**
   * Returns a proof of the location. Set `configs.reason_code` and `configs.reason` first. Fails if there is no proof.
   * A proof isn't a permission: only `decoded.can_bet` allows a wager.
   */
  request(options: ProofOptions & { decode: true }): Promise<Required<Proof>>;
  request(options: ProofOptions): Promise<Proof>;
  request({ readCache, decode }: ProofOptions): Promise<Proof> {
    const getProof = async () => (readCache && (await this.readCachedProof())) || this.requestNewProof(decode);
    return rejectAfterSignOut(getProof());
  }

  listenToEvents(callback: (event: { data?: string }) => void): Subscription {
    const event = bridge.GEOCOMPLY_GEOLOCATION_AVAILABLE_EVENT;
    return { remove: listenToNativeModule(GEOCOMPLY_MODULE, event, callback) };
  }

  /** Watches for a new IP address, after which the cached proof is no longer used. */
  async listenToIpDetection() {
    const userId = user.profile.sub;
    if (user.guest || !user.session || !userId) return;
    const { generation } = this;
    const license = this.license ?? (await this.init({ userId })).license;
    if (!license || generation !== this.generation) return;

    const started = bridge.onStartMyIpService({ license, userId });
    this.listeners.ipDetection ??= {
      remove: listenToNativeModule(GEOCOMPLY_MODULE, bridge.GEOCOMPLY_MYIP_SUCCESS_EVENT, () =>
        this.onIpAddressChange(),
      ),
    };
    const watch = this.listeners.ipDetection;
    if ((await started).code === bridge.STATUS_SUCCESS) watch.isRunning = true;
  }

  /** Deletes the user's proof and licence, and stops listening for changes of the IP address. */
  async shutdown() {
    this.generation++;
    // Otherwise the module would go on watching with the licence of a user who has signed out.
    if (this.listeners.ipDetection) void bridge.onStopMyIpService();
    this.listeners.ipDetection?.remove();
    this.listeners = {};
    this.license = undefined;
    this.expires = undefined;
    this.proofExpiresAt = 0; // the storage may fail to delete the proof
    // The encoded proof stays in the storage, but is never used without the decoded one.
    await Promise.all([remove(this.STORAGE_GEO_PAYLOAD_KEY), remove(this.STORAGE_GEO_LICENSE_KEY)]);
  }

  private async onIpAddressChange() {
    this.generation++;
    this.proofExpiresAt = 0; // the storage may fail to delete the proof
    Object.assign(this.configs, {
      custom_fields: { geo_ip_detect: "gc_ip_change_detect" },
      reason_code: bridge.ReasonCode.IP_CHANGE,
      reason: "IP_CHANGE",
    });
    await remove(this.STORAGE_GEO_PAYLOAD_KEY);
    await bridge.onAckMyIpSuccess();
  }

  private async readCachedProof(): Promise<Proof | undefined> {
    const { generation } = this;
    const [decoded, encoded] = await Promise.all([
      readForCurrentUser<DecodedLocation>(this.STORAGE_GEO_PAYLOAD_KEY),
      readForCurrentUser<string>(this.STORAGE_GEO_ENCODED_PAYLOAD_KEY),
    ]);
    if (!decoded || !encoded || generation !== this.generation) return undefined;
    if (isStillValid(decoded) && performance.now() < this.proofExpiresAt) return { decoded, encoded };
    logger.info(LOG_TAG, "Cached payload has expired, requesting a new one");
  }

  /** Requests a proof from the native module, after the requests of other clients and earlier users have ended. */
  private async requestNewProof(decode: boolean): Promise<Proof> {
    const otherRequest = [...pendingRequests].find((request) => this.isOther(request));
    if (otherRequest) {
      // Wait for it: its response, for another user, product, state or IP address, would be taken for this request's.
      await otherRequest.proof.catch(() => {});
      return this.requestNewProof(decode);
    }
    const request = { client: this, generation: this.generation, proof: this.waitForProof(decode) };
    pendingRequests.add(request);
    try {
      return await request.proof;
    } finally {
      pendingRequests.delete(request);
    }
  }

  /** Whether a request was made for another user, product, state or IP address. */
  private isOther = ({ client, generation }: Requester) => client !== this || generation !== this.generation;

  private waitForProof(decode: boolean) {
    return new Promise<Proof>((resolve, reject) => {
      const { generation } = this;
      const isWatched = this.listeners.ipDetection?.isRunning === true;
      const { reason_code, reason } = this.configs;
      let overdueCount = overdueRequesters.filter(this.isOther).length;
      const subscription = this.listenToEvents(({ data }) => {
        if (overdueCount > 0) {
          // This may be a late response to another request. After as many further requests, the next response is certainly for this one.
          overdueCount -= 1;
          overdueRequesters = [];
          Object.assign(this.configs, { reason_code, reason });
          this.startLocating().catch(fail);
          return;
        }
        stop();
        if (!data) {
          // The module doesn't say why. The licence may be the reason, so the next request gets a new one.
          void this.dropLicense();
          reject(new Error("The location could not be proved"));
        } else if (decode) this.decodeAndCache(data, generation, isWatched).then(resolve, reject);
        else resolve({ encoded: data });
      });
      const fail = (error: Error) => {
        stop();
        reject(error);
      };
      const timer = setTimeout(() => {
        overdueRequesters.push({ client: this, generation });
        fail(new NoResponseError(`No proof of the location within ${timeLimit} ms`));
      }, timeLimit);
      const stop = () => {
        clearTimeout(timer);
        subscription.remove();
      };
      this.startLocating().catch(fail);
    });
  }

  /** Makes the native module locate the phone. Its event then delivers the proof. */
  private async startLocating() {
    await actions.getSession();
    if (await this.requestWithLicense()) return;
    await this.dropLicense();
    if (!(await this.requestWithLicense())) throw new Error("The native module refused to prove the location");
  }

  /** Deletes the stored licence, which may have been revoked, or have expired by the server's clock. */
  private dropLicense = () => remove(this.STORAGE_GEO_LICENSE_KEY);

  /** Returns whether the native module accepted the request. If not, the next request reuses its custom fields. */
  private async requestWithLicense() {
    const userId = user.profile.sub ?? "";
    const { license } = await rejectAfterSignOut(this.init({ userId }));
    if (!license) throw new Error("There is no licence to prove the location");

    const { custom_fields } = this.configs;
    const options = { ...this.configs, userId, license };
    // A reason is valid for one request only.
    Object.assign(this.configs, { custom_fields: {}, reason_code: undefined, reason: "" });
    const result = await bridge.onRequestGeoLocation(options);
    if (result.code === bridge.STATUS_SUCCESS) return true;
    // The module hasn't accepted these fields, such as a change of the IP address, so the next request must report them.
    Object.assign(this.configs.custom_fields, custom_fields);
    logger.error(LOG_TAG, "GEOCOMPLY ERROR", { ...result, log: result.log.replaceAll(license, "[removed]") });
    return false;
  }

  /**
   * Caches the proof only if a new IP address would have been noticed since its request: in the same `generation`, and
   * with a watch.
   */
  private async decodeAndCache(encoded: string, generation: number, isWatched: boolean): Promise<Proof> {
    try {
      const decoded = await this.decodePayload(encoded);
      if (generation === this.generation && isWatched) {
        this.proofExpiresAt = performance.now() + getLifetime(decoded);
        await Promise.all([
          save(this.STORAGE_GEO_PAYLOAD_KEY, decoded),
          save(this.STORAGE_GEO_ENCODED_PAYLOAD_KEY, encoded),
        ]);
      } else if (generation === this.generation) {
        // So that the next proof can be cached. This one doesn't wait, because the module may never respond.
        void this.listenToIpDetection();
      }
      return { encoded, decoded };
    } catch (error) {
      logger.error(LOG_TAG, "DECODE error", error);
      throw error;
    }
  }
}
