import { ApiError } from '#/net/errors'
import { isRecord } from '#/net/isRecord'
import { wait } from '#/platform/wait'
import { eq } from '../clauses'
import { customers, invoices, products } from '../database'
import { SYNC_SYNCED } from '../schema'
import {
  applyBills,
  applyCategories,
  applyCustomFields,
  applyItems,
  applyParties,
  applyPayments,
} from './applyPulled'
import { deskSteps } from './deskSteps'
import { dropStreams } from './dropStreams'
import { onlyFilledIn } from './filledIn'
import { isAllSent } from './marks'
import { dropPassedOver, readPassedOver, type PassedOver } from './passedOver'
import { isSignedIn, writePulled } from './passShop'
import { recordsOf, type Pulled } from '../fields/pulledValues'
import { tellArrival } from './arrival'
import { decideScope, type SyncScope } from './pullScope'
import {
  EPOCH,
  isEpoch,
  keepAgainFrom,
  keepArrived,
  keepCaughtUp,
  keepCursor,
  keepScopeKey,
  readAgainFrom,
  readCursor,
  readScopeKey,
  RECORD_SCOPE_KEY,
  type PullCursor,
} from './pullState'
import { ask } from './unanswered'

interface SyncChangesPage {
  scope?: SyncScope | null
  changes: Readonly<Record<string, unknown>>
  nextCursor: PullCursor
  hasMore: boolean
  /** The lists that are whole, while a new phone reads on. */
  arrived?: readonly string[]
}

export interface PullCounts {
  parties: number
  items: number
  bills: number
  payments: number
  /** So much came that another pass has to take in the rest. */
  hasMore: boolean
}

const noneYet = (): PullCounts => ({ parties: 0, items: 0, bills: 0, payments: 0, hasMore: false })

const totalOf = ({ parties, items, bills, payments }: PullCounts): number =>
  parties + items + bills + payments

const MOST_PAGES = 40

let readAt = 0

/** When this phone last had all of the server's changes; 0 since it was started. */
export const changesReadAt = (): number => readAt

const isSame = (a: PullCursor, b: PullCursor): boolean =>
  a.since === b.since && a.sinceId === b.sinceId

/** A cashier who taps while a page is written comes first with the next one. */
const letOthersIn = (): Promise<void> => wait(0)

async function askPage({ since, sinceId }: PullCursor): Promise<SyncChangesPage> {
  const after = sinceId ? `&sinceId=${encodeURIComponent(sinceId)}` : ''
  const page = await ask<SyncChangesPage>(
    `/sync/changes?since=${encodeURIComponent(since)}${after}`,
  )
  // What is no page must not move the cursor.
  if (!isRecord(page?.changes) || typeof page.nextCursor?.since !== 'string') {
    throw new Error('the server gave no page of changes')
  }
  return page
}

async function apply(changes: SyncChangesPage['changes'], counts: PullCounts): Promise<void> {
  counts.parties += await applyParties(recordsOf(changes['contacts']))
  counts.items += await applyItems(recordsOf(changes['products']))
  counts.bills += await applyBills(recordsOf(changes['invoices']))
  counts.payments += await applyPayments(recordsOf(changes['payments']))
  await applyCategories(recordsOf(changes['itemCategories']))
  await applyCustomFields(recordsOf(changes['customFields']))
  await deskSteps.applyRestaurant?.(changes)
}

async function isReady(stream: PassedOver[string], serverId: string): Promise<boolean | null> {
  const is = eq('server_id', serverId)
  if (stream === 'invoices') {
    const [bill] = await invoices.query(is).fetchSaved()
    return bill ? bill.syncState === SYNC_SYNCED : null
  }
  if (stream === 'products') {
    const [item] = await products.query(is).fetchSaved()
    return item ? isAllSent(item) || onlyFilledIn(item) : null
  }
  const [party] = await customers.query(is).fetchSaved()
  return party ? isAllSent(party) : null
}

/** Reads again what an earlier pull passed over, where the phone's own changes are sent by now. */
async function catchUp(counts: PullCounts, beforeRead: () => Promise<void>): Promise<void> {
  for (const [id, stream] of Object.entries(await readPassedOver())) {
    const ready = await isReady(stream, id)
    if (ready === false) continue
    if (ready) {
      await beforeRead()
      try {
        const record = await ask<Pulled>(`/${stream}/${id}`)
        const before = totalOf(counts)
        await apply({ [stream]: [record] }, counts)
        // Changed again on the phone a moment ago.
        if (totalOf(counts) === before) continue
      } catch (error) {
        if (!(error instanceof ApiError) || ![403, 404].includes(error.status)) throw error
      }
    }
    await dropPassedOver(id)
  }
}

/**
 * Writes the server's changes since the last pull into the phone's own records.
 * @param beforeRead what comes first whenever the server is about to be asked
 */
export async function pullChanges(beforeRead: () => Promise<void>): Promise<PullCounts> {
  const counts = noneYet()
  await catchUp(counts, beforeRead)
  let cursor = await readCursor()
  for (let pages = 0; pages < MOST_PAGES; pages++) {
    await beforeRead()
    const page = await askPage(cursor)
    if (!(await isSignedIn())) break
    const { scope } = page
    const decision = decideScope(await readScopeKey(), scope, isEpoch(cursor))
    if (decision.action === 'reset' && scope) {
      await writePulled(async (block) => {
        await dropStreams(decision.drop, block)
        await keepCursor(EPOCH, block.kv)
        await keepCaughtUp(false, block.kv)
        await keepScopeKey(scope.key, block.kv)
        await keepAgainFrom(null, block.kv)
      })
      cursor = EPOCH
      continue
    }
    await apply(page.changes, counts)
    if (!(await isSignedIn())) break
    const { nextCursor } = page
    // A server that stands still would be asked for ever.
    const isLast = !page.hasMore || isSame(nextCursor, cursor)
    await writePulled(async ({ kv }) => {
      if (scope && decision.action === 'adopt') await keepScopeKey(scope.key, kv)
      if (scope) await kv.set(RECORD_SCOPE_KEY, scope.recordScope ?? 'ALL')
      await keepCursor(nextCursor, kv)
      if (!page.hasMore) await keepCaughtUp(true, kv)
      else if (page.arrived) await keepArrived(page.arrived, kv)
    })
    if (page.arrived) tellArrival()
    cursor = nextCursor
    counts.hasMore = !isLast
    if (isLast) {
      readAt = Date.now()
      break
    }
    await letOthersIn()
  }
  return counts
}

/** Reads one more page of what came before the phone had all its columns, and tells whether there is another. */
export async function readOnAgain(beforeRead: () => Promise<void>): Promise<boolean> {
  const from = await readAgainFrom()
  if (!from) return false
  await beforeRead()
  const { changes, nextCursor, hasMore } = await askPage(from)
  if (!(await isSignedIn())) return false
  await apply(changes, noneYet())
  // From there on the server tells changes, which the phone has read.
  const isWhole = !hasMore || nextCursor.since !== EPOCH.since
  await writePulled(({ kv }) => keepAgainFrom(isWhole ? null : nextCursor, kv))
  return !isWhole
}
