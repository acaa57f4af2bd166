import { isRecord } from '../isRecord'
import type { QueuedWrite } from './model'
import { withoutQuery } from './paths'

/** The fields that a record takes once a waiting write is through. */
interface WriteEffect {
  id: string
  set: Readonly<Record<string, unknown>>
}

type Change = (write: QueuedWrite) => Readonly<Record<string, unknown>> | null

const becomes =
  (status: string): Change =>
  () => ({ status })

const takesStatus: Change = ({ body }) => {
  try {
    const value: unknown = JSON.parse(body ?? '{}')
    const status = isRecord(value) ? value['status'] : undefined
    return typeof status === 'string' ? { status } : null
  } catch {
    return null
  }
}

const EFFECTS: [pattern: RegExp, change: Change][] = [
  [
    /^\/rentals\/([^/]+)\/return$/,
    ({ at }) => ({ status: 'RETURNED', returnedAt: new Date(at).toISOString() }),
  ],
  [/^\/rentals\/([^/]+)\/status$/, takesStatus],
  [/^\/consignment-notes\/([^/]+)\/status$/, takesStatus],
  [/^\/enrolments\/([^/]+)\/pause$/, becomes('PAUSED')],
  [/^\/enrolments\/([^/]+)\/resume$/, becomes('ACTIVE')],
  [/^\/enrolments\/([^/]+)\/cancel$/, becomes('CANCELLED')],
  [/^\/contract-projects\/([^/]+)\/status$/, takesStatus],
  [
    /^\/mandi\/lots\/([^/]+)\/cancel$/,
    () => ({ status: 'CANCELLED', canSell: false, canEdit: false, canCancel: false }),
  ],
]

export function effectOf(write: QueuedWrite): WriteEffect | null {
  const path = withoutQuery(write.path)
  for (const [pattern, change] of EFFECTS) {
    const id = pattern.exec(path)?.[1]
    const set = id === undefined ? null : change(write)
    if (id !== undefined && set) return { id, set }
  }
  return null
}
