// Phones load one bundle; only browsers have a script that the screens share.
export {};
