import { randomBytes } from '#/platform/random'
import { type ErrorInfo, stackFrames, type StackFrame } from './errorInfo'
import { scrubText, scrubValue } from './scrub'

/** An error as the crash service takes it; the names are the protocol's. */
export interface CrashEvent {
  event_id: string
  /** Seconds. */
  timestamp: number
  platform: 'javascript'
  level: 'error'
  release: string
  environment: string
  tags: { app: string }
  exception: { values: { type: string; value: string; stacktrace: { frames: StackFrame[] } }[] }
  extra?: unknown
}

interface EventSource {
  release: string
  environment?: string | undefined
  app: string
  eventId: string
  now: number
  extra?: unknown
}

function sixteenBytes(): Iterable<number> {
  try {
    return randomBytes(16)
  } catch {
    return Array.from({ length: 16 }, () => Math.floor(Math.random() * 256))
  }
}

export const newEventId = (): string =>
  Array.from(sixteenBytes(), (byte) => byte.toString(16).padStart(2, '0')).join('')

export function buildEvent(info: ErrorInfo, source: EventSource): CrashEvent {
  const exception = {
    type: scrubText(info.name, 60),
    value: scrubText(info.message, 500),
    stacktrace: { frames: stackFrames(info.stack) },
  }
  return {
    event_id: source.eventId,
    timestamp: source.now / 1000,
    platform: 'javascript',
    level: 'error',
    release: source.release,
    environment: source.environment || 'production',
    tags: { app: source.app },
    exception: { values: [exception] },
    ...(source.extra === undefined ? {} : { extra: scrubValue(source.extra) }),
  }
}
