import { setupEnv } from "../../foundation/config/environment";

// The entry point imports this file first, so that all other modules find the environment.
setupEnv();
