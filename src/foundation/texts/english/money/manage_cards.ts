export const manage_cards = {
  card_number: "Card number",
  card_removal_failure: "Card removal failure",
  card_removal_failure_description:
    "We were not able to remove your debit card. Please contact support to continue your card removal.",
  card_removal_successful: "Card ending in {{ last4Digits }} removed successfully",
  card_removal_successful_description: "Your card ending in {{ last4Digits }} has been successfully removed.",
  card_update_successful: "Card ending in {{ last4Digits }} has updated successfully.",
  choose_debit_card_to_remove: "Choose debit card to remove",
  choose_debit_card_to_remove_description:
    "Select a payment method that you would like to remove. For security, we only allow for debit cards to be removed.",
  close: "Close",
  confirm: "Confirm",
  continue_to_card_removal: "Continue to card removal",
  debit_card: "Debit Card",
  debit_card_removal_info:
    "Only debit cards can be removed. There are currently no debit cards attached to your account.",
  debit_card_removal_steps_info:
    "Removing your debit card has several steps you'll be guided through. You'll need to verify it's you before removal.",
  debit_card_removal_warning:
    "Please note that removing your debit card from our system is permanent and cannot be added back again in the future. For security, we will also need to ensure your account has enhanced verification.",
  enhance_profile_complete: "Enhance Profile Complete",
  enhanced_profile_setup_failed:
    "Unfortunately the steps required to setup your enhanced profile could not be completed. You will not be able to remove your debit card at this time.",
  exp_date: "Exp. date",
  expired_card_details_banner:
    "This card is expired. Remove card or update the expiration date to keep this card active.",
  make_a_deposit: "Make a deposit",
  manage_cards: "Manage Cards",
  no_debit_cards_added: "No debit cards added",
  no_debit_cards_added_info: "You have added any debit cards yet. To add one, please make a deposit with a debit card.",
  not_able_to_complete_profile: "Not able to complete profile",
  profile_enhanced_confirmation: "Your profile is now complete and enhanced.",
  remove_card: "Remove card",
  removing_a_debit_card: "Removing a Debit Card",
  required_distribution: "Required distribution: {{ close_loop_remain }}",
  return_to_lobby: "Return to Lobby",
  security_removable_cards_info:
    "For security, not all debit cards or accounts are eligible for quick removal. If your card is not eligible you will need to contact support to complete removal.",
  server_error: "We were not able to remove your debit card. Please try again",
  update_card: "Update card",
  update_expired_card: "Update Expired Card",
  verify_it_is_you: "Verify it's you",
} as const;
