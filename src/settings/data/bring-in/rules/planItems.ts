/*
 * Sorts the rows of a goods list into items ready to be saved and rows left out with a reason, and
 * gathers the HSN codes whose tax rate hangs on a question. Each row goes once through small
 * readers for code, price, stock and rate, which return a value or throw; the throw ends that row
 * alone and its message becomes the reason. The code is read first, because the stock check and
 * the question about the rate both need it. Sizes and colours are held against their main items
 * only after the last row, and the questions and rate changes are then cut down to the rows that
 * still count.
 */
import { SALE_SLABS_BPS } from '#/billing/gstRates'
import { type GstQuestion, owedQuestion } from '#/billing/gstQuestions'
import { optionRate } from '#/billing/legalRate'
import { HSN_RE } from '#/billing/taxCodes'
import { tr, trf } from '#/i18n/tr'
import { variantName } from '#/store/rules/variants'
import { percentOf, type RateChange } from '#/settings/data/tools/rules/rateReview'
import {
  cellOf,
  importGstBps,
  importPricePaise,
  importStockQty,
  isTotal,
  nameKey,
  nameProblem,
  rowNumber,
  stripVariantSuffix,
  plainHsn,
} from './cells'
import { thereBy } from './namesThere'
import type { ColumnMap, ItemColumn } from './profiles'

export interface ReadyItem {
  row: number
  name: string
  hsnCode: string
  unit: string
  /**
   * Null for a blank stock cell and for 0 alike.
   */
  openingQty: string | null
  sellingPricePaise: number
  /** Null in a shop without GST, where the file says none. */
  gstRateBps: number | null
  gstVariant: string | null
  variantSize: string | null
  variantColour: string | null
  /** The main item of a size or colour. */
  parentName: string | null
}

export interface SkippedRow {
  row: number
  name: string
  reason: string
}

/** A code that owes an answer, with the rows that have it. */
export interface AskedCode {
  code: string
  question: GstQuestion
  rows: number[]
  /**
   * Each rate once, in the order met, defaults included; a row that waits for its rate adds none.
   */
  typedBps: number[]
}

export interface ItemPlan {
  ready: ReadyItem[]
  skipped: SkippedRow[]
  /** So many rows have no HSN code, and there is none for all. */
  needHsn: number
  asked: AskedCode[]
  /**
   * Rows whose own or default rate gave way to that of the chosen answer.
   */
  changed: RateChange[]
}

export interface ItemPlanOptions {
  existingNames?: readonly string[]
  /** Items of the shop that may have sizes and colours. */
  existingParents?: readonly string[]
  /** A shop without a registration needs neither codes nor rates. */
  hasGst?: boolean
  /** Liquor has no code and no GST in any shop. */
  isLiquor?: (row: number) => boolean
  /** What an ornament costs the board tells. */
  isJewel?: (row: number) => boolean
  defaultHsn?: string
  /** Six where the shop's bills need as many. */
  hsnDigits?: number
  /**
   * Goes before the usual rate of a question, which fills in only where this is null or not given.
   */
  defaultGstBps?: number | null
  defaultUnit?: string
  questions?: readonly GstQuestion[]
  /** The chosen variant by the code. */
  answers?: Readonly<Record<string, string>>
}

/** Ended on 22 September 2025. */
const ENDED_BPS = [1200, 2800]

const slabs = (): string => SALE_SLABS_BPS.map((bps) => bps / 100).join(', ')

/** Why a row is left out; thrown, so that each step reads as what it asks for. */
class Left extends Error {}
/**
 * Being of type never, it can stand behind "return" in a reader of any result, which also lets
 * TypeScript narrow the value after it.
 */
const leave = (reason: string): never => {
  throw new Left(reason)
}

/**
 * The row's own code goes before the default. Without GST a blank code passes as '', but one that
 * is typed must still have the right form.
 */
function hsnOf(cell: string, options: ItemPlanOptions): string {
  const { defaultHsn = '', hsnDigits, hasGst = true } = options
  const code = plainHsn(cell || defaultHsn.trim())
  if (!code && !hasGst) return ''
  if (!HSN_RE.test(code)) {
    leave(cell ? trf('HSN "{0}" is not 4, 6 or 8 digits', cell) : tr('No HSN, and no default set'))
  }
  if (hsnDigits === 6 && code.length < 6) {
    leave(
      trf(
        'HSN "{0}" needs at least 6 digits above ₹5 crore turnover (Notification 78/2020-CT) - type the 6-digit HSN',
        code,
      ),
    )
  }
  return code
}

