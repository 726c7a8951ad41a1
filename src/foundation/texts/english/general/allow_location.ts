export const allow_location = {
  allow_location_services: "Allow location services",
  choose_current_location: "Choose Current Location",
  go_to_permissions: "Go to permissions",
  locations_access_is_required:
    "Location access is required to determine game play - since denying location access you must manually select your current location.",
  turn_on_precise_location_android:
    "To turn on precise location you will need to go to Permissions → Locations → Allow while using the app",
  we_are_updating_your_settings: "We are updating your settings...",
  we_could_not_determine_your_location:
    "We could not determine your location - you must manually select a state to determine game play.",
} as const;
