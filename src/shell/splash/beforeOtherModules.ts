import { setupEnv } from "../../foundation/config/environment";

// The entry point imports this file first, because other modules read the environment as soon as they load.
setupEnv();
