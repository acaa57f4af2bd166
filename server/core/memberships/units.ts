/*
 * Keeps a register of units that go into stock, out to a subscriber's enrolment and back again,
 * with any deposit held as money under the unit's id. The amount is not on the unit record: it is
 * read from the held money whenever it is needed, so only that id ties the two together. Issuing
 * needs a unit that is IN_STOCK and returning needs one that is ISSUED; one that came back FAULTY
 * or LOST has to be restocked before it can go out again. Both listings pass through one function
 * that joins units with their deposits, holders and contacts.
 */
import { z } from 'zod'
import {
  type CableUnit,
  type CableUnits,
  UNIT_KINDS,
  UNIT_STATUSES,
} from '#/desks/memberships/rules/cableDesk'
import { DESK_PAY_SOURCES } from '#/desks/memberships/rules/fees'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { giveBackHeld, heldBySource, heldOn, holdMoney, keepHeld } from '../held/heldMoney'
import { contacts } from '../parties/parties'
import type { HeldFor } from '../payments/payments'
import { checkAction, enrolments, todayIn } from './enrolments'

interface Unit extends Pick<CableUnit, 'serial' | 'kind' | 'model' | 'status' | 'depositSource'> {
  /** Who has it. */
  enrolmentId: string | null
  issuedOn: string | null
}

const units = (shop: Shop) => shop.records<Unit>('cableUnit', 'Unit')

/**
 * Issuing, returning and reading all find the deposit by this same pair, so changing it would lose
 * sight of money already held.
 */
const depositOf = (unitId: string): HeldFor => ({ kind: 'member-deposit', sourceId: unitId })

/** What its subscriber has left for it. */
export const depositOn = (shop: Shop, unitId: string): number =>
  heldOn(shop, depositOf(unitId)).heldPaise

/** However it is read from the label. */
const plain = (serial: string): string => serial.toUpperCase().replace(/[\s-]/g, '')

/**
 * A missing model is stored as null, just like one sent as null.
 */
export const unitsInput = z.object({
  kind: z.enum(UNIT_KINDS),
  model: text(60).nullish(),
  serials: z.array(text(60)).min(1).max(500),
})

/** All or none: whoever typed a list would not know which of them are there. */
export function addUnits(
  shop: Shop,
  { kind, model = null, serials }: z.output<typeof unitsInput>,
): { added: number } {
  // Serials are compared in their plain form: "ab-12 3" and "AB123" both become "AB123" and count
  // as one unit.
  const known = new Set(
    units(shop)
      .list()
      .map(({ serial }) => plain(serial)),
  )
  // Maps the plain form to the serial as first typed. A repeat within the list is dropped without
  // a refusal, so "AB-1" and "ab1" together add one unit, stored as "AB-1", and the result says 1.
  const typed = new Map<string, string>()
  for (const serial of serials) {
    if (known.has(plain(serial))) {
      refuse(409, 'SERIAL_THERE', `${serial} is in the register already.`)
    }
    if (!typed.has(plain(serial))) typed.set(plain(serial), serial)
  }
  // Writing starts only once the whole list has been checked, so a known serial at the end still
  // stops the first one from being added.
  for (const serial of typed.values()) {
    const fresh = { serial, kind, model, status: 'IN_STOCK', enrolmentId: null, issuedOn: null }
    units(shop).add(fresh as Unit)
  }
  return { added: typed.size }
}

function sentUnits(shop: Shop, some: readonly Saved<Unit>[]): CableUnit[] {
  // Deposits are fetched once for the whole list and looked up by unit id; a unit with none shows
  // 0.
  const held = heldBySource(shop.whole, 'member-deposit')
  return some.map((one) => {
    const { id, serial, kind, model, status, enrolmentId, issuedOn, depositSource } = one
    const holder = enrolmentId ? enrolments(shop).find(enrolmentId) : null
    const unit = { id, serial, kind, model, status, depositPaise: held.get(id) ?? 0 }
    if (!enrolmentId) return unit
    return {
      ...unit,
      holderName: holder && (contacts(shop.whole).find(holder.contactId)?.displayName ?? null),
      accountNo: holder?.tradeFields?.['accountNo'] ?? null,
      area: holder?.tradeFields?.['area'] ?? null,
      issuedOn,
      ...(depositSource && { depositSource }),
    }
  })
}

export const unitsOf = (shop: Shop, enrolmentId: string): CableUnit[] =>
  sentUnits(
    shop,
    units(shop).list({ where: { enrolmentId: enrolments(shop).get(enrolmentId).id } }),
  )

