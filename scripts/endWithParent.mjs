// Ends this process soon after its parent. Polls, because a parent that was killed can't tell its children.
const parent = process.ppid;
setInterval(() => process.ppid === parent || process.exit(1), 300).unref();
