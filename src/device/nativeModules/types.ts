/** Gives the app's native module of that name, or null where there is none: browsers have no native modules. */
export type FindNativeModule = <Module extends object>(name: string) => Module | null;

/** Hears a native module's events until the returned function is called. A missing module sends none. */
export type ListenToNativeModule = <Event>(name: string, event: string, listener: (event: Event) => void) => () => void;
