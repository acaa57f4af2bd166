/*
 * Builds the short texts shown with an item in a list. factsOf picks one builder by trade, and a
 * trade without a builder gets an empty list. The builders put '' where an item lacks something,
 * and rowFacts drops these blanks at the end, so the remaining facts keep a fixed order.
 */
import { parseFitTag } from '#/desks/vehicles/rules/fitTag'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { hasExpiry } from '#/trade/rules/expiryDay'
import { isNoDiscountSchedule } from '#/sell/bill/rules/noDiscountSchedules'
import { mmYy, type BatchHint } from './batches'

type Item = Pick<
  Product,
  | 'unit'
  | 'brand'
  | 'saltComposition'
  | 'tracksBatches'
  | 'tracksSerials'
  | 'drugSchedule'
  | 'autoPart'
  | 'tradeFields'
>
/**
 * Null and undefined differ here: pharmacyFacts takes null as sold out and undefined as a batch
 * still to be picked.
 */
type Hint = BatchHint | null | undefined

const FITS_SHOWN = 3

/** The schedule of a medicine, for a pharmacy's eyes only. */
export const scheduleBadge = (
  { drugSchedule }: Pick<Item, 'drugSchedule'>,
  trade: string | null | undefined,
): string | null =>
  trade === 'pharmacy' && isNoDiscountSchedule(drugSchedule) ? drugSchedule : null

/**
 * `exp` has to be a valid time, because toISOString throws on an invalid date. Without a real
 * expiry only the lot is named, and `expired` plays no part.
 */
export const batchLine = ({ batchNo, exp, expired }: BatchHint): string =>
  hasExpiry(new Date(exp).toISOString())
    ? trf(expired ? 'Batch {0} - EXPIRED {1}' : 'Batch {0} · exp {1}', batchNo, mmYy(exp))
    : trf('Sells from lot {0}', batchNo)

export const noBatchWords = (isSoldOut: boolean): string =>
  isSoldOut
    ? tr('Out of stock: the bill will have no batch or expiry')
    : tr('Batch picked when the bill is saved')

function pharmacyFacts({ saltComposition, unit, tracksBatches }: Item, hint: Hint): string[] {
  // An empty unit stays '' and gets no "Pack" label.
  const facts = [saltComposition ?? '', unit && trf('Pack: {0}', unit)]
  if (tracksBatches) {
    facts.push(hint ? batchLine(hint) : noBatchWords(hint === null))
    // A stock of zero adds no line.
    if (hint?.stock) facts.push(trf('{0} in stock', hint.stock))
  }
  return facts
}

/** "maruti swift", each model once, however many years it has. */
function fitsText(fits: unknown): string {
  const tags = Array.isArray(fits) ? fits : []
  const models = tags.flatMap((tag) => {
    const parsed = typeof tag === 'string' ? parseFitTag(tag) : null
    // flatMap drops the empty array, so a tag that cannot be parsed leaves no gap.
    return parsed ? `${parsed.make} ${parsed.model}` : []
  })
  // Duplicates go before the cut: "a x", "a x", "b y", "c z" still gives three models.
  return [...new Set(models)].slice(0, FITS_SHOWN).join(', ')
}

function partFacts({ autoPart, brand }: Item): string[] {
  // Gives '' for anything but a non-empty text, so that no label stands without its value.
  const named = (label: string, value: unknown) =>
    typeof value === 'string' && value ? trf(label, value) : ''
  return [
    named('Part no. {0}', autoPart?.['partNo']),
    named('OEM {0}', autoPart?.['oemNo']),
    brand ?? '',
    named('Fits: {0}', fitsText(autoPart?.['fits'])),
    named('Rack {0}', autoPart?.['rack']),
  ]
}

function electronicsFacts({ tradeFields, tracksSerials }: Item): string[] {
  const model = tradeFields['modelNo']
  return [
    typeof model === 'string' && model ? trf('Model {0}', model) : '',
    tracksSerials ? tr('Serial / IMEI needed') : '',
  ]
}

function factsOf(
  item: Item,
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
  hint: Hint,
): string[] {
  // The hint matters to a pharmacy only, the sections to retail only.
  if (trade === 'pharmacy') return pharmacyFacts(item, hint)
  if (trade === 'automobile') return partFacts(item)
  return trade === 'retail' && sections?.includes('electronics') ? electronicsFacts(item) : []
}

/** What tells an item from its neighbours in a list, by trade. */
export const rowFacts = (...item: Parameters<typeof factsOf>): string[] =>
  factsOf(...item).filter((fact) => fact !== '')