function priceOf(cell: string, leastPaise: 0 | 1): number {
  const paise = importPricePaise(cell)
  if (paise !== null && paise >= leastPaise) return paise
  return leave(cell ? trf('Could not read the price "{0}"', cell) : tr('No price'))
}

/**
 * Takes the code that hsnOf has already checked. Zero is sorted out before services are, so "0"
 * beside a service code such as 998314 comes in without stock, while "5" leaves the row out.
 */
function openingOf(cell: string, code: string): string | null {
  if (cell === '') return null
  const quantity = importStockQty(cell)
  if (quantity === null) return leave(trf('Could not read the stock "{0}"', cell))
  if (quantity === 'negative') {
    return leave(tr('Stock cannot be below zero - leave it blank or put 0'))
  }
  if (quantity === '0') return null
  if (code.startsWith('99') && code.length >= 6) {
    return leave(tr('A service keeps no stock - leave the stock blank for this row'))
  }
  return quantity
}

function rateOf(
  cell: string,
  { defaultGstBps = null, hasGst = true }: ItemPlanOptions,
): number | null {
  // The default is for blank cells only: a rate that cannot be read leaves the row out instead of
  // quietly becoming the default.
  const bps = cell ? importGstBps(cell) : defaultGstBps
  if (bps !== null || (!cell && !hasGst)) return bps
  if (!cell) return leave(tr('No GST rate, and no default set'))
  // Read once more only to choose the message: "12%" gives 1200, which has ended, while "7%" gives
  // 700 and gets the list of rates in force.
  const typed = Math.round(Number.parseFloat(cell.replace(/%/g, '')) * 100)
  return leave(
    ENDED_BPS.includes(typed)
      ? trf(
          'GST {0}% ended on 22 Sep 2025 - put the rate now in force on this row and bring it in again',
          typed / 100,
        )
      : trf('"{0}" is not a GST rate in force ({1})', cell, slabs()),
  )
}

