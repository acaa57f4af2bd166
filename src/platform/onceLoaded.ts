/** A phone asks for the application as soon as its script has run. */
export const onceLoaded = (start: () => void): void => start()
