import { type RouteProp, useRoute } from "@react-navigation/native";
import type { Routes } from "../../frame/navigation/routes";
import { Authentication } from "./Authentication";

export default function LoginScreen() {
  const { params = {} } = useRoute<RouteProp<Routes, "Login">>();
  return (
    <Authentication
      initAuthType="login"
      initialEmail={params.initialEmail}
      code={params.code}
      sessionState={params.session_state}
      mark={params.state}
      registering={params.registering}
    />
  );
}
