import { createAbsentService } from "../vendors/absentService";
import type { Monitoring } from "./types";

export const monitoring = createAbsentService<Monitoring>("Monitoring");
