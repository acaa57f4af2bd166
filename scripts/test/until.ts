import { vi } from 'vitest'

/** Waits until a check holds. All cores are busy when everything is tested at once: a second is not enough. */
export const until = <Result>(check: () => Result | Promise<Result>): Promise<Result> =>
  vi.waitFor(check, { timeout: 30_000 })