/** Which rows of a file become items of the shop, and why the others do not. */
export function planItems(
  rows: readonly (readonly string[])[],
  map: ColumnMap<ItemColumn>,
  options: ItemPlanOptions,
): ItemPlan {
  const { existingNames = [], existingParents = [], defaultUnit = '' } = options
  const { isLiquor = () => false, isJewel = () => false } = options
  const isThere = thereBy(existingNames)
  // Names of accepted rows only, so a row that was left out does not block a later one of the same
  // name.
  const taken = new Set<string>()
  const accepted: ReadyItem[] = []
  const skipped: SkippedRow[] = []
  const asked = new Map<string, AskedCode>()
  // Rows left out for want of a rate that an answer could give; they keep their question alive at
  // the end.
  const waiting = new Set<number>()
  const changes: RateChange[] = []
  let needHsn = 0

  rows.forEach((cells, index) => {
    const row = rowNumber(index)
    const cell = (field: ItemColumn) => cellOf(cells, map[field])
    const [size, colour] = [cell('size'), cell('colour')]
    const isVariant = size !== '' || colour !== ''
    const main = isVariant ? stripVariantSuffix(cell('name'), size, colour) : cell('name')
    const name = isVariant ? variantName(main, size, colour) : main
    try {
      if (!cell('name')) leave(tr('No item name in this row'))
      if (isThere(name, importPricePaise(cell('price')))) leave(tr('Already in your shop'))
      if (taken.has(nameKey(name))) leave(tr('Same name as an earlier row'))
      const problem = nameProblem(name)
      if (problem) leave(problem)
      const typedHsn = cell('hsn')
      // A row called a total that has a code of its own is taken for goods.
      if (isTotal(name) && !typedHsn) leave(tr('This is the total of the list'))
      let hsnCode
      try {
        hsnCode = isLiquor(row) ? '' : hsnOf(typedHsn, options)
      } catch (error) {
        // Only blank cells count, since a default would not help a mistyped code. The error goes
        // on to the outer catch, which lists the row as skipped.
        if (!typedHsn) needHsn++
        throw error
      }
      const sellingPricePaise = priceOf(cell('price'), isJewel(row) ? 0 : 1)
      const openingQty = openingOf(cell('stock'), hsnCode)
      const answer = answerOf(hsnCode, options)
      const defaultGstBps = options.defaultGstBps ?? answer?.usualBps ?? null
      // Only the answer can give it a rate, so it is asked about before it is left out.
      const isWaiting = answer?.owed === true && !cell('gst') && defaultGstBps === null
      // The 0 of a waiting row only keeps rateOf from throwing before the question is noted; the
      // row leaves below and never carries it.
      const typedBps =
        isLiquor(row) || isWaiting ? 0 : rateOf(cell('gst'), { ...options, defaultGstBps })
      // A row can be ready and asked about at once: with a usual rate of 500 and a blank cell it
      // comes in at 500, and the code still owes its answer.
      if (answer?.owed && typedBps !== null) {
        const ask = asked.get(hsnCode) ?? {
          code: hsnCode,
          question: answer.question,
          rows: [],
          typedBps: [],
        }
        ask.rows.push(row)
        if (!isWaiting && !ask.typedBps.includes(typedBps)) ask.typedBps.push(typedBps)
        asked.set(hsnCode, ask)
      }
      if (isWaiting) {
        waiting.add(row)
        leave(tr('No GST rate, and no default set'))
      }
      const chosen = answer?.chosen
      // The chosen answer beats even a typed rate: 1800 in the file and 500 by the answer give
      // 500, and the change is noted for the shop to see.
      const gstRateBps = chosen ? optionRate(chosen) : typedBps
      if (chosen && gstRateBps !== typedBps) {
        changes.push({
          row,
          name,
          code: hsnCode,
          fromBps: typedBps,
          toBps: gstRateBps,
          reason: `${chosen.label}: ${percentOf(gstRateBps)}`,
        })
      }
      taken.add(nameKey(name))
      accepted.push({
        row,
        name,
        hsnCode,
        unit: cell('unit') || defaultUnit,
        openingQty,
        sellingPricePaise,
        gstRateBps,
        gstVariant: chosen?.variant ?? null,
        variantSize: size || null,
        variantColour: colour || null,
        parentName: isVariant ? main : null,
      })
    } catch (error) {
      // Anything but a Left is a real failure and must not pass for a skipped row.
      if (!(error instanceof Left)) throw error
      skipped.push({ row, name: cell('name') ? name : tr('(no name)'), reason: error.message })
    }
  })

  // Built after the loop, so that a main item may stand below its sizes in the file. A size or
  // colour is never itself a main item here.
  const mains = new Set([
    ...existingParents.map(nameKey),
    ...accepted.flatMap(({ name, parentName }) => (parentName === null ? nameKey(name) : [])),
  ])
  const ready = accepted.filter(
    ({ parentName }) => parentName === null || mains.has(nameKey(parentName)),
  )
  const readyRows = new Set(ready.map(({ row }) => row))
  for (const { row, name, parentName } of accepted) {
    if (readyRows.has(row)) continue
    const reason = trf(
      '"{0}" is not in your items, so this size has nothing to belong to',
      parentName ?? '',
    )
    // These come after the rows skipped in the loop, so the list is not in the order of the file.
    skipped.push({ row, name, reason })
  }
  return {
    ready,
    skipped,
    needHsn,
    asked: [...asked.values()]
      .map((ask) => ({
        ...ask,
        rows: ask.rows.filter((row) => readyRows.has(row) || waiting.has(row)),
      }))
      .filter((ask) => ask.rows.length > 0),
    changed: changes.filter(({ row }) => readyRows.has(row)),
  }
}

/**
 * Null where the code raises no question. An answer that fits none of the options counts as none:
 * the question stays owed, and the option called "default", if there is one, gives the usual rate.
 */
function answerOf(hsnCode: string, { questions, answers }: ItemPlanOptions) {
  const question = questions && owedQuestion(questions, { hsnCode, gstVariant: null })
  if (!question) return null
  const chosen = question.options.find(({ variant }) => variant === answers?.[hsnCode])
  const usual = chosen ?? question.options.find(({ variant }) => variant === 'default')
  return { question, chosen, owed: !chosen, usualBps: usual && optionRate(usual) }
}
