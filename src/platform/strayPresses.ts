/** Only a browser hears of each press in one place, before whatever lies there does. */
export function keepBackStrayPresses(): void {}
