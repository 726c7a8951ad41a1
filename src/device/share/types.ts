/** The apps that can be shared into directly. */
export const Social = { Sms: "sms", Instagram: "instagram" } as const;

export type ShareOptions = {
  title?: string;
  message?: string;
  /** The address of a page, or of a captured picture. */
  url?: string;
  type?: string;
  /** Without this set to false, a dismissed sheet is a failure. */
  failOnCancel?: boolean;
};

export type ShareSingleOptions = {
  social: (typeof Social)[keyof typeof Social];
  message: string;
  recipient?: string;
  type?: string;
};

export type ShareModule = {
  /** Whether there is a share sheet. Some browsers have none. */
  hasSheet: boolean;
  /** Opens the system's share sheet and ends when it closes. */
  open(options: ShareOptions): Promise<void>;
  /** Shares straight into one app. */
  shareSingle(options: ShareSingleOptions): Promise<void>;
  /** Android: whether the app of that package name is installed. A browser can't tell and says no. */
  isPackageInstalled(packageName: string): Promise<{ isInstalled: boolean }>;
};
