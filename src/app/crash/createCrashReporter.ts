import { buildEvent, newEventId } from './crashEvent'
import { buildRequest, parseDsn } from './crashRequest'
import { infoOf } from './errorInfo'
import { scrubText } from './scrub'

export interface CrashReporterOptions {
  dsn: string | null | undefined
  app: string
  release: string
  environment?: string
  send: (url: string, body: string) => Promise<unknown>
  now?: () => number
}

/** An error in a loop must not become a thousand reports. */
export const MAX_REPORTS = 10

export function createCrashReporter({
  dsn,
  app,
  release,
  environment,
  send,
  now = Date.now,
}: CrashReporterOptions) {
  const service = parseDsn(dsn)
  const reported = new Set<string>()

  /** True when the error was sent: each one once, and never so that reporting does harm itself. */
  function report(thrown: unknown, extra?: unknown): boolean {
    try {
      if (!service || reported.size >= MAX_REPORTS) return false
      const info = infoOf(thrown)
      const print = [info.name, scrubText(info.message, 200), info.stack.split('\n')[1] ?? '']
      const fingerprint = print.join('|')
      if (reported.has(fingerprint)) return false
      reported.add(fingerprint)

      const time = now()
      const eventId = newEventId()
      const event = buildEvent(info, { release, environment, app, eventId, now: time, extra })
      const { url, body } = buildRequest(service, event, time)
      send(url, body).catch(() => {
        // Without a connection the report is lost; the shop's own work comes first.
      })
      return true
    } catch {
      return false
    }
  }

  return { report }
}
