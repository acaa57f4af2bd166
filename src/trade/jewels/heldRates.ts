import { useEffect, useState } from 'react'
import { withTimeout } from '#/auth/parts/withTimeout'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import { getRateLocks } from './client'
import type { HeldRate } from '#/trade/rules/jewels/jewelLine'

/** Longer than that nobody holds up a queue. */
const WAIT_MS = 3000
const AGAIN_MS = 5000

/**
 * The rates that are held for a customer. A bill that was priced by one goes on with it.
 * @param contactId the customer's id on the server
 * @param billId that of a bill that is changed
 */
export async function heldRatesOf(
  contactId: string,
  billId: string | null = null,
): Promise<readonly HeldRate[]> {
  const { items } = await withTimeout(getRateLocks({ contactId }), WAIT_MS, 'slow')
  return items.filter(
    ({ status, invoiceId }) => status === 'OPEN' || (invoiceId !== null && invoiceId === billId),
  )
}

const NONE: readonly HeldRate[] = []

export interface HeldRates {
  /** Undefined while nobody can tell. */
  rates: readonly HeldRate[] | undefined
  /** The server is being asked: what the bill comes to is not known before. */
  isWaiting: boolean
  /** A rate may be held for the customer, and nobody can tell now. It is asked until there is an answer. */
  isUnchecked: boolean
}

/** What was promised to the chosen customer; nothing to whoever the server does not know. */
export function useHeldRates(contactId: string | null, billId: string | null = null): HeldRates {
  const { online } = useConnection()
  const isAsked = online && contactId !== null
  const { data, error, loading, reload } = useLoad(
    isAsked ? () => heldRatesOf(contactId, billId) : null,
    [isAsked, contactId, billId],
  )
  /** For whom nobody could tell at first: the queue does not wait again while it is asked once more. */
  const [missed, setMissed] = useState<string | null>(null)
  if (error !== undefined && missed !== contactId) setMissed(contactId)
  useEffect(() => {
    if (error === undefined) return undefined
    const timer = setTimeout(() => void reload(), AGAIN_MS)
    return () => clearTimeout(timer)
  }, [error, reload])
  const rates = contactId === null ? NONE : data
  const isWaiting = isAsked && loading && missed !== contactId
  return { rates, isWaiting, isUnchecked: rates === undefined && !isWaiting }
}
