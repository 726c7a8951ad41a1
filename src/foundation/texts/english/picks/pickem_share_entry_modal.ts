export const pickem_share_entry_modal = {
  buttons: {
    copy_link: "Copy link",
    facebook: "Messenger",
    instagram: "Instagram",
    messages: "Messages",
    share_image: "Share image",
    x: "X",
  },
  cannot_open_app: "Can't open app",
  description: "Share your entry via link so you and your friends can ride the same picks.",
  share_message: "Check out my picks on Kivo {{url}}",
  sharing_failed_msg: "Entry sharing failed. Please try again.",
  title: "Share Entry",
} as const;
