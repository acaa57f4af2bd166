import { withCodeName } from '#/billing/codeName'
import { dearerRates } from '#/billing/slabWords'
import { upcomingRateLabel } from '#/billing/upcomingRate'
import { yardSaleTag } from '#/billing/yardWords'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'

type Listed = Pick<
  Product,
  | 'sku'
  | 'hsnCode'
  | 'gstRateBps'
  | 'ownGstRateBps'
  | 'gstRateChanges'
  | 'gstVariant'
  | 'isLiquor'
  | 'syncState'
  | 'notForSale'
> & { gstRateSlabs?: Product['gstRateSlabs'] }

function syncWords(state: string): string {
  if (state === 'pending') return tr(' · not synced')
  return state === 'error' ? tr(' · needs review') : ''
}

function taxWords(item: Listed, hasGst: boolean): string {
  const { sku, hsnCode, isLiquor, syncState } = item
  // The cheaper pieces' rate, whatever was once chosen: a bill goes by what each is worth.
  const gstRateBps = slabsOf(item)?.[0]?.rateBps ?? item.gstRateBps
  const code = sku ? `${sku} · ` : ''
  const sync = syncWords(syncState)
  if (isLiquor) return `${code}${tr('Liquor')} · ${tr('No GST')}${sync}`
  // A dish has its code and rate in a shop without GST, too, which charges none.
  if (!hasGst || (!hsnCode && gstRateBps === null)) return `${sku ?? ''}${sync}`
  const told =
    gstRateBps === null
      ? trf('{0}HSN {1} · No GST rate{2}{3}', code, hsnCode, sync, '')
      : trf('{0}HSN {1} · GST {2}%{3}{4}', code, hsnCode, gstRateBps / 100, sync, '')
  return withCodeName(told, hsnCode)
}

const slabsOf = ({ gstRateBps, gstRateSlabs }: Listed) => (gstRateBps ? gstRateSlabs : null)

/** The line under an item's name: its code and tax, and what there is to be done about it. */
export function itemFacts(
  item: Listed,
  { owesAnswer, trade, hasGst }: { owesAnswer: boolean; trade: string | null; hasGst: boolean },
): string {
  const yard = trade === 'mandi' ? yardSaleTag(item.gstVariant, item.gstRateBps === 0) : null
  const upcoming = hasGst && upcomingRateLabel(item)
  const dearer = hasGst && !item.isLiquor && dearerRates(slabsOf(item))
  return [
    taxWords(item, hasGst),
    dearer ? ` · ${dearer}` : '',
    owesAnswer ? tr(' · needs GST answer') : '',
    yard ? ` · ${tr(yard)}` : '',
    upcoming ? ` · ${upcoming}` : '',
    item.notForSale ? tr(' · not for sale') : '',
  ]
    .join('')
    .replace(/^ · /, '')
}

const trimmed = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

/** What a chemist tells medicines apart by; empty for an item that is none. */
export const medicineFacts = ({
  saltComposition,
  drugSchedule,
  tradeFields,
  brand,
}: Pick<Product, 'saltComposition' | 'drugSchedule' | 'tradeFields' | 'brand'>): string =>
  [
    trimmed(saltComposition),
    drugSchedule ? trf('Sch. {0}', drugSchedule) : '',
    trimmed(tradeFields['manufacturer']) || trimmed(brand),
  ]
    .filter(Boolean)
    .join(' · ')

const MARKS: Readonly<Partial<Record<string, 'success' | 'danger' | 'warning'>>> = {
  veg: 'success',
  jain: 'success',
  nonveg: 'danger',
  egg: 'warning',
}

/** The colour of a dish's food mark; null for one without. */
export const foodMarkTone = (mark: unknown) =>
  (typeof mark === 'string' && Object.hasOwn(MARKS, mark) && MARKS[mark]) || null
