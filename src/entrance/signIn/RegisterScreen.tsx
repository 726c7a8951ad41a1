import { Authentication } from "./Authentication";

export default function RegisterScreen() {
  return <Authentication initAuthType="register" />;
}
