/*
 * Sells packages of sessions and keeps wallets and gift vouchers, all as one type of record told
 * apart by `kind`. A package is used up by ticks and paid through its own bill. The record of a
 * wallet or voucher has no balance: its money is held elsewhere under the id of the pass. So
 * whether a pass is open is worked out at each read, from its status, its last day and what is
 * left. Use by hand must pass that check first, while a visit picks its session by rules of its
 * own.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { timesOver } from '#/billing/rounding'
import { qtyToMillis } from '#/billing/units'
import type { MoneyBack } from '#/desks/kit/rules/moneyBack'
import type { AdvanceSource } from '#/billing/advanceSources'
import type { PassKind, PassUse, SalonPass } from '#/desks/salon/rules/salon'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { businessOf } from '../business/business'
import { DeskBills } from '../deskBills/DeskBills'
import { giveBackHeld, heldOn, holdMoney, payWithHeld } from '../held/heldMoney'
import { services } from '../items/items'
import { keepForBills } from '../orders/moneyForBills'
import { contacts } from '../parties/parties'
import type { HeldFor } from '../payments/payments'
import { beforeGst, fieldOf } from '../reports/trade/billFacts'

/**
 * One session used. Undoing it sets `voided` and keeps the tick, so it still shows among the uses
 * but no longer counts.
 */
interface Tick {
  id: string
  usedOn: string
  note: string | null
  voided: boolean
  /** A visit took it, and is not billed for that service. */
  ofVisit?: true
}

/**
 * Sessions, price and ticks matter for a package alone; a wallet or a voucher keeps the zeros and
 * the empty list of NEW. Only a voucher gets a code.
 */
interface Pass {
  kind: PassKind
  name: string
  code: string | null
  contactId: string | null
  holderName: string | null
  serviceItemId: string | null
  sessionsTotal: number
  pricePaise: number
  validTill: string | null
  status: SalonPass['status']
  cancelReason: string | null
  /** Of a package: its sale. */
  invoiceId: string | null
  ticks: Tick[]
}

const passes = (shop: Shop): Records<Pass> => shop.records<Pass>('salonPass', 'Pass')

/**
 * Ties a package to its bill: how the bill is written, and what becomes of the package when that
 * bill is cancelled or made again.
 */
const packageBills = new DeskBills<Pass>({
  origin: 'SALON_PACKAGE',
  records: passes,
  nameOf: ({ name }) => name,
  placeOf: (shop) => businessOf(shop).stateCode,
  write(_shop, [{ contactId, serviceItemId, pricePaise, name, sessionsTotal }]) {
    // Who gives some of them back types how many. What does not come to the price by the piece stays one.
    const count = pricePaise % sessionsTotal === 0 ? sessionsTotal : 1
    // 600000 paise for 6 sessions are billed as 6 pieces of 100000. 100000 paise for 3 do not
    // divide evenly, so they are billed as 1 piece of 100000. Either way quantity times unit price
    // is exactly the price.
    return {
      contactId,
      lines: [
        {
          serviceItemId: serviceItemId ?? '',
          quantity: String(count),
          unitPricePaise: pricePaise / count,
          description: `${name}, ${sessionsTotal} sessions`,
        },
      ],
    }
  },
  // Nobody has paid for its sessions any more. What was free is as free without a bill.
  cancelled: (shop, _bill, freed) => {
    for (const { id, pricePaise } of freed) {
      if (pricePaise > 0) passes(shop).change(id, { status: 'CANCELLED' })
    }
  },
  remade: (shop, _bill, again) => {
    // A reason is written only when the package itself was cancelled, in cancelPass. Such a one
    // stays cancelled; one that fell together with its bill is active again.
    for (const { id, cancelReason } of again) {
      if (cancelReason === null) passes(shop).change(id, { status: 'ACTIVE' })
    }
  },
})

/**
 * Where the money of a pass is held. Taking in, paying, giving back and reading the balance must
 * all use this same key, or they would not meet.
 */
const moneyOf = ({ id, kind }: Pick<Saved<Pass>, 'id' | 'kind'>): HeldFor => ({
  kind: kind === 'VOUCHER' ? 'gift-voucher' : 'service-wallet',
  sourceId: id,
})

