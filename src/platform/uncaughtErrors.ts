export type UncaughtHandler = (error: unknown, isFatal?: boolean) => void

/** What the runtime does with an error that nobody caught; null where it cannot be told otherwise. */
export const uncaughtHandler = (): UncaughtHandler | null =>
  typeof ErrorUtils === 'undefined' ? null : ErrorUtils.getGlobalHandler()

export function setUncaughtHandler(handler: UncaughtHandler): void {
  ErrorUtils.setGlobalHandler(handler)
}
