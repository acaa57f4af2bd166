/*
 * Keeps the challans for goods that go out to a job worker or come in to be worked on, from
 * sending to the last return. What is left of a line is not stored: it is the amount sent less the
 * entries that are not voided, and the status follows from that. Only items of the shop on
 * outgoing challans touch the stock. Sending books its moves under the challan's id and an entry
 * books under its own id, so each can be undone by itself. Dates are compared as text, which works
 * because the year comes first.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { DESK_RULES } from '#/billing/ruleOverrides'
import { daysBetween } from '#/billing/lawDays'
import { baseUnitOf, inBaseUnit, packOptions, pickPack } from '#/billing/packUnits'
import { timesOver } from '#/billing/rounding'
import type {
  ChallanStatus,
  Direction,
  EntryKind,
  JwChallan,
  JwChallanDetail,
  JwChallanList,
} from '#/desks/jobwork/client'
import { GOODS_KINDS, type GoodsKind } from '#/desks/jobwork/rules/goodsKinds'
import { day, paise, text, someWords } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen } from '../books/closedYears'
import { businessOf } from '../business/business'
import { ewayBill } from '../factory/inputs'
import { someMillis, threeDecimals } from '../factory/quantities'
import { openDay } from '../expenses/openDay'
import { countAsInHand, renewFrom } from '../figures/averages'
import { products } from '../items/items'
import { giveNumber } from '../documents/numbers'
import { contacts } from '../parties/parties'
import { undoArrival } from '../stock/godowns'
import { bookStock, onHandOf } from '../stock/stock'
import { stockRules } from '../stock/stockRules'
import { saleBillsOf, unbillSale } from './soldThere'
import { tellAccountant } from '../settings/rulesSetAside'

/**
 * An amount in millis is in thousandths of the unit: 2.5 metres are 2500.
 */
export interface Line {
  /**
   * Entries point to their line by this id.
   */
  id: string
  /** An item of the shop, which leaves its stock. */
  productId: string | null
  description: string
  hsn: string | null
  unit: string
  /**
   * For an item of the shop this is counted in the item's own unit, whatever unit was typed.
   */
  millis: number
  /**
   * The worth of the whole line, not of one unit; shareOf takes a part of it.
   */
  valuePaise: number
}

/**
 * An entry is not removed when it was wrong. It is marked with a reason and stops counting.
 */
export interface Entry {
  id: string
  lineId: string
  kind: EntryKind
  millis: number
  returnedOn: string
  voidReason: string | null
}

export interface Challan {
  number: string
  direction: Direction
  contactId: string
  goodsKind: GoodsKind
  process: string | null
  sentOn: string
  /** By law; none for moulds and tools. */
  dueOn: string | null
  /**
   * Once set, it counts in place of dueOn, which keeps the first limit.
   */
  extendedTo: string | null
  extendReason: string | null
  vehicleNo: string | null
  ewayBillNumber: string | null
  notes: string | null
  /** The job worker's place is one of the shop's own. */
  declaredPlace: boolean
  isCancelled: boolean
  cancelReason: string | null
  lines: readonly Line[]
  entries: readonly Entry[]
}

export const jobWorkChallans = (shop: Shop): Records<Challan> =>
  shop.records<Challan>('jobWorkChallan', 'Job-work challan')

/** What a phone sends where nobody said a unit. */
const NO_UNIT = 'NOS'

export const challanInput = z.object({
  direction: z.enum(['OUT', 'IN']),
  contactId: z.string(),
  goodsKind: z.enum(GOODS_KINDS.map(([kind]) => kind)),
  process: someWords(80),
  sentOn: day,
  vehicleNo: someWords(20),
  ewayBillNumber: ewayBill,
  notes: someWords(240),
  declaredPlace: z.boolean().nullish(),
  lines: z
    .array(
      z.object({
        productId: z.string().nullish(),
        description: text(120).min(2, 'Describe the goods'),
        hsn: someWords(8),
        unit: text(10).default(NO_UNIT),
        quantity: someMillis,
        valuePaise: paise.default(0),
      }),
    )
    .min(1, 'Add the goods')
    .max(200),
})

export const entryInput = z.object({
  lineId: z.string(),
  kind: z.enum(['RETURNED', 'WASTE', 'SOLD']),
  quantity: someMillis,
  returnedOn: day,
})

