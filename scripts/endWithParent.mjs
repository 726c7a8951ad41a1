// Ends this process soon after the one that started it, however that ended: nobody can hear a kill.
const parent = process.ppid;
setInterval(() => process.ppid === parent || process.exit(1), 300).unref();
