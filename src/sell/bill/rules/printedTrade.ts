import type { Lang } from '#/i18n/tr'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import { boxesOfQuantity, tileLineNote } from '#/trade/rules/tiles'
import type { TradeFieldDef, TradeValue } from '#/trade/rules/tradeField'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { TradeView } from '#/trade/rules/tradeView'
import { labelOf } from '#/trade/rules/triLabel'
import type { FieldValues } from '#/trade/rules/withField'
import { isGiven } from './given'
import { jewelWeightsLine, METAL_NAMES } from './jewelBlock'

export interface PrintedPair {
  label: string
  value: string
}

type ShowDay = (day: string) => string
type ShowName = (partyId: string) => string

/** What the trade says of a document. Without a language it is for paper, which is in English. */
export interface TradeReader extends Pick<TradeView, 'profile'> {
  lang?: Lang
}

/** A trade value as it is printed; empty where there is nothing to print. */
function shown(
  field: TradeFieldDef,
  value: TradeValue,
  showDay: ShowDay,
  showName: ShowName,
  lang: Lang = 'en',
): string {
  const text = typeof value === 'string' ? value : ''
  switch (field.type) {
    case 'bool':
      return value === true ? 'Yes' : ''
    case 'select':
      return optionOf(field, value, lang)
    case 'date':
      return text && showDay(text)
    case 'contact':
      return text && showName(text)
    default:
      return typeof value === 'object' ? value.join(', ') : String(value)
  }
}

function optionOf({ options }: TradeFieldDef, value: TradeValue, lang: Lang): string {
  const words = options?.find(([code]) => code === value)?.[1]
  return words ? labelOf(words, lang) : String(value)
}

const COLUMN = 'column:'

/** What a document prints about itself for the shop's trade. */
export function billPairs(
  { profile, lang = 'en' }: TradeReader,
  header: FieldValues,
  record: Readonly<Record<string, unknown>>,
  showDay: ShowDay,
  showName: ShowName = () => '',
  docKind: DocKind = 'invoice',
): PrintedPair[] {
  return fieldsAt(profile, 'header', docKind).flatMap((field) => {
    if (!field.print || field.group === 'oldGold') return []
    const value = field.store?.startsWith(COLUMN)
      ? record[field.store.slice(COLUMN.length)]
      : header?.[field.key]
    const text = isGiven(value) ? shown(field, value, showDay, showName, lang) : ''
    return text ? [{ label: labelOf(field.label, lang), value: text }] : []
  })
}

/** Metal and weights of an ornament; null for any other line. */
export const jewelWeightsNote = (line: FieldValues): string | null =>
  line && isGiven(line['metal']) ? jewelWeightsLine(line) : null

export interface TileLine {
  quantity: string
  unit: string | null
  ratePaise: number | null
  money: (paise: number) => string
}

const AREA_UNITS: readonly unknown[] = ['SQF', 'SQM']

/** What tiles cover; of those that are sold by their area, how many boxes they are, where that is whole ones. */
function tilesNote(tile: TileLine, perBox: string): string | null {
  const { quantity, unit, ratePaise, money } = tile
  if (!unit || !AREA_UNITS.includes(unit.toUpperCase())) {
    return tileLineNote(quantity, unit, perBox, ratePaise, money)
  }
  const boxes = Number(boxesOfQuantity(quantity, perBox, unit))
  const whole = Math.round(boxes)
  return Math.abs(boxes - whole) < 0.01 ? tileLineNote(whole, 'BOX', perBox, null, money) : null
}

/** What a document prints under a line for the shop's trade. */
export function lineNotes(
  { profile, lang = 'en' }: TradeReader,
  line: FieldValues,
  showDay: ShowDay,
  docKind: DocKind = 'invoice',
  tile?: TileLine,
): string[] {
  const notes = fieldsAt(profile, 'line', docKind).map((field) => {
    const value = line?.[field.key]
    if (!field.print || field.group === 'jewel' || !isGiven(value)) return null
    const text = shown(field, value, showDay, () => '', lang)
    return text ? `${labelOf(field.label, lang)} ${text}` : null
  })
  const perBox = line?.['coverSqft']
  const tiles = tile && typeof perBox === 'string' ? tilesNote(tile, perBox) : null
  return [jewelWeightsNote(line), ...notes, tiles].filter((note) => note !== null)
}

/** The old gold that was taken with the bill. */
export function oldGoldNote(header: FieldValues): PrintedPair | null {
  const { oldWt, oldMetal, oldPurity, oldDeduct } = header ?? {}
  if (!isGiven(oldWt)) return null
  const metal = String(oldMetal ?? 'GOLD')
  const name = `${METAL_NAMES[metal] ?? metal}${isGiven(oldPurity) ? ` ${String(oldPurity)}` : ''}`
  const hasCut = isGiven(oldDeduct) && String(oldDeduct) !== '0'
  const value = `${name}, ${String(oldWt)} g${hasCut ? `, less ${String(oldDeduct)}%` : ''}`
  return { label: 'Old gold taken', value }
}