export const extendInput = z.object({ newDueOn: day, reason: text(240).min(5, 'Type the reason.') })

/** Goods that are not back in time count as sold on the day they went out (CGST Act s.143). */
const YEARS: Readonly<Record<GoodsKind, number | null>> = { INPUTS: 1, CAPITAL: 3, TOOLS: null }

/** The same day of a later year; 29 February has none in most. */
function yearsLater(from: string, years: number): string {
  // A day that the year does not have either rolls over to 1 March or is no valid date, and
  // neither gives 29. So 2024-02-29 plus one year is 2025-02-28, and plus four years it is
  // 2028-02-29.
  const year = Number(from.slice(0, 4)) + years
  const isLeapDay = from.endsWith('-02-29') && new Date(`${year}-02-29`).getUTCDate() !== 29
  return `${year}${isLeapDay ? '-02-28' : from.slice(4)}`
}

const MOVE = { type: 'ADJUSTMENT', reason: 'JOB_WORK' } as const

/**
 * Lines of the same item are added up first. With 5 on hand, lines of 3 and 4 would each pass
 * alone, but together they want 7 and are refused. Items whose rule is not BLOCK may go below what
 * is there.
 */
function checkInStock(shop: Shop, lines: readonly Line[]): void {
  const ruleFor = stockRules(shop)
  for (const [productId, own] of Map.groupBy(lines, (line) => line.productId)) {
    if (productId === null) continue
    const item = products(shop).get(productId)
    const wanted = own.reduce((sum, { millis }) => sum + millis, 0)
    const blocks = ruleFor(item) === 'BLOCK'
    if (blocks && wanted > onHandOf(shop, productId)) {
      refuse(409, 'NO_STOCK', `There is not enough stock of "${item.name}".`, { productId })
    }
  }
}

type SentLine = z.output<typeof challanInput>['lines'][number]

/** What leaves the stock is counted as the item is there: 3 rolls are 150 metres. */
function inItemUnit(shop: Shop, { productId, unit, quantity }: SentLine) {
  const item = products(shop).get(productId ?? '')
  const own = baseUnitOf(item)
  const typed = unit.toUpperCase()
  // NOS is also what stands there when no unit was sent, so it cannot be held against the item: 3
  // NOS of an item counted in metres are taken as 3 metres.
  if (!item.unit || typed === own || typed === NO_UNIT) {
    return { unit: item.unit || unit, millis: quantity }
  }
  // A unit that is neither the item's own nor one of its packs is refused, since nothing tells how
  // much it would be.
  const pack = pickPack(packOptions(item), typed)
  return pack
    ? { unit: item.unit, millis: inBaseUnit(quantity, pack.factor) }
    : refuse(
        422,
        'OTHER_UNIT',
        `"${item.name}" is counted in ${own}. Write how much it is in that unit.`,
      )
}

/**
 * All refusals for dates, units and stock come before the number is given out, so a challan they
 * stop takes none. The stock moves and the stored challan then share one id.
 */
export function sendGoods(shop: Shop, sent: z.output<typeof challanInput>): Saved<Challan> {
  const { direction, contactId, goodsKind } = sent
  contacts(shop).get(contactId)
  const sentOn = openDay(shop, sent.sentOn)
  const lines = sent.lines.map((line): Line => {
    const { quantity: millis, description, hsn, unit, valuePaise } = line
    // What others own is not in the stock.
    const productId = (direction === 'OUT' && line.productId) || null
    // Goods that are no item of the shop keep the unit and amount as typed.
    const goods = productId ? inItemUnit(shop, line) : { unit, millis }
    return { id: randomUUID(), productId, description, hsn, valuePaise, ...goods }
  })
  // Has to come after the units are converted, as the stock is counted in the item's unit.
  checkInStock(shop, lines)
  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'job-work-challan', id, date: sentOn })
  const years = YEARS[goodsKind]
  // Minus, because the goods leave. Lines without an item make no move.
  bookStock(
    shop,
    id,
    lines.flatMap(({ productId, millis }) =>
      productId ? { ...MOVE, productId, millis: -millis, movedOn: sentOn, notes: number } : [],
    ),
  )
  return jobWorkChallans(shop).add(
    {
      number,
      direction,
      contactId,
      goodsKind,
      process: sent.process,
      sentOn,
      dueOn: years === null ? null : yearsLater(sentOn, years),
      extendedTo: null,
      extendReason: null,
      vehicleNo: sent.vehicleNo,
      ewayBillNumber: sent.ewayBillNumber,
      notes: sent.notes,
      declaredPlace: sent.declaredPlace ?? false,
      isCancelled: false,
      cancelReason: null,
      lines,
      entries: [],
    },
    id,
  )
}

