/** The apps to which `shareSingle` can share. */
export const Social = { Sms: "sms", Instagram: "instagram" } as const;

export type ShareOptions = {
  title?: string;
  message?: string;
  /** The URL of a page or of a captured picture. */
  url?: string;
  /** The MIME type. */
  type?: string;
  /** Whether `open` fails when the user dismisses the sheet. Defaults to true. */
  failOnCancel?: boolean;
};

export type ShareSingleOptions = {
  social: (typeof Social)[keyof typeof Social];
  message: string;
  recipient?: string;
  /** The MIME type. */
  type?: string;
};

export type ShareModule = {
  /** Some browsers have no share sheet. */
  hasSheet: boolean;
  /** Opens the system's share sheet. The promise resolves when it closes. */
  open(options: ShareOptions): Promise<void>;
  /** Shares to one app without the share sheet. */
  shareSingle(options: ShareSingleOptions): Promise<void>;
  /** Android only. Always false in browsers. */
  isPackageInstalled(packageName: string): Promise<{ isInstalled: boolean }>;
};
