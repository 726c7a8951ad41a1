export const cancel_entry = {
  back_to_entry: "Back to entry",
  cancel_entry: "Cancel entry ({{ timeLeft }})",
  canceling_entry: "Canceling entry...",
  entry_cancel_timeout: "Cancelation still processing",
  entry_cancel_timeout_subtitle: "We’re still working on canceling your entry. Please contact support for help.",
  entry_canceled_error: "Failed to cancel entry",
  entry_canceled_error_subtitle:
    "We were unable to cancel your entry. This can happen for a few reasons. Please contact support for help or try again.",
  entry_canceled_success: "Entry Canceled",
  entry_canceled_success_subtitle: "Your entry has been canceled. {{amount}} has been credited to your fantasy wallet.",
  modal: {
    cancel: "No, keep entry",
    confirm: "Yes, cancel entry ({{ timeLeft }})",
    title: "Are you sure you want to cancel this entry?",
  },
} as const;
