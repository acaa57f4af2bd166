/**
 * Opens nothing: the promise never settles, so whoever awaits it gets neither a database nor an
 * error.
 */
export const openDatabaseAsync = (): Promise<never> => new Promise(() => {})
