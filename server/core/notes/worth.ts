import { billRoundOffPaise } from '#/billing/computeBill'
import { inBaseUnit } from '#/billing/packUnits'
import { timesOver } from '#/billing/rounding'
import { formatPaise, millisToQtyString, qtyToMillis } from '#/billing/units'
import { isServiceLine } from '#/documents/sales/credit/rules/amounts'
import { billedPieces, isPack } from '#/documents/sales/credit/rules/pieces'
import { refuse } from '../../frame/refusal'
import type { Bill } from '../bills/bills'
import type { BillLine } from '../bills/price'
import type { CreditLine, CreditNote, Worth } from './creditNotes'

export interface WantedLine {
  originalInvoiceLineId: string
  quantity: string
  /** With GST, for work that is credited by an amount, and for money off goods of which none comes back: "0". */
  amountPaise?: number | null | undefined
  description?: string | null | undefined
  serialNumbers?: readonly string[] | null | undefined
}

type Credited = Pick<CreditNote, 'lines' | 'totalPaise' | 'tcsPaise'>

const HEADS = ['cgstPaise', 'sgstPaise', 'utgstPaise', 'igstPaise'] as const
const PARTS = [...HEADS, 'taxableAmountPaise', 'untaxedPaise', 'cessPaise'] as const

const worthBy = (of: (part: (typeof PARTS)[number]) => number): Worth => ({
  cgstPaise: of('cgstPaise'),
  sgstPaise: of('sgstPaise'),
  utgstPaise: of('utgstPaise'),
  igstPaise: of('igstPaise'),
  taxableAmountPaise: of('taxableAmountPaise'),
  untaxedPaise: of('untaxedPaise'),
  cessPaise: of('cessPaise'),
})

const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + one, 0)

const taxOn = (worth: Worth): number => sum(HEADS.map((head) => worth[head]))

/** As a bill's line tells it: with its GST, without its cess. */
const totalOf = (worth: Worth): number =>
  worth.taxableAmountPaise + worth.untaxedPaise + taxOn(worth)

function billedWorth(line: BillLine): Worth {
  const { cgstPaise, sgstPaise, utgstPaise, igstPaise, taxableAmountPaise, cessPaise } = line
  const heads = { cgstPaise, sgstPaise, utgstPaise, igstPaise }
  const worth = { ...heads, taxableAmountPaise, cessPaise, untaxedPaise: 0 }
  return { ...worth, untaxedPaise: line.lineTotalPaise - totalOf(worth) }
}

const billedMillis = (line: BillLine): number => qtyToMillis(billedPieces(line)) ?? 0

/** Of packs by the piece: six times a sixth, as a quantity can tell it, is more than the pack. */
const countOf = ({ unitFactor }: BillLine, millis: number): number =>
  isPack(unitFactor) ? inBaseUnit(millis, unitFactor) : millis

interface Left {
  line: BillLine
  millis: number
  /** As `countOf` counts it. */
  count: number
  worth: Worth
  serials: string[]
}

/** What of a bill's line no note has credited yet. */
function leftOf(line: BillLine, notes: readonly Pick<CreditNote, 'lines'>[]): Left {
  const credited = notes.flatMap(({ lines }) =>
    lines.filter(({ originalInvoiceLineId }) => originalInvoiceLineId === line.id),
  )
  const billed = billedWorth(line)
  const parts = credited.map((one) => qtyToMillis(one.quantity) ?? 0)
  const gone = new Set(credited.flatMap(({ serialNumbers }) => serialNumbers ?? []))
  return {
    line,
    millis: billedMillis(line) - sum(parts),
    count: countOf(line, billedMillis(line)) - sum(parts.map((part) => countOf(line, part))),
    worth: worthBy((part) => billed[part] - sum(credited.map((one) => one[part]))),
    serials: (line.serialNumbers ?? []).map((one) => one.trim()).filter((one) => !gone.has(one)),
  }
}

const isNothing = (worth: Worth): boolean => PARTS.every((part) => worth[part] === 0)

/** Whether the customer has nothing left to pay for on a line. */
export const isCredited = (line: BillLine, notes: readonly Pick<CreditNote, 'lines'>[]): boolean =>
  isNothing(leftOf(line, notes).worth)

/**
 * Each tax by the share that comes back of what is left: pieces that came back before a rate was corrected
 * bore another tax. The last piece takes what rounding has left.
 */
