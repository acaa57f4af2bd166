/*
 * Gives the merge pickers their rows: live items or parties by name, limited to those the server
 * knows. Both queries run whatever the kind, since hooks may not be called conditionally, and the
 * memo turns the one asked for into rows. Rows still being looked up, or still arriving on the
 * phone, come out as undefined, which pickView shows as loading.
 */
import { useMemo } from 'react'
import { partyName } from '#/masters/parties/rules/partyName'
import { aliasList } from '#/store/catalogue'
import { eq, sortBy } from '#/store/clauses'
import { customers, products } from '#/store/database'
import { isAllSent } from '#/store/sync/marks'
import { useArriving } from '#/store/useArriving'
import { useQuery } from '#/store/useQuery'
import type { PickChoice } from './rules/pick'

const liveItems = () => products.query(eq('deleted_at', null), sortBy('name'))
const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))
const OF_SYNC = ['name', 'aliases', 'server_id', 'sync_status', 'pending_op'] as const

export interface PickRows {
  /** Undefined until the phone has looked. */
  rows: readonly PickChoice[] | undefined
  unsynced: number
}

type Found = Parameters<typeof isAllSent>[0] & { name: string; aliases: string | null }

/** What was not sent yet, or was refused, is left out: sent later, it would undo the merge. */
function rowsOf<One extends Found>(
  found: readonly One[] | undefined,
  facts: (one: One) => readonly (string | null)[],
  nameOf: (one: One) => string = ({ name }) => name,
): PickRows {
  const known = found?.filter(isAllSent)
  return {
    rows: known?.flatMap((one) => {
      // Empty parts are dropped before joining, so no separator is left dangling: other names A
      // and B with barcode 123 read "A, B · 123", and without a barcode just "A, B".
      const sub = [aliasList(one.aliases).join(', '), ...facts(one)].filter(Boolean).join(' · ')
      return one.serverId ? [{ id: one.serverId, name: nameOf(one), sub }] : []
    }),
    unsynced: (found?.length ?? 0) - (known?.length ?? 0),
  }
}

export function usePickRows(kind: 'party' | 'item'): PickRows {
  const items = useQuery(liveItems, [], [...OF_SYNC, 'barcode'])
  const parties = useQuery(liveParties, [], [...OF_SYNC, 'phone', 'gstin'])
  // While records are still arriving, an empty list is no proof that there are none, so it is
  // turned back to undefined. A list with rows is shown even then.
  const isArriving = useArriving()
  return useMemo(() => {
    const picks =
      kind === 'item'
        ? rowsOf(items, ({ barcode }) => [barcode])
        : rowsOf(parties, ({ phone, gstin }) => [phone, gstin], partyName)
    // What a new phone lacks is not new to the shop.
    return isArriving && picks.rows?.length === 0 ? { ...picks, rows: undefined } : picks
  }, [kind, items, parties, isArriving])
}