/**
 * Each new pass lays its own fields over these. The empty `ticks` array is shared between them, so
 * nothing may push to it: changes build a new array.
 */
const NEW: Omit<Pass, 'kind' | 'name'> = {
  code: null,
  contactId: null,
  holderName: null,
  serviceItemId: null,
  sessionsTotal: 0,
  pricePaise: 0,
  validTill: null,
  status: 'ACTIVE',
  cancelReason: null,
  invoiceId: null,
  ticks: [],
}

interface Sold {
  contactId: string
  name: string
  serviceItemId: string
  sessions: number
  pricePaise: number
  validDays?: number | undefined
}

/**
 * With 30 valid days, a package sold on 1 June can be used up to and including 1 July. The pass is
 * saved before its bill, which is made from the pass's id.
 */
export function sellPackage(shop: Shop, { sessions, validDays, ...sold }: Sold) {
  contacts(shop).get(sold.contactId)
  services(shop).get(sold.serviceItemId)
  const today = indiaDay(shop.madeAt())
  const { id } = passes(shop).add({
    ...NEW,
    ...sold,
    kind: 'PACKAGE',
    sessionsTotal: sessions,
    validTill: validDays === undefined ? null : addDays(today, validDays),
  })
  // One that was half used before the shop came here is paid for: there is nothing to bill.
  return { id, invoiceId: sold.pricePaise > 0 ? packageBills.make(shop, [id]).id : null }
}

/**
 * An issued bill is enough, whether or not the client has settled it. A draft or a cancelled bill
 * is not, and a package without a price needs none.
 */
const isPaidFor = (shop: Shop, pass: Saved<Pass>): boolean =>
  pass.pricePaise === 0 || packageBills.billOf(shop, pass)?.status === 'ISSUED'

interface MoneyIn {
  contactId?: string | undefined
  holderName?: string | undefined
  amountPaise: number
  source: AdvanceSource
  validTill?: string | undefined
}

/** Nobody mixes up a letter and a digit when it is read out. */
const LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789'
const CODE_LENGTH = 10

/**
 * Ten places with 31 signs each give about 8 × 10^14 codes. One that is already in use anywhere in
 * the business is drawn again.
 */