function worthOfPieces({ line, count, worth: left }: Left, quantity: number): Worth {
  const back = countOf(line, quantity)
  const shareOf = (paise: number): number => timesOver(paise, back, count)
  const worth = worthBy((part) => shareOf(left[part]))
  if (!line.priceIncludesTax) return worth
  // Rounded one by one, the parts may miss a paisa of the price that was paid, and the note then a rupee.
  const missedPaise = shareOf(totalOf(left)) - totalOf(worth)
  return { ...worth, taxableAmountPaise: worth.taxableAmountPaise + missedPaise }
}

/** Splits an amount with GST as the line is split. Both halves of a state's tax stay equal. */
function worthOfAmount({ worth: left }: Left, amountPaise: number): Worth {
  const all = totalOf(left)
  if (amountPaise === all) return left
  const taxed = HEADS.filter((head) => left[head] > 0)
  const most = Math.min(...taxed.map((head) => left[head]))
  const before = left.taxableAmountPaise + left.untaxedPaise
  const least = Math.ceil((amountPaise - before) / taxed.length)
  const share = taxed.length ? timesOver(amountPaise, most, all) : 0
  const tax = Math.min(Math.max(share, least), most)
  const net = amountPaise - (taxed.length ? tax * taxed.length : 0)
  const untaxed = before > 0 ? timesOver(net, left.untaxedPaise, before) : 0
  return worthBy((part) => {
    if (part === 'taxableAmountPaise') return net - untaxed
    if (part === 'untaxedPaise') return untaxed
    return taxed.some((head) => head === part) ? tax : 0
  })
}

/** The pieces that come back: those that are named, or all that are left. */
function serialsBack(
  { line, count, serials }: Left,
  quantity: number,
  wanted: readonly string[],
): string[] | null {
  if (!line.serialNumbers?.length) return null
  if (countOf(line, quantity) === count) return serials
  const chosen = [...new Set(wanted.map((one) => one.trim()))]
  const strange = chosen.find((one) => !serials.includes(one))
  if (strange !== undefined) {
    refuse(422, 'SERIAL_NOT_BILLED', `${strange} is not on this line, or came back already.`)
  }
  const pieces = inBaseUnit(quantity, line.unitFactor)
  if (pieces % 1000 !== 0 || chosen.length !== pieces / 1000) {
    refuse(422, 'SERIALS_MISSING', 'Choose which pieces are coming back — one serial for each.')
  }
  return chosen
}

/** How many bags or boxes held the whole line. Nobody has said in how many a part of it came back. */
const HELD_IN: readonly string[] = ['bagCount', 'boxCount']

function fieldsBack(line: BillLine, millis: number): BillLine['tradeFields'] {
  const { tradeFields } = line
  if (!tradeFields || millis === billedMillis(line)) return tradeFields
  return Object.fromEntries(Object.entries(tradeFields).filter(([key]) => !HELD_IN.includes(key)))
}

function creditOf(left: Left, wanted: WantedLine): CreditLine {
  const { line, millis, count } = left
  const { sourceName: name } = line
  const asked = qtyToMillis(wanted.quantity) ?? 0
  // Who pays early has something off his cloth, and keeps all of it.
  const isMoneyOff = asked === 0 && wanted.amountPaise != null && !line.serviceItemId
  if (asked === 0 && !isMoneyOff) {
    refuse(422, 'BAD_QUANTITY', `${name}: the quantity returned must be more than 0.`)
  }
  // How much work an amount stands for is rounded, so that the amount alone decides what is left.
  const amountPaise = isMoneyOff || isServiceLine(line) ? (wanted.amountPaise ?? null) : null
  const leftPaise = totalOf(left.worth)
  if (amountPaise !== null && amountPaise > leftPaise) {
    refuse(
      422,
      'MORE_THAN_BILLED',
      `${name}: only ${formatPaise(leftPaise)} is left to credit on this bill.`,
    )
  }
  if (amountPaise === null && countOf(line, asked) > count) {
    refuse(
      422,
      'MORE_THAN_BILLED',
      count > 0
        ? `${name}: only ${millisToQtyString(millis)} can still come back.`
        : `${name}: all of it came back already.`,
      count > 0 ? {} : { allBack: line.id },
    )
  }
  const quantity = amountPaise === null || isMoneyOff ? asked : Math.min(asked, Math.max(millis, 1))
  const worth =
    amountPaise === null ? worthOfPieces(left, quantity) : worthOfAmount(left, amountPaise)
  const { productId, serviceItemId, isCharge, hsnCode, unit, gstRateBps } = line
  const { unitPricePaise, inclusivePricePaise, priceIncludesTax } = line
  return {
    id: line.id,
    originalInvoiceLineId: line.id,
    sourceName: name,
    productId,
    serviceItemId,
    isCharge,
    hsnCode,
    unit,
    gstRateBps,
    tradeFields: fieldsBack(line, quantity),
    unitPricePaise,
    inclusivePricePaise,
    priceIncludesTax,
    ...worth,
    lineTotalPaise: totalOf(worth),
    quantity: millisToQtyString(quantity),
    amountPaise,
    description: wanted.description?.trim() || null,
    serialNumbers: serialsBack(left, quantity, wanted.serialNumbers ?? []),
  }
}

