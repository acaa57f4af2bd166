/**
 * Starts a text reader, or fails. Left alone it waits forever for letters that cannot be loaded, and
 * throws its later failures where nobody can catch them: one broken photo ended the whole server.
 */
export const startReader = <Reader>(
  start: (errorHandler: (failure: unknown) => void) => Promise<Reader>,
): Promise<Reader> =>
  new Promise((resolve, reject) => {
    start(reject).then(resolve, reject)
  })
