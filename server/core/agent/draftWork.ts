import { indiaDay } from '#/billing/indiaDay'
import { isExpired, type ProposalKind } from '#/assistant/drafts/rules/proposals'
import type { Shop } from '../../frame/shop'
import type { Draft } from './drafts/Draft'
import { items, purchases } from './drafts/goods'
import { payments, reminders } from './drafts/money'
import { bills, customers } from './drafts/sales'
import { guardrailsOf, proposals } from './proposals'

const DAY_MS = 86_400_000
/** So long a draft holds, and nobody gets another one about the same. */
const WEEK_MS = 7 * DAY_MS
const MOST_A_DAY = 5

const WORK: Readonly<Record<ProposalKind, (shop: Shop) => Draft[]>> = {
  invoice_draft: bills,
  purchase_draft: purchases,
  payment_draft: payments,
  reminder_draft: reminders,
  contact_draft: customers,
  item_draft: items,
}

const saysSame = (one: Pick<Draft, 'payload'>, other: Pick<Draft, 'payload'>): boolean =>
  JSON.stringify(one.payload) === JSON.stringify(other.payload)

/**
 * What somebody has done meanwhile waits no longer, and of what is done in part the rest does: a supplier would be
 * paid twice, and a customer reminded of what they have paid. What to buy may be otherwise at the same sum.
 */
function follow(shop: Shop, kind: string, found: () => readonly Draft[]): void {
  const now = shop.db.now()
  const waiting = proposals(shop)
    .list({ where: { kind, status: 'PENDING' } })
    .filter((one) => one.about !== undefined && !isExpired(one, now))
  if (waiting.length === 0) return
  const left = new Map(found().map((draft) => [draft.about, draft]))
  for (const one of waiting) {
    const draft = left.get(one.about ?? '')
    if (!draft) proposals(shop).remove(one.id)
    else if (!saysSame(draft, one)) proposals(shop).change(one.id, draft)
  }
}

/** Call it before drafts are read. */
export function followWork({ whole }: Shop): void {
  for (const [kind, work] of Object.entries(WORK)) follow(whole, kind, () => work(whole))
}

/** The day on which each kind was prepared last. */
const runs = (shop: Shop) => shop.records<{ day: string }>('agentRun')

/** Prepares, once a day, what the owner has allowed. Nothing of it is done before a person does it. */
export function draftWork(shop: Shop): void {
  const { autonomyLevel, allowedKinds } = guardrailsOf(shop)
  const now = shop.db.now()
  const day = indiaDay(now)
  if (autonomyLevel === 'SUGGEST_ONLY') return
  for (const [kind, work] of Object.entries(WORK)) {
    if (!allowedKinds.includes(kind) || runs(shop).find(kind)?.day === day) continue
    runs(shop).put(kind, { day }, { day })
    const found = work(shop)
    follow(shop, kind, () => found)
    const recent = proposals(shop)
      .list({ where: { kind } })
      .filter(({ createdAt }) => Date.parse(createdAt) > now - WEEK_MS)
    const known = new Set(recent.map(({ about }) => about))
    const fresh = found.filter(({ about }) => !known.has(about))
    for (const draft of fresh.slice(0, MOST_A_DAY)) {
      const expiresAt = new Date(now + WEEK_MS).toISOString()
      proposals(shop).add({ ...draft, kind, status: 'PENDING', expiresAt })
    }
  }
}
