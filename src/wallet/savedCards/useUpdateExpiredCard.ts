import { useMutation } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { morvaneWallet } from "../../foundation/rest/morvane";
import { unread } from "../../foundation/rest/shape";
import { readMethodsAgain } from "../methods/readMethodsAgain";

type Update = { paymentTypeId: string; expiryDateYear: number; expiryDateMonth: number };

const updateExpiredCard = ({ paymentTypeId, expiryDateYear, expiryDateMonth }: Update) =>
  morvaneWallet.put(path`/auth/wallet/card`, unread, {
    json: { payment_type_id: paymentTypeId, expiry_date_year: expiryDateYear, expiry_date_month: expiryDateMonth },
  });

/** Gives a saved card its new expiry date. */
export const useUpdateExpiredCard = () =>
  useMutation({
    mutationKey: ["update-expired-card"],
    mutationFn: updateExpiredCard,
    onSuccess: readMethodsAgain,
  });
