import { marginFactsOf, marginNeedsOverride, type MarginFacts } from '#/billing/marginScheme'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import type { Shop } from '../../frame/shop'
import { tellAccountant } from '../settings/rulesSetAside'
import type { Bill } from './bills'

type Sold = Pick<Bill, 'documentType' | 'lines'>
type Margin = MarginFacts & { name: string }

/** What a bill taxes on the margin alone though the tax on its purchase was taken back, by the line. */
function againstTheRule({ documentType, lines }: Sold): Map<string, Margin> {
  const found = new Map<string, Margin>()
  if (documentType !== 'TAX_INVOICE') return found
  for (const { id, sourceName: name, isCharge, tradeFields } of lines) {
    const facts = isCharge ? null : marginFactsOf(tradeFields)
    if (facts && marginNeedsOverride(facts)) found.set(id, { name, ...facts })
  }
  return found
}

/** Whoever made the bill was warned. `before` is what it said until it was changed. */
export function tellOfMargins(
  shop: Shop,
  bill: Sold & Pick<Bill, 'invoiceNumber'>,
  before?: Sold,
): void {
  const told = before && againstTheRule(before)
  for (const [id, { name, kind, why }] of againstTheRule(bill)) {
    if (told?.has(id)) continue
    const rule = kind === 'VEHICLE' ? 'USED_VEHICLE_MARGIN_ITC' : 'USED_GOODS_MARGIN_ITC'
    tellAccountant(shop, RULE_OVERRIDES[rule], {
      reason: why || '—',
      about: [bill.invoiceNumber, name].filter(Boolean).join(' · '),
    })
  }
}
