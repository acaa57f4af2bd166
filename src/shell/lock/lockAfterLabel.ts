/** The same in every language. */
export const lockAfterLabel = (ms: number): string =>
  ms === 0 ? 'Immediately' : `${ms / 60_000} min`
