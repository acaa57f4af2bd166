/*
 * Adds four assistant proposals to a grocery shop and then sets the guardrails. The shop must be a
 * 'kirana' with two products and the customer Kiran Patel; otherwise it returns before writing.
 * Those records feed the payment and invoice drafts, so their payloads carry real ids and prices,
 * while the reminder and the new item are plain text.
 */
import type { Shop } from '../frame/shop'
import { businessOf } from '../core/business/business'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { type Proposal, proposals, setGuardrails } from '../core/agent/proposals'

const DAY_MS = 86_400_000

/** What the assistant has drafted in the grocery: each layout, one that went stale, one that cannot be shown. */
export function seedDrafts(shop: Shop): void {
  if (businessOf(shop).industryType !== 'kirana') return
  // Counts from the shop database's clock; a negative number lies in the past, so -1 makes the
  // reminder already expired while it is still PENDING.
  const inDays = (days: number): string => new Date(shop.db.now() + days * DAY_MS).toISOString()
  const [item, other] = products(shop).list({ limit: 2 })
  const customer = contacts(shop).first({ type: 'CUSTOMER', displayName: 'Kiran Patel' })
  if (!item || !other || !customer) return
  const matchOf = ({ id, name, unit, sellingPricePaise, hsnCode }: typeof item) => ({
    productId: id,
    name,
    unit,
    sellingPricePaise,
    hsnCode,
  })
  // Spread first into three of the drafts, so that they share one status and one expiry.
  const waiting = { status: 'PENDING', expiresAt: inDays(6) } as const
  // The invoice's value must agree with its matched lines: at 50_00 and 30_00 it is 2 * 50_00 +
  // 30_00 = 130_00. The sherbet has no match and adds nothing, and a missing price counts as 0.
  const drafts: readonly Proposal[] = [
    {
      kind: 'reminder_draft',
      status: 'PENDING',
      expiresAt: inDays(-1),
      valuePaise: 0,
      summary: 'Remind Sunita Shah of what she owes.',
      payload: { customer: 'Sunita Shah', channel: 'WhatsApp' },
    },
    {
      ...waiting,
      kind: 'item_draft',
      valuePaise: 0,
      summary: 'A new item that customers have asked for.',
      payload: { name: 'Jowar puffs', sizes: ['100 g', '250 g'] },
    },
    {
      ...waiting,
      kind: 'payment_draft',
      valuePaise: 500_00,
      summary: 'Kiran Patel wrote that he has sent ₹500 by UPI.',
      payload: { from: customer.displayName, amountPaise: 500_00, mode: 'UPI', reference: null },
    },
    {
      ...waiting,
      kind: 'invoice_draft',
      valuePaise: 2 * (item.sellingPricePaise ?? 0) + (other.sellingPricePaise ?? 0),
      summary: 'The monthly order that Kiran Patel sent as a message.',
      payload: {
        customer: {
          match: { contactId: customer.id, displayName: customer.displayName },
          spokenName: 'Kiranbhai',
        },
        lines: [
          { match: matchOf(item), spokenItemName: item.name, quantity: '2' },
          { match: matchOf(other), spokenItemName: other.name, quantity: '1' },
          { match: null, spokenItemName: 'rose sherbet', spokenUnit: 'bottle', quantity: '1' },
        ],
      },
    },
  ]
  for (const draft of drafts) proposals(shop).add(draft)
  setGuardrails(shop, {
    allowedKinds: ['invoice_draft', 'payment_draft', 'reminder_draft', 'item_draft'],
    reviewAbovePaise: 10_000_00,
  })
}