const isLive = ({ voidReason }: Entry): boolean => voidReason === null

/** What of a line came back, was lost or was sold by the end of a day. */
export function gone(
  { entries }: Challan,
  lineId: string,
  kind: EntryKind | null = null,
  day: string = '9999',
): number {
  // The default day "9999" sorts after any real date, so without a day all live entries count.
  // Without a kind, returns, waste and sales are added together.
  return entries
    .filter((entry) => isLive(entry) && entry.lineId === lineId && entry.returnedOn <= day)
    .filter((entry) => kind === null || entry.kind === kind)
    .reduce((sum, { millis }) => sum + millis, 0)
}

/**
 * Of 10000 sent, with 6000 returned and 500 wasted, 3500 are left. With a day given, entries dated
 * later are not taken off yet.
 */
export const leftOf = (challan: Challan, line: Line, day?: string): number =>
  line.millis - gone(challan, line.id, null, day)

const stillOut = (challan: Challan): number =>
  challan.isCancelled ? 0 : challan.lines.reduce((sum, line) => sum + leftOf(challan, line), 0)

const statusOf = (challan: Challan): ChallanStatus => {
  // Tested first, because a cancelled challan has nothing out and would otherwise read as closed.
  if (challan.isCancelled) return 'CANCELLED'
  return stillOut(challan) > 0 ? 'OPEN' : 'CLOSED'
}

export function liveChallan(shop: Shop, id: string): Saved<Challan> {
  const challan = jobWorkChallans(shop).get(id)
  return challan.isCancelled
    ? refuse(409, 'CHALLAN_CANCELLED', 'This challan is cancelled.')
    : challan
}

/**
 * Books something that came back, was lost or was sold. Everything is checked before the entry is
 * stored, and the stock is touched last and only for an item of the shop.
 */
export function addEntry(shop: Shop, id: string, sent: z.output<typeof entryInput>): void {
  const challan = liveChallan(shop, id)
  const { lineId, kind, quantity: millis } = sent
  const line = challan.lines.find((one) => one.id === lineId)
  if (!line) return refuse(404, 'NOT_FOUND', 'These goods are not on the challan.')
  const returnedOn = openDay(shop, sent.returnedOn)
  if (returnedOn < challan.sentOn) {
    refuse(422, 'BACK_EARLY', 'The goods cannot be back before they were sent. Check the date.')
  }
  if (kind === 'SOLD' && challan.direction === 'IN') {
    refuse(422, 'NOT_YOURS', 'These goods are not yours to sell.')
  }
  // Measured against all live entries, also those with a later date, so a line cannot go below
  // zero by entering an earlier day afterwards.
  if (millis > leftOf(challan, line)) {
    const isOut = challan.direction === 'OUT'
    refuse(
      409,
      'MORE_THAN_OUT',
      isOut ? 'More than is still with the job worker' : 'More than is still with you',
    )
  }
  // The id is also the one its stock move is booked under, which voidEntry needs to take it back.
  const entry = { id: randomUUID(), lineId, kind, millis, returnedOn, voidReason: null }
  jobWorkChallans(shop).change(id, { entries: [...challan.entries, entry] })
  const { productId } = line
  // Goods without an item never left the stock, so nothing goes back in.
  if (!productId) return
  // Waste makes no stock move: the goods went out of the stock when they were sent and do not
  // return. Only the averages are renewed, from the day of the loss.
  if (kind === 'WASTE') renewFrom(shop, productId, returnedOn)
  else {
    // What was sold there is taken out of the stock by its bill, like any other goods.
    const move = { ...MOVE, productId, millis, movedOn: returnedOn, notes: challan.number }
    // Plus, the opposite of the move that sendGoods booked.
    bookStock(shop, entry.id, [move])
  }
}

