// A stack that finds no kit for native screens draws plain views.
module.exports = null;
