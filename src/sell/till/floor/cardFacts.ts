/*
 * Builds the lines of text on an item's card, in the order in which they are shown. Facts of the
 * trade come first, then the rack, the best-before date and the item code. Missing values are
 * dropped on the way, so no line is ever blank. The caller passes in the time, so every expiry on
 * one card is judged at the same moment.
 */
import { getLang, tr, trf, trk } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { dateText } from '#/ui/dates'
import type { BatchHint } from '../rules/batches'
import { batchLine, rowFacts, scheduleBadge } from '../rules/rowFacts'
import { expiryTone, valueText, type ExpiryTone } from '../rules/expiry'

/** One line of an item's card on the floor phone. */
export interface CardFact {
  text: string
  tone?: ExpiryTone | null
}

type Item = Pick<
  Product,
  | 'sku'
  | 'unit'
  | 'brand'
  | 'articleNo'
  | 'variantSize'
  | 'variantColour'
  | 'saltComposition'
  | 'drugSchedule'
  | 'tracksBatches'
  | 'tracksSerials'
  | 'autoPart'
  | 'tradeFields'
>

/**
 * Drops null and empty texts, which lets callers pass optional values without checking them.
 */
const plain = (...texts: (string | null)[]): CardFact[] =>
  texts.flatMap((text) => (text ? { text } : []))

/**
 * Leaves no stray separator: a size without a colour gives the size alone, and neither gives an
 * empty text, which plain then drops.
 */
const joined = (by: string, ...texts: (string | null)[]): string => texts.filter(Boolean).join(by)

/**
 * Undefined and null differ here. Undefined means that the batch is not known yet and says so;
 * null means that there is none to show and adds nothing.
 */
function batchFacts(hint: BatchHint | null | undefined, now: number): CardFact[] {
  if (hint === undefined) return plain(tr('Batch and expiry show when this phone is online.'))
  if (hint === null) return []
  // The expired flag wins over the date. Only a batch that has not expired can get the tone that
  // adds the advice to sell it first.
  const tone = hint.expired ? 'bad' : expiryTone(new Date(hint.exp).toISOString(), now)
  const soon = tr('Expires within 90 days: sell this one first.')
  return [
    { text: batchLine(hint), tone },
    ...(tone === 'warn' ? [{ text: soon, tone }] : []),
    ...plain(hint.stock && trf('{0} in stock', hint.stock)),
  ]
}

/**
 * An item that does not track batches skips the batch lines altogether, even the one about being
 * online.
 */
function medicineFacts(item: Item, hint: BatchHint | null | undefined, now: number): CardFact[] {
  const schedule = scheduleBadge(item, 'pharmacy')
  return [
    ...plain(item.saltComposition),
    ...(schedule ? [{ text: trf('Schedule {0}', schedule), tone: 'warn' as const }] : []),
    ...(item.tracksBatches ? batchFacts(hint, now) : []),
  ]
}

/**
 * Ornament details sit in the trade fields under their names. An empty value cuts its line short
 * before a label is put to it.
 */
function ornamentFacts({ tradeFields }: Item): CardFact[] {
  const value = (name: string) => valueText(tradeFields, name)
  const weight = (label: string, name: string) => value(name) && `${tr(label)}: ${value(name)}`
  return plain(
    value('tagNo') && trf('Tag {0}', value('tagNo')),
    value('huid') && trf('HUID {0}', value('huid')),
    joined(' ', value('metal'), value('purity')),
    weight(trk('Gross weight (g)'), 'grossWt'),
    weight(trk('Stone weight (g)'), 'stoneWt'),
    weight(trk('Net weight (g)'), 'netWt'),
  )
}

function tradeFacts(
  item: Item,
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
  hint: BatchHint | null | undefined,
  now: number,
): CardFact[] {
  // Trades without a case of their own, and an unknown trade, get the general row facts.
  switch (trade) {
    case 'pharmacy':
      return medicineFacts(item, hint, now)
    case 'garments': {
      const { articleNo, variantSize, variantColour, brand } = item
      const article = articleNo && trf('Article {0}', articleNo)
      return plain(article, joined(' · ', variantSize, variantColour), brand)
    }
    case 'jewellery':
      return ornamentFacts(item)
    default:
      return plain(...rowFacts(item, trade, sections, undefined))
  }
}

/** Everything that somebody asks about an item beside its price. */
export function cardFacts(
  item: Item,
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
  hint: BatchHint | null | undefined,
  now: number,
): CardFact[] {
  const rack = trade === 'automobile' ? '' : valueText(item.tradeFields, 'rack')
  const best = valueText(item.tradeFields, 'expiryOn')
  // The tone picks the words as well as the colour: "bad" reads EXPIRED, anything else Best
  // before. Without a date there is no line.
  const tone = best ? expiryTone(best, now) : null
  const day = dateText(best, getLang())
  return [
    ...tradeFacts(item, trade, sections, hint, now),
    ...plain(rack && trf('Rack {0}', rack)),
    ...(best ? [{ text: trf(tone === 'bad' ? 'EXPIRED {0}' : 'Best before {0}', day), tone }] : []),
    ...plain(item.sku && trf('Item code {0}', item.sku)),
  ]
}
