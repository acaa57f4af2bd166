import { isRecord } from '#/net/isRecord'
import { isCreditSpent } from '#/sell/issued/render/paidSource'
import { payments } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { receivedOn } from './homeQueries'

const APPLIED: ReadonlySet<string> = new Set(['MATCHED', 'PARTIALLY_ALLOCATED'])

/** A part that was taken back from its bill stays in the list with the time of that. */
const amountOf = (part: unknown): number =>
  isRecord(part) && !part['reversedAt'] && Number.isSafeInteger(part['amountPaise'])
    ? Number(part['amountPaise'])
    : 0

/** What bills were paid with the money that came on a day; nothing until it is added up. */
export function useCollectedOn(day: string): number | undefined {
  const received = useQuery(() => receivedOn(payments, day), [day], ['allocations', 'status'])
  return received
    ?.filter((payment) => APPLIED.has(payment.status) && !isCreditSpent(payment))
    .flatMap(({ allocations }) => allocations)
    .reduce<number>((sum, part) => sum + amountOf(part), 0)
}
