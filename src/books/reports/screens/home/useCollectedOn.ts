import { startOfDay } from '../../../../billing/indiaDay'
import { isRecord } from '../../../../net/isRecord'
import { atLeast, below, oneOf } from '../../../../store/clauses'
import { payments } from '../../../../store/database'
import { SYNC_SYNCED } from '../../../../store/schema'
import { useQuery } from '../../../../store/useQuery'
import { notDeleted } from '../../../../store/writes/bills'

const DAY_MS = 86_400_000

/** A part that was taken back from its bill stays in the list with the time of that. */
const amountOf = (part: unknown): number =>
  isRecord(part) && !part['reversedAt'] && Number.isSafeInteger(part['amountPaise'])
    ? Number(part['amountPaise'])
    : 0

/** What bills were paid with the money that came on a day; nothing until it is added up. */
export function useCollectedOn(day: string): number | undefined {
  const received = useQuery(
    () => {
      const start = startOfDay(day)
      return payments.query(
        notDeleted,
        // Payments that came from the server carry no state of their own.
        oneOf('sync_status', [SYNC_SYNCED, '']),
        oneOf('status', ['MATCHED', 'PARTIALLY_ALLOCATED']),
        atLeast('received_at', start),
        below('received_at', start + DAY_MS),
      )
    },
    [day],
    ['allocations'],
  )
  return received
    ?.flatMap(({ allocations }) => allocations)
    .reduce<number>((sum, part) => sum + amountOf(part), 0)
}