function newCode(shop: Shop): string {
  const code = Array.from({ length: CODE_LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join(
    '',
  )
  return passes(shop.whole).first({ code }) ? newCode(shop) : code
}

/**
 * A wallet needs a contact; for a voucher the name of its holder will do.
 */
export function takeMoney(shop: Shop, kind: 'WALLET' | 'VOUCHER', sent: MoneyIn): SalonPass {
  const { contactId = null, holderName = null, amountPaise, source, validTill = null } = sent
  const holder = contactId ? contacts(shop).get(contactId) : null
  if (!holder && (kind === 'WALLET' || !holderName)) {
    refuse(422, 'NO_HOLDER', 'Say whose it is.')
  }
  const code = kind === 'VOUCHER' ? newCode(shop) : null
  // One purse for each client, unless a part of the money has a last day of its own.
  const purse = kind === 'WALLET' && passes(shop.whole).first({ kind, contactId, validTill })
  // A top-up lands on the purse that was found: 500 rupees and then another 500 make one wallet
  // with 1000. A voucher is new each time, as `purse` is false for it.
  const pass =
    purse || passes(shop).add({ ...NEW, kind, name: '', code, contactId, holderName, validTill })
  // Comes after the pass is saved, because the money is held under its id. The amount is not
  // written on the pass; sentPass reads it back from the held money.
  holdMoney(shop, moneyOf(pass), {
    contactId,
    payerName: holderName,
    amountPaise,
    source,
    reference: code ?? 'Wallet',
  })
  return sentPass(shop, pass)
}

/** How many sessions the credit notes of its bill have paid back. */
function sessionsBack(shop: Shop, pass: Saved<Pass>): number {
  // The share of the billed quantity that was taken back is applied to the sessions. Of 10
  // sessions billed as 10 pieces, 2 pieces back are 2 sessions; billed as one piece, half of it
  // back is 5. Without a bill, or with nothing taken back, it is 0.
  const { millis } = packageBills.takenBack(shop, pass)
  const billed = qtyToMillis(packageBills.billOf(shop, pass)?.lines[0]?.quantity ?? '')
  return millis && billed ? timesOver(pass.sessionsTotal, millis, billed) : 0
}

/**
 * Of 10 sessions with 3 used and 2 paid back, 5 are left. With 9 used and 2 paid back the sum
 * would be -1, which counts as none.
 */
function sessionsLeft(shop: Shop, pass: Saved<Pass>): number {
  const used = pass.ticks.filter(({ voided }) => !voided).length
  return Math.max(0, pass.sessionsTotal - used - sessionsBack(shop, pass))
}

/**
 * The uses of a package are its ticks, voided ones too. Those of a wallet or voucher are read from
 * the entries of its held money.
 */
function usesOf(shop: Shop, pass: Saved<Pass>): PassUse[] {
  if (pass.kind === 'PACKAGE') {
    return pass.ticks.map((tick) => ({ ...tick, amountPaise: 0, invoiceNumber: null }))
  }
  // A bill takes what is left of several top-ups.
  const uses = new Map<string, PassUse>()
  for (const entry of heldOn(shop, moneyOf(pass)).entries) {
    if (entry.kind === 'TAKEN') continue
    // Entries for the same bill add up to one use: 300 from one top-up and 200 from another show
    // as 500. An entry without a bill stands alone under its own id.
    const id = entry.invoiceId ?? entry.id
    uses.set(id, {
      id,
      usedOn: indiaDay(entry.at),
      amountPaise: entry.amountPaise + (uses.get(id)?.amountPaise ?? 0),
      invoiceNumber: entry.invoiceNumber,
      note: entry.reason,
      voided: false,
    })
  }
  return [...uses.values()]
}

/**
 * The last day itself still counts; the pass has ended from the day after. Without a last day it
 * does not end.
 */
const isEnded = (shop: Shop, validTill: string | null): boolean =>
  validTill !== null && validTill < indiaDay(shop.db.now())

/**
 * `left` is null for a wallet or voucher, so `left ?? balancePaise` asks for sessions with a
 * package and for money with the others; a package with 0 left stays closed, as 0 is not null.
 * `open` says nothing about payment: a package whose bill is still a draft can be open, with
 * `isPaidFor` false.
 */
function sentPass(shop: Shop, pass: Saved<Pass>): SalonPass {
  const { id, kind, contactId, serviceItemId, invoiceId, validTill, status } = pass
  const isPackage = kind === 'PACKAGE'
  const ended = isEnded(shop, validTill)
  const balancePaise = isPackage ? 0 : heldOn(shop, moneyOf(pass)).heldPaise
  const left = isPackage ? sessionsLeft(shop, pass) : null
  return {
    id,
    kind,
    name: pass.name,
    code: pass.code,
    holderName: contactId ? (contacts(shop).find(contactId)?.displayName ?? null) : pass.holderName,
    contactId,
    serviceItemId,
    isPaidFor: !isPackage || isPaidFor(shop, pass),
    serviceName: serviceItemId ? services(shop.whole).get(serviceItemId).name : null,
    sessionsTotal: pass.sessionsTotal,
    sessionsLeft: left,
    balancePaise,
    validTill,
    ended,
    invoiceNumber: (invoiceId && bills(shop.whole).find(invoiceId)?.invoiceNumber) || null,
    status,
    cancelReason: pass.cancelReason,
    open: status === 'ACTIVE' && !ended && (left ?? balancePaise) > 0,
    uses: usesOf(shop, pass),
  }
}

export const passesOf = (shop: Shop, contactId: string): SalonPass[] =>
  passes(shop.whole)
    .list({ where: { contactId }, newestFirst: true })
    .map((pass) => sentPass(shop, pass))

interface Filter {
  kind?: string | undefined
  status?: string | undefined
  code?: string | undefined
}

/**
 * Part of a code is enough, in capitals or not, and passes without a code drop out once one is
 * asked for. Of the statuses only "open" filters, and it comes last because it is known only after
 * sentPass has worked it out.
 */
export const listed = (shop: Shop, { kind, status, code = '' }: Filter): SalonPass[] =>
  passes(shop)
    .list({ newestFirst: true })
    .filter((pass) => !kind || pass.kind === kind)
    .filter((pass) => pass.code?.includes(code.toUpperCase()) ?? code === '')
    .map((pass) => sentPass(shop, pass))
    .filter(({ open }) => open || status !== 'open')

/**
 * Gives the stored record and not the one that is sent out, as callers go on to work with its
 * ticks or its held money.
 */
function openPass(shop: Shop, id: string): Saved<Pass> {
  const pass = passes(shop).get(id)
  const { open, ended } = sentPass(shop, pass)
  if (!open) {
    refuse(
      409,
      'PASS_CLOSED',
      ended ? 'Its last day is over.' : 'There is nothing left on it to use.',
    )
  }
  return pass
}

export function tickOff(
  shop: Shop,
  id: string,
  { note = null, confirmDuplicate = false }: { note?: string | null; confirmDuplicate?: boolean },
): SalonPass {
  const pass = openPass(shop, id)
  if (pass.kind !== 'PACKAGE') refuse(422, 'NO_SESSIONS', 'Choose the bill that it pays.')
  // Needed besides openPass, which lets a package through whose bill is not issued.
  if (!isPaidFor(shop, pass)) {
    refuse(409, 'BILL_NOT_ISSUED', 'The bill of this package is not issued yet. Issue it first.')
  }
  const usedOn = indiaDay(shop.madeAt())
  // Keeps a second tap from using up another session. A voided tick does not stand in the way, and
  // two sessions on one day go through once confirmed.
  if (!confirmDuplicate && pass.ticks.some((tick) => tick.usedOn === usedOn && !tick.voided)) {
    refuse(409, 'SESSION_ALREADY_TODAY', 'A session of this package was ticked off today already.')
  }
  const ticks = [...pass.ticks, { id: randomUUID(), usedOn, note, voided: false }]
  return sentPass(shop, passes(shop).change(id, { ticks }))
}

/**
 * What takeSession hands back for a visit, and what paidBy needs to find that same tick again
 * later.
 */
export interface Session {
  passId: string
  tickId: string
  /** Its part of the package's price, before GST; none where somebody has earned on the sale already. */
  pricePaise?: number
}

/**
 * The amount of the package's line goes to its sessions in equal parts: 900000 paise over 6
 * sessions are 150000 each.
 */
function partOfPrice(shop: Shop, pass: Saved<Pass>): Pick<Session, 'pricePaise'> {
  // Shampoo may stand below it.
  const line = packageBills.billOf(shop, pass)?.lines[0]
  if (!line || fieldOf(line, 'doneBy')) return {}
  return { pricePaise: timesOver(beforeGst(line), 1, pass.sessionsTotal) }
}

interface Visited {
  contactId: string
  serviceItemId: string
  day: string
}

/** Takes a session for a service that the client has paid for before; null where there is none. */
export function takeSession(
  { whole }: Shop,
  { contactId, serviceItemId, day: usedOn }: Visited,
): Session | null {
  // Paid packages for this very service that are good on the day of the visit, not on today's, so
  // a visit written down late still finds its own. The one that ends first comes first, to be used
  // before it runs out; "9" stands for no last day and sorts behind the years of this millennium.
  const mine = passes(whole)
    .list({ where: { contactId } })
    .filter((pass) => pass.kind === 'PACKAGE' && pass.serviceItemId === serviceItemId)
    .filter(({ status, validTill }) => status === 'ACTIVE' && (validTill ?? usedOn) >= usedOn)
    .filter((pass) => isPaidFor(whole, pass))
    .toSorted((a, b) => (a.validTill ?? '9').localeCompare(b.validTill ?? '9'))
  // A tick made by hand on the day of the visit that no other visit has claimed. It is looked for
  // before any free session, even on a package with nothing left, since its session is already
  // counted.
  const ticked = (pass: Saved<Pass>) =>
    pass.ticks.find((tick) => tick.usedOn === usedOn && !tick.voided && !tick.ofVisit)
  // Somebody has ticked it off by hand before the visit was written down.
  const pass = mine.find(ticked) ?? mine.find((one) => sessionsLeft(whole, one) > 0)
  if (!pass) return null
  const { id: tickId, ...tick } = ticked(pass) ?? {
    id: randomUUID(),
    usedOn,
    note: null,
    voided: false,
  }
  // The claimed tick is replaced under its old id, not added to, so the session counts once.
  // `ofVisit` then stops a second visit on that day from claiming it too.
  const others = pass.ticks.filter(({ id }) => id !== tickId)
  passes(whole).change(pass.id, { ticks: [...others, { id: tickId, ...tick, ofVisit: true }] })
  return { passId: pass.id, tickId, ...partOfPrice(whole, pass) }
}

/** The package that has paid for a service of a visit, unless that session or the package's money was taken back. */
export function paidBy({ whole }: Shop, session: Session | null | undefined): string | null {
  // Read from the stored pass at each call, so a voided tick or a cancelled bill shows here
  // without any change to the visit.
  const pass = session && passes(whole).find(session.passId)
  const isTicked = pass?.ticks.some(({ id, voided }) => id === session?.tickId && !voided)
  return pass && isTicked && isPaidFor(whole, pass) ? pass.name : null
}

keepForBills({
  kind: 'service-wallet',
  // Offers the client's wallets that have not ended as money for a bill. Vouchers are left out
  // here and pay through payBill.
  sourcesOf: (shop, { contactId }) =>
    passes(shop)
      .list({ where: { contactId } })
      .filter(({ kind, validTill }) => kind === 'WALLET' && !isEnded(shop, validTill))
      .map(({ id }) => ({ sourceId: id, sourceNumber: null })),
})

export function payBill(shop: Shop, id: string, invoiceId: string): SalonPass {
  const pass = openPass(shop, id)
  if (pass.kind === 'PACKAGE') refuse(422, 'NO_MONEY', 'A package has sessions, not money.')
  // A voucher has no such check: it can pay a bill of somebody other than its holder.
  if (pass.kind === 'WALLET' && bills(shop).get(invoiceId).contactId !== pass.contactId) {
    refuse(409, 'OTHER_CLIENT', 'A wallet pays the bills of its own client.')
  }
  if (payWithHeld(shop, moneyOf(pass), invoiceId) === 0) {
    refuse(409, 'NOTHING_DUE', 'Nothing is due on this bill.')
  }
  // Paying changes the held money and not the record, so the pass read above still serves, and
  // sentPass finds the new balance.
  return sentPass(shop, pass)
}

/**
 * The session is free again, because sessionsLeft skips voided ticks, and paidBy no longer names
 * the package for a visit that had claimed it.
 */
export function undoTick(shop: Shop, id: string, useId: string): SalonPass {
  const pass = passes(shop).get(id)
  const ticks = pass.ticks.map((tick) => (tick.id === useId ? { ...tick, voided: true } : tick))
  return sentPass(shop, passes(shop).change(id, { ticks }))
}

/** A client moves away, or the last day of the money is over: nobody may keep it unseen. */
export function giveBack(shop: Shop, id: string, back: MoneyBack): SalonPass {
  // Not read through openPass, which would refuse a pass whose last day is over.
  const pass = passes(shop).get(id)
  if (pass.kind === 'PACKAGE') refuse(422, 'NO_MONEY', 'A package has sessions, not money.')
  giveBackHeld(shop, moneyOf(pass), { ...back, reason: 'Given back' })
  return sentPass(shop, pass)
}

/** What was paid for it goes back with a credit note of its bill; a draft of it goes with it. */
export function cancelPass(shop: Shop, id: string, cancelReason: string): SalonPass {
  const pass = passes(shop).get(id)
  if (pass.kind !== 'PACKAGE') {
    refuse(422, 'HOLDS_MONEY', 'Only a package can be cancelled: this holds a client’s money.')
  }
  // Only a draft is taken off here. An issued bill stays as it is.
  if (packageBills.billOf(shop, pass)?.status === 'DRAFT') {
    packageBills.takeOff(shop, pass, cancelReason)
  }
  // The reason saved here is what keeps the package cancelled if its bill is made again later.
  return sentPass(shop, passes(shop).change(id, { status: 'CANCELLED', cancelReason }))
}
