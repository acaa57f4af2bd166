/*
 * Keeps the deposits and guarantees that clients hold, from the day they are given until they are
 * released or forfeited. Each belongs to either a project or a tender, and that decides who sees
 * it and what is looked up before a write. A deposit starts as HELD and is settled once. How near
 * its last day is gets reckoned whenever it is sent, and is not stored.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { SecurityDeposit } from '#/desks/projects/types/works'
import { runOutOf } from '#/desks/projects/works/rules/runOut'
import { day, paise, text } from '#server/frame/input'
import type { Records, Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'
import { projects } from '../projects'
import { refuseDayToCome } from '../../documents/dayToCome'
import { tenders } from './tenders'

/** Money or a guarantee that a client keeps as surety. */
export interface Security {
  kind: SecurityDeposit['kind']
  mode: SecurityDeposit['mode']
  amountPaise: number
  issuedOn: string
  /**
   * May be null, except for a bank guarantee or a fixed deposit, whose input must have it.
   */
  validTill: string | null
  instrumentNo: string | null
  bank: string | null
  /**
   * Exactly one of this and the tender below is set. The input refuses both together as well as
   * neither.
   */
  projectId: string | null
  tenderId: string | null
  status: SecurityDeposit['status']
  /**
   * Null for as long as the deposit is held.
   */
  settledOn: string | null
  /** Why it was forfeited. */
  note: string | null
}

export const securities = (shop: Shop): Records<Security> =>
  shop.records<Security>('contractSecurity', 'Deposit')

export const securityInput = z
  .object({
    kind: z.enum(['EMD', 'SECURITY_DEPOSIT', 'PERFORMANCE_GUARANTEE']),
    mode: z.enum(['DD', 'BG', 'FDR', 'CASH', 'ONLINE', 'OTHER']),
    amountPaise: paise.min(1),
    issuedOn: day,
    validTill: day.nullable().default(null),
    instrumentNo: words(60).default(null),
    bank: words(80).default(null),
    projectId: text(100).nullable().default(null),
    tenderId: text(100).nullable().default(null),
  })
  .refine(({ projectId, tenderId }) => (projectId === null) !== (tenderId === null), {
    error: 'A deposit belongs to a project or to a tender.',
  })
  .refine(({ mode, validTill }) => validTill !== null || (mode !== 'BG' && mode !== 'FDR'), {
    error: 'A bank guarantee or a fixed deposit has a last day: type it so the reminder can work.',
  })
  .refine(({ issuedOn, validTill }) => validTill === null || validTill >= issuedOn, {
    error: 'The last day is before the day it was given',
  })

function sentSecurity(shop: Shop, security: Saved<Security>): SecurityDeposit {
  const { validTill, instrumentNo, bank, projectId, tenderId, ...told } = security
  // Reckoned on each reading, because the answer changes with the day even when the record does
  // not. No span of days is passed here, unlike in the reminders.
  const { state, daysLeft } = runOutOf(validTill, indiaDay(shop.db.now()))
  return {
    ...told,
    ...(validTill && { validTill }),
    ...(instrumentNo && { instrumentNo }),
    ...(bank && { bank }),
    ...(projectId && { projectId }),
    ...(tenderId && { tenderId }),
    runOut: state,
    daysLeft,
  }
}

/** Those of projects that the asker does not see are not there for them. */
export function seenSecurities(shop: Shop): Saved<Security>[] {
  const all = securities(shop).list({ newestFirst: true })
  // Whoever is not limited gets the whole list, without the projects being read at all.
  if (!shop.isLimited) return all
  const seen = new Set(
    projects(shop)
      .list()
      .map(({ id }) => id),
  )
  // A deposit of a tender has no project to be hidden with, so it stays in the list for limited
  // askers too.
  return all.filter(({ projectId }) => projectId === null || seen.has(projectId))
}

export function securityList(shop: Shop, query: Record<string, string | undefined>) {
  const { show, projectId, tenderId } = query
  // Asks for the project before listing, so one that cannot be fetched stops here instead of
  // giving an empty list.
  if (projectId) projects(shop).get(projectId)
  const asked = seenSecurities(shop).filter(
    (one) =>
      (!projectId || one.projectId === projectId) && (!tenderId || one.tenderId === tenderId),
  )
  // The sum is taken from these even when all are shown. With ₹50,000 held and ₹20,000 released,
  // "all" lists both and the held total is still ₹50,000.
  const held = asked.filter(({ status }) => status === 'HELD')
  return {
    items: (show === 'all' ? asked : held).map((one) => sentSecurity(shop, one)),
    heldPaise: held.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
  }
}

export function addSecurity(shop: Shop, sent: z.output<typeof securityInput>): SecurityDeposit {
  refuseDayToCome(shop, sent.issuedOn)
  // Fetched only so that a deposit is not saved for a project or a tender that cannot be found.
  if (sent.projectId) projects(shop).get(sent.projectId)
  if (sent.tenderId) tenders(shop).get(sent.tenderId)
  const security = { ...sent, status: 'HELD', settledOn: null, note: null } as const
  return sentSecurity(shop, securities(shop).add(security))
}

export const settlement = z.object({
  status: z.enum(['RELEASED', 'FORFEITED']),
  settledOn: day,
  note: words(300).default(null),
})

export function settleSecurity(
  shop: Shop,
  id: string,
  sent: z.output<typeof settlement>,
): SecurityDeposit {
  // The saved status is read first, since only a held deposit can be settled: a second settlement
  // would write over the day and the note of the first.
  const { status, projectId } = securities(shop).get(id)
  if (projectId) projects(shop).get(projectId)
  if (status !== 'HELD') {
    refuse(409, 'SETTLED', 'This deposit was released or forfeited already.')
  }
  // Nobody chose the day: a phone whose clock is ahead says tomorrow.
  const today = indiaDay(shop.madeAt())
  // A later day is pulled back to today and not refused. An earlier one stays as it was sent.
  const settledOn = sent.settledOn > today ? today : sent.settledOn
  // The corrected day must come after the spread, or the day that was sent would win.
  return sentSecurity(shop, securities(shop).change(id, { ...sent, settledOn }))
}
