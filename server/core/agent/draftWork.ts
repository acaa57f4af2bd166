import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { ProposalKind } from '#/assistant/drafts/rules/proposals'
import type { Shop } from '../../frame/shop'
import { owedInAll } from '../figures/owedInAll'
import { products } from '../items/items'
import { overdueFacts } from '../messages/facts'
import { whyNotTo } from '../messages/reach'
import { messageText } from '../messages/wordings'
import { contacts } from '../parties/parties'
import { lastBought, reorderSuggestions } from '../purchases/reorder'
import { signedMillis } from '../stock/stock'
import { lowStock } from '../stock/stockLevels'
import { guardrailsOf, type Proposal, proposals } from './proposals'

const DAY_MS = 86_400_000
/** So long a draft holds, and nobody gets another one about the same. */
const WEEK_MS = 7 * DAY_MS
const MOST_A_DAY = 5
const DAYS = { leadDays: 3, salesDays: 30 }

type Draft = Pick<Proposal, 'valuePaise' | 'summary' | 'payload'> & { about: string }

/** For whoever is longest overdue, and has not asked to be left alone. */
function reminders(shop: Shop): Draft[] {
  return owedInAll(shop).flatMap((dues) => {
    const contact = dues.overduePaise > 0 ? contacts(shop).find(dues.contactId) : null
    if (!contact || whyNotTo(shop, contact, 'whatsapp', false) === 'opted_out') return []
    const { overduePaise: amountPaise, daysLate } = dues
    const customer = contact.displayName
    const message = messageText(shop, 'reminder', 'whatsapp', overdueFacts(shop, dues))
    return {
      about: contact.id,
      valuePaise: amountPaise,
      summary: `Remind ${customer} of ${formatPaise(amountPaise)}, ${daysLate} days late.`,
      payload: { customer, amountPaise, daysLate, phone: contact.phone ?? null, message },
    }
  })
}

/** What has fallen below its level, one purchase for each supplier. */
function purchases(shop: Shop): Draft[] {
  const isLow = lowStock(shop)
  const { items, articles } = reorderSuggestions(shop, DAYS)
  const bought = lastBought(shop)
  const low = [...items, ...articles.flatMap(({ sizes }) => sizes)].filter(
    ({ productId, suggested }) => isLow({ id: productId }) && Number(suggested) > 0,
  )
  const bySupplier = Map.groupBy(low, ({ supplier }) => supplier?.name ?? null)
  return [...bySupplier].map(([supplier, wanted]) => {
    const amountPaise = wanted.reduce((sum, { productId, suggested }) => {
      const cost = bought.get(productId)?.line.unitCostPaise ?? 0
      return sum + Math.round((cost * (signedMillis(suggested) ?? 0)) / 1000)
    }, 0)
    const goods = wanted.map(({ productId, suggested }) => {
      const { name, unit } = products(shop).get(productId)
      return `${name}: ${[suggested, unit].filter(Boolean).join(' ')}`
    })
    return {
      about: supplier ?? '',
      valuePaise: amountPaise,
      summary: supplier
        ? `Running low, to buy from ${supplier}: ${wanted.length}`
        : `Running low, to buy: ${wanted.length}`,
      payload: { supplier, items: goods.join(', '), amountPaise: amountPaise || null },
    }
  })
}

/** What the server knows enough of to prepare. Whatever else may be drafted comes from what somebody says. */
const WORK: Partial<Record<ProposalKind, (shop: Shop) => Draft[]>> = {
  reminder_draft: reminders,
  purchase_draft: purchases,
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
    const recent = proposals(shop)
      .list({ where: { kind } })
      .filter(({ createdAt }) => Date.parse(createdAt) > now - WEEK_MS)
    const known = new Set(recent.map(({ about }) => about))
    const fresh = work(shop).filter(({ about }) => !known.has(about))
    for (const draft of fresh.slice(0, MOST_A_DAY)) {
      const expiresAt = new Date(now + WEEK_MS).toISOString()
      proposals(shop).add({ ...draft, kind, status: 'PENDING', expiresAt })
    }
  }
}