/** Those that were asked for; the counts are of all of them. */
export function unitList(shop: Shop, { status, search = '' }: Record<string, string | undefined>) {
  const all = units(shop).list()
  // An empty search becomes an empty string, which every serial contains, so only the status
  // filter is left.
  const asked = plain(search)
  const found = all.filter(
    (unit) =>
      (!status || unit.status === status) &&
      (plain(unit.serial).includes(asked) || plain(unit.model ?? '').includes(asked)),
  )
  // All units are prepared, not just those found, because the deposit total below covers the whole
  // register; the found ones are then picked by id.
  const sent = sentUnits(shop, all)
  const ids = new Set(found.map(({ id }) => id))
  return {
    items: sent.filter(({ id }) => ids.has(id)),
    counts: UNIT_STATUSES.map((one) => ({
      status: one,
      count: all.filter((unit) => unit.status === one).length,
    })),
    depositHeldPaise: sent.reduce((sum, { depositPaise = 0 }) => sum + depositPaise, 0),
  } satisfies CableUnits
}

export const issueInput = z.object({
  enrolmentId: text(100),
  depositPaise: paise.optional(),
  source: z.enum(DESK_PAY_SOURCES).default('CASH'),
})

/** Gives it to a subscriber. What is left for it comes back with it, and pays no bill. */
export function issueUnit(
  shop: Shop,
  id: string,
  { enrolmentId, depositPaise: amountPaise = 0, source }: z.output<typeof issueInput>,
): Saved<Unit> {
  const { status, serial } = units(shop).get(id)
  const e = enrolments(shop).get(enrolmentId)
  if (e.status === 'CANCELLED') checkAction(shop, e, 'give')
  if (e.section !== 'subscription') {
    refuse(409, 'NO_SUBSCRIBER', 'Units are given to subscribers only.')
  }
  if (status !== 'IN_STOCK') refuse(409, 'UNIT_OUT', `${serial} is not in stock.`)
  // Money is held only after the checks above, so a refused issue leaves no deposit behind. With
  // no amount, or 0, nothing is held.
  if (amountPaise > 0) {
    const { contactId } = e
    holdMoney(shop, depositOf(id), { contactId, amountPaise, source, reference: serial })
  }
  const issuedOn = todayIn(shop)
  return units(shop).change(id, { status: 'ISSUED', enrolmentId, issuedOn, depositSource: source })
}

export const returnInput = z.object({
  condition: z.enum(['OK', 'FAULTY', 'LOST']),
  refundPaise: paise.optional(),
  source: z.enum(DESK_PAY_SOURCES).optional(),
})

/** What is not given back of the deposit, the shop keeps. The rest goes back as it came, if nothing else is said. */
export function returnUnit(
  shop: Shop,
  id: string,
  { condition, refundPaise, source }: z.output<typeof returnInput>,
): Saved<Unit> {
  const { status, serial: reason } = units(shop).get(id)
  if (status !== 'ISSUED') refuse(409, 'UNIT_IN', `${reason} is with no subscriber.`)
  const deposit = depositOf(id)
  const heldPaise = depositOn(shop, id)
  // Without a refund amount the whole deposit goes back, while an explicit 0 means the shop keeps
  // it all. Of 50000 held with a refund of 30000, 30000 is given back and the other 20000 kept.
  const amountPaise = refundPaise ?? heldPaise
  if (amountPaise > 0) giveBackHeld(shop, deposit, { amountPaise, reason, source })
  if (heldPaise > amountPaise) {
    keepHeld(shop, deposit, { amountPaise: heldPaise - amountPaise, reason })
  }
  // FAULTY and LOST become the status as they are; only OK makes the unit ready to issue. Clearing
  // the enrolment takes it off the subscriber's list.
  return units(shop).change(id, {
    status: condition === 'OK' ? 'IN_STOCK' : condition,
    enrolmentId: null,
    issuedOn: null,
  })
}

/** A faulty unit was mended, or a lost one has turned up. */
export function restockUnit(shop: Shop, id: string): Saved<Unit> {
  const { status, serial } = units(shop).get(id)
  // An issued unit has to come back through returnUnit, which settles its deposit and clears its
  // holder.
  if (status === 'ISSUED') refuse(409, 'UNIT_OUT', `${serial} is not in stock.`)
  return units(shop).change(id, { status: 'IN_STOCK' })
}