const withLine = (notes: readonly Pick<CreditNote, 'lines'>[], lines: CreditLine[]) => [
  ...notes,
  { lines },
]

/**
 * What comes back of a bill, worth what the bill itself says. All notes on a bill never come to more than
 * the bill: the last one takes what rounding has left of a line, and of the total.
 */
export function creditOn(
  bill: Bill,
  notes: readonly Credited[],
  wanted: readonly WantedLine[],
  { isRestaurant, isRounded }: { isRestaurant: boolean; isRounded: boolean },
) {
  const byId = new Map(bill.lines.map((line) => [line.id, line]))
  const lines: CreditLine[] = []
  for (const one of wanted) {
    const line = byId.get(one.originalInvoiceLineId)
    if (!line) return refuse(422, 'NO_SUCH_LINE', 'That line is not on this bill.')
    // It goes with the dishes that it was charged on.
    if (isRestaurant && line.isCharge) continue
    lines.push(creditOf(leftOf(line, withLine(notes, lines)), one))
  }
  if (lines.length === 0) {
    return refuse(
      422,
      'NOTHING_BACK',
      wanted.length > 0
        ? 'The service charge cannot be refunded on its own.'
        : 'Enter how many came back on at least one item.',
    )
  }
  const open = () =>
    bill.lines
      .map((line) => leftOf(line, withLine(notes, lines)))
      .filter(({ worth }) => !isNothing(worth))
  if (isRestaurant && open().every(({ line }) => line.isCharge)) {
    const last = open().map((left) =>
      creditOf(left, {
        originalInvoiceLineId: left.line.id,
        quantity: millisToQtyString(Math.max(left.millis, 1)),
      }),
    )
    lines.push(...last)
  }
  return { lines, figures: figuresOf(bill, notes, lines, open().length === 0, isRounded) }
}

function figuresOf(
  bill: Bill,
  notes: readonly Credited[],
  lines: readonly CreditLine[],
  isLast: boolean,
  isRounded: boolean,
) {
  const {
    cgstPaise,
    sgstPaise,
    utgstPaise,
    igstPaise,
    taxableAmountPaise,
    untaxedPaise,
    cessPaise,
  } = worthBy((part) => sum(lines.map((line) => line[part])))
  const totalTaxPaise = cgstPaise + sgstPaise + utgstPaise + igstPaise
  // On reverse charge the buyer pays the tax to the government, and it is not in the total.
  const taxes = bill.reverseCharge ? 0 : totalTaxPaise + cessPaise
  const worth = taxableAmountPaise + untaxedPaise + taxes
  const tcsPaise = isLast ? bill.tcsPaise : 0
  const leftPaise = bill.totalPaise - sum(notes.map((note) => note.totalPaise))
  // As its bill is: no drawer can pay 639 rupees and one paisa. An amount that was typed stays.
  const isTyped = lines.some((line) => line.amountPaise !== null)
  const paid = isRounded && !isTyped ? worth + billRoundOffPaise(worth) : worth
  const totalPaise = isLast ? leftPaise : Math.min(paid, leftPaise - bill.tcsPaise)
  return {
    cgstPaise,
    sgstPaise,
    utgstPaise,
    igstPaise,
    taxableAmountPaise,
    totalTaxPaise,
    cessPaise,
    tcsPaise,
    totalPaise,
    roundOffPaise: totalPaise - worth - tcsPaise,
  }
}
