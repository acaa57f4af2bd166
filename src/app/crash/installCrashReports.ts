import { fetchWithTimeout } from '#/net/fetchWithTimeout'
import { settings } from '#/platform/settings'
import { setUncaughtHandler, uncaughtHandler } from '#/platform/uncaughtErrors'
import { APP_VERSION } from '#/platform/appInfo'
import { createCrashReporter } from './createCrashReporter'

const send = (url: string, body: string): Promise<unknown> =>
  fetchWithTimeout(url, {
    method: 'POST',
    headers: { 'Content-Type': 'text/plain;charset=UTF-8' },
    body,
  })

/** Reports every uncaught error, then lets the runtime deal with it as before. */
export function installCrashReports(): void {
  try {
    const dsn = settings.sentryDsn
    const previous = uncaughtHandler()
    if (!dsn || !previous) return
    const { report } = createCrashReporter({
      dsn,
      app: 'android',
      release: APP_VERSION,
      environment: 'production',
      send,
    })
    setUncaughtHandler((error, isFatal) => {
      report(error, { fatal: isFatal === true })
      previous(error, isFatal)
    })
  } catch {
    // The till starts without reports.
  }
}
