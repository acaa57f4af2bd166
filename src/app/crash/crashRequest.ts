import type { CrashEvent } from './crashEvent'

export interface DsnParts {
  key: string
  project: string
  base: string
}

/** https://KEY[:SECRET]@HOST[:PORT][/PATH]/PROJECT */
const DSN =
  /^https:\/\/([A-Za-z0-9]+)(?::[^@]*)?@([A-Za-z0-9.-]+(?::\d+)?)((?:\/[^/?#]+)*?)\/(\d+)\/?$/

export function parseDsn(dsn: string | null | undefined): DsnParts | null {
  const [, key, host, path, project] = DSN.exec(dsn?.trim() ?? '') ?? []
  return key && host && project ? { key, project, base: `https://${host}${path ?? ''}` } : null
}

export const buildRequest = (
  { base, key, project }: DsnParts,
  event: CrashEvent,
  time: number,
): { url: string; body: string } => ({
  url: `${base}/api/${project}/envelope/?sentry_key=${key}&sentry_version=7`,
  body: [
    { event_id: event.event_id, sent_at: new Date(time).toISOString() },
    { type: 'event' },
    event,
  ]
    .map((line) => JSON.stringify(line))
    .join('\n'),
})
