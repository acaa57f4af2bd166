/**
 * Starts in a turn of its own. React adds its listeners first of all, and Chromium looks up where that happened:
 * while the script that holds every screen is still running, it reads the whole of it again for that.
 */
export const onceLoaded = (start: () => void): void => queueMicrotask(start)