/**
 * Takes an entry back: its sale bill, its arrival in the stock and the averages from its day on,
 * and at last the entry itself is marked. Its amount then counts as still out again.
 */
export function voidEntry(shop: Shop, id: string, entryId: string, reason: string): void {
  const { entries, lines } = liveChallan(shop, id)
  const entry = entries.find((one) => one.id === entryId)
  if (!entry) return refuse(404, 'NOT_FOUND', 'Entry not found')
  // Voiding twice does nothing more, and the first reason stays.
  if (!isLive(entry)) return
  // Stands before the first step that undoes anything, so a closed year leaves bill and stock as
  // they are.
  checkYearOpen(shop, entry.returnedOn)
  unbillSale(shop, entryId, reason)
  undoArrival(shop, entryId)
  const productId = lines.find((line) => line.id === entry.lineId)?.productId
  if (productId) renewFrom(shop, productId, entry.returnedOn)
  jobWorkChallans(shop).change(id, {
    entries: entries.map((one) => (one === entry ? { ...one, voidReason: reason } : one)),
  })
}

export function cancelChallan(shop: Shop, id: string, reason: string): void {
  const challan = jobWorkChallans(shop).get(id)
  if (challan.isCancelled) return
  // Voided entries do not stand in the way, so a challan can be cancelled once each of its entries
  // is taken back.
  if (challan.entries.some(isLive)) {
    refuse(
      409,
      'HAS_ENTRIES',
      'Goods of this challan came back already. Cancel those entries first.',
    )
  }
  // The day of sending counts, because the stock moves carry that date.
  checkYearOpen(shop, challan.sentOn)
  // The same id that sendGoods booked under, now with an empty list of moves.
  bookStock(shop, id, [])
  jobWorkChallans(shop).change(id, { isCancelled: true, cancelReason: reason })
}

export function declarePlace(shop: Shop, id: string): void {
  // Called only for its refusal of a cancelled challan.
  liveChallan(shop, id)
  jobWorkChallans(shop).change(id, { declaredPlace: true })
}

export function extendDue(
  shop: Shop,
  id: string,
  { newDueOn, reason }: z.output<typeof extendInput>,
): void {
  const { number, dueOn, extendedTo } = liveChallan(shop, id)
  // A second extension is measured from the first one, not from the limit by law.
  const due = extendedTo ?? dueOn
  if (due === null) return refuse(409, 'NO_LIMIT', 'These goods may stay out for ever.')
  // The same day is refused too.
  if (newDueOn <= due) refuse(422, 'NOT_LATER', 'The new day has to be later than the old one.')
  tellAccountant(shop, DESK_RULES.jobWork, { reason, about: number })
  // A further extension writes over the day and the reason of the one before.
  jobWorkChallans(shop).change(id, { extendedTo: newDueOn, extendReason: reason })
}

const SOON_DAYS = 30

/**
 * Only an open challan with a limit can be late or nearly late. On the last day itself 0 days are
 * left, which is soon but not overdue. Five days later it is overdue, and daysLeft shows 0 instead
 * of a minus.
 */
function dueOf(shop: Shop, challan: Challan) {
  const dueOn = challan.extendedTo ?? challan.dueOn
  const daysLeft = dueOn && daysBetween(indiaDay(shop.db.now()), dueOn)
  const isOpen = statusOf(challan) === 'OPEN' && typeof daysLeft === 'number'
  return {
    dueOn,
    overdue: isOpen && daysLeft < 0,
    dueSoon: isOpen && daysLeft >= 0 && daysLeft <= SOON_DAYS,
    daysLeft: isOpen ? Math.max(0, daysLeft) : null,
  }
}

/**
 * The contact may not be found, so callers have to do without a name or a GSTIN.
 */
export const partyOf = (shop: Shop, { contactId }: Challan) => contacts(shop.whole).find(contactId)

export const sentChallan = (shop: Shop, challan: Saved<Challan>): JwChallan => ({
  id: challan.id,
  number: challan.number,
  workerName: partyOf(shop, challan)?.displayName ?? '',
  direction: challan.direction,
  process: challan.process,
  sentOn: challan.sentOn,
  stillOut: threeDecimals(stillOut(challan)),
  status: statusOf(challan),
  ...dueOf(shop, challan),
})

