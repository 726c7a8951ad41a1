import { setupEnv } from "../../foundation/config/environment";

setupEnv();
