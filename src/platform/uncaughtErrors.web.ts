/**
 * Passes the window's uncaught errors on as fatal, and unhandled rejections as not. The listeners
 * look up the handler at each event, so one set later still counts.
 */
export type UncaughtHandler = (error: unknown, isFatal?: boolean) => void

// The browser writes uncaught errors to its console by itself.
let current: UncaughtHandler = () => {}

export const uncaughtHandler = (): UncaughtHandler | null => current

export function setUncaughtHandler(handler: UncaughtHandler): void {
  current = handler
}

if (typeof window !== 'undefined') {
  window.addEventListener('error', ({ error, message }) => current(error ?? message, true))
  window.addEventListener('unhandledrejection', ({ reason }) => current(reason, false))
}