/** Late ones first: those are what somebody has to do something about. */
export function listChallans(shop: Shop, status: string | undefined): JwChallanList {
  const all = jobWorkChallans(shop)
    .list({ newestFirst: true })
    .map((challan) => sentChallan(shop, challan))
  // Both counts are taken before the status filter, so they stay the same whichever status is
  // asked for. The sort keeps the order of equals: within the late ones, and within the rest, the
  // newest still come first.
  return {
    overdueCount: all.filter(({ overdue }) => overdue).length,
    dueSoonCount: all.filter(({ dueSoon }) => dueSoon).length,
    items: all
      .filter((challan) => !status || challan.status === status)
      .toSorted((a, b) => Number(b.overdue) - Number(a.overdue)),
  }
}

export function challanDetail(shop: Shop, id: string): JwChallanDetail {
  const challan = jobWorkChallans(shop).get(id)
  const party = partyOf(shop, challan)
  const sent = sentChallan(shop, challan)
  // Goods that came in from others are not the shop's, so being late does not make them its sale.
  const isDeemed = challan.direction === 'OUT' && sent.overdue
  const billOf = saleBillsOf(shop, id)
  // The first two digits of a GSTIN are the state code, which helps out where the contact has no
  // state. If neither is known, ewayNeeded below is false.
  const partyState = party?.stateCode ?? party?.gstin?.slice(0, 2)
  return {
    ...sent,
    contactId: challan.contactId,
    goodsKind: challan.goodsKind,
    extendedTo: challan.extendedTo,
    extendReason: challan.extendReason,
    deemedSupply: isDeemed
      ? {
          note: `These goods did not come back in time. The GST law counts them as sold on ${dayDigits(challan.sentOn)}: make a tax invoice for them and pay the tax with interest. Ask your CA.`,
        }
      : null,
    ewayNeeded: Boolean(partyState) && partyState !== businessOf(shop).stateCode,
    ewayBillNumber: challan.ewayBillNumber,
    workerUnregistered: !party?.gstin,
    declaredPlace: challan.declaredPlace,
    vehicleNo: challan.vehicleNo,
    notes: challan.notes,
    cancelReason: challan.cancelReason,
    lines: challan.lines.map((line) => ({
      id: line.id,
      productId: line.productId,
      description: line.description,
      quantity: threeDecimals(line.millis),
      unit: line.unit,
      hsn: line.hsn,
      valuePaise: line.valuePaise,
      returned: threeDecimals(gone(challan, line.id, 'RETURNED')),
      waste: threeDecimals(gone(challan, line.id, 'WASTE')),
      sold: threeDecimals(gone(challan, line.id, 'SOLD')),
      left: threeDecimals(challan.isCancelled ? 0 : leftOf(challan, line)),
    })),
    entries: challan.entries.map(({ millis, voidReason, ...entry }) => ({
      ...entry,
      quantity: threeDecimals(millis),
      voided: voidReason !== null,
      invoiceId: billOf.get(entry.id) ?? null,
    })),
  }
}

/** Goods with a job worker are not on the shelves, and still the shop's. */
countAsInHand((shop) => {
  // The challans are read once here, and the function given back is then asked for one day after
  // another without reading them again.
  const out = jobWorkChallans(shop.whole)
    .list({ where: { direction: 'OUT' } })
    .filter(({ isCancelled }) => !isCancelled)
  return (day) => {
    const away = new Map<string, number>()
    for (const challan of out) {
      if (challan.sentOn > day) continue
      for (const line of challan.lines) {
        // Counted as it stood on that day. If 10 went out on 1 May and 4 came back on 10 May, 10
        // are away on 5 May and 6 on 12 May.
        const left = line.productId ? leftOf(challan, line, day) : 0
        if (line.productId && left > 0) {
          // The same item may be out on several lines or challans, so the amounts add up.
          away.set(line.productId, (away.get(line.productId) ?? 0) + left)
        }
      }
    }
    return away
  }
})

/** So much of what a line is worth. */
export const shareOf = ({ millis, valuePaise }: Line, part: number): number =>
  timesOver(valuePaise, part, millis)
