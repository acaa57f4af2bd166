import {
  type EmptiesHolding,
  type EmptiesMoveBody,
  type EmptiesSummary,
  OUT,
  placeOf,
} from '#/desks/empties/rules/move'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import {
  type Back,
  freeHeld,
  giveBackHeld,
  heldBySource,
  heldOn,
  holdMoney,
  keepHeld,
} from '../held/heldMoney'
import { chargesGst } from '../bills/chargesGst'
import { contacts } from '../parties/parties'
import { cancelPayment } from '../payments/correct'
import { undoRelease } from '../payments/giveBack'
import { checkMayLower } from '../payments/receivedMoney'
import { type HeldFor, payments } from '../payments/payments'

interface Move extends Omit<EmptiesMoveBody, 'source' | 'takenOn'> {
  review: string | null
  /** The deposit that was taken with it. */
  paymentId: string | null
  /** What became of a deposit: each part of a payment that was given back or kept. */
  releases: { paymentId: string; refundId: string }[]
  voidedAt: string | null
  voidReason: string | null
}

export const moves = (shop: Shop): Records<Move> => shop.records<Move>('emptiesMove', 'Entry')

const depositOf = (move: Pick<Move, 'contactId' | 'containerName'>): HeldFor => ({
  kind: 'container-deposit',
  sourceId: placeOf(move),
})

const standing = (shop: Shop): Saved<Move>[] => moves(shop).list({ where: { voidedAt: null } })

/** Who holds what. What a customer has given back altogether is not listed, unless some deposit is still held. */
export function holdings(shop: Shop): EmptiesHolding[] {
  const held = heldBySource(shop.whole, 'container-deposit')
  const byPlace = new Map<string, EmptiesHolding>()
  // Whoever sees only their own entries is told what became of those containers in other hands.
  const own = shop.isAll ? null : new Set(standing(shop).map(placeOf))
  for (const move of standing(shop.whole)) {
    const id = placeOf(move)
    if (own && !own.has(id)) continue
    const { contactId, containerName, kind, qty } = move
    const before = byPlace.get(id)
    byPlace.set(id, {
      id,
      contactId,
      contactName: before?.contactName ?? contacts(shop).find(contactId)?.displayName ?? null,
      containerName: before?.containerName ?? containerName,
      qty: (before?.qty ?? 0) + OUT[kind] * qty,
      depositPaise: held.get(id) ?? 0,
    })
  }
  return [...byPlace.values()]
    .filter(({ qty, depositPaise }) => qty > 0 || depositPaise > 0)
    .toSorted((a, b) => (a.contactName ?? '').localeCompare(b.contactName ?? ''))
}

export function summaryOf(shop: Shop): EmptiesSummary {
  const all = holdings(shop)
  const sum = (field: 'qty' | 'depositPaise') => all.reduce((total, one) => total + one[field], 0)
  return {
    customersHolding: new Set(all.filter(({ qty }) => qty > 0).map(({ contactId }) => contactId))
      .size,
    containersHeld: sum('qty'),
    depositHeldPaise: sum('depositPaise'),
  }
}

const heldBy = (shop: Shop, move: Pick<Move, 'contactId' | 'containerName'>): number =>
  holdings(shop).find(({ id }) => id === placeOf(move))?.qty ?? 0

function reviewOf(shop: Shop, sent: EmptiesMoveBody): string | null {
  const { kind, qty, keepAs, depositPaise } = sent
  if (kind !== 'KEEP' || qty === 0) return null
  if (keepAs === 'PENALTY') {
    return 'A penalty for a container that does not come back carries no GST. It is booked as other income.'
  }
  const deposit = depositPaise > 0 ? formatPaise(depositPaise) : null
  if (!chargesGst(shop)) {
    return deposit
      ? `The container is sold: make a bill for it. The deposit of ${deposit} waits as the customer's store credit and pays that bill.`
      : 'The container is sold: make a bill for it.'
  }
  return deposit
    ? `The container is sold, and GST is due on its price: make a bill for it. The deposit of ${deposit} waits as the customer's store credit and pays that bill.`
    : 'The container is sold, and GST is due on its price: make a bill for it.'
}

/** What this entry does to the deposit, and where that can be found again. */
function moveDeposit(
  shop: Shop,
  sent: EmptiesMoveBody,
  how: Partial<Back>,
): Pick<Move, 'paymentId' | 'releases'> {
  const { contactId, kind, keepAs, containerName, qty, depositPaise, source } = sent
  const deposit = depositOf(sent)
  const none = { paymentId: null, releases: [] }
  if (depositPaise === 0) return none
  if (kind === 'GIVE') {
    const money = {
      contactId,
      amountPaise: depositPaise,
      source: source ?? 'CASH',
      // It stands on the receipt.
      reference: `${qty} × ${containerName}`,
      // What a household left years ago is in no drawer of today.
      receivedOn: sent.takenOn,
    } as const
    return { ...none, paymentId: holdMoney(shop, deposit, money).id }
  }
  const before = new Set(heldOn(shop, deposit).entries.map(({ id }) => id))
  const amountPaise = depositPaise
  if (kind === 'RETURN') {
    giveBackHeld(shop, deposit, { source, ...how, amountPaise, reason: containerName })
  } else if (keepAs === 'SALE') freeHeld(shop, deposit, containerName, amountPaise)
  else keepHeld(shop, deposit, { amountPaise, reason: containerName })
  const releases = heldOn(shop, deposit).entries.flatMap(({ id, paymentId }) =>
    before.has(id) ? [] : { paymentId, refundId: id },
  )
  return { ...none, releases }
}

/** @param how a deposit went back that was typed somewhere else */
export function record(shop: Shop, sent: EmptiesMoveBody, how: Partial<Back> = {}): Saved<Move> {
  contacts(shop).get(sent.contactId)
  const { kind, qty, containerName, depositPaise } = sent
  if (kind === 'GIVE' && depositPaise === 0) {
    refuse(422, 'DEPOSIT_NEEDED', 'Type the deposit that was taken.')
  }
  if (kind === 'RETURN' || kind === 'KEEP') {
    const has = heldBy(shop, sent)
    if (qty > has) {
      refuse(409, 'MORE_THAN_OUT', `This customer holds ${has} × ${containerName}, not ${qty}.`, {
        has,
      })
    }
  }
  const { source: _way, takenOn, ...entry } = sent
  if (takenOn && takenOn !== indiaDay(shop.madeAt())) checkMayLower(shop)
  return moves(shop).add({
    ...entry,
    onDate: takenOn ?? entry.onDate,
    ...moveDeposit(shop, sent, how),
    review: reviewOf(shop, sent),
    voidedAt: null,
    voidReason: null,
  })
}

/** The entry was wrong: containers and deposit are where they were before it. */
export function voidMove(shop: Shop, id: string, voidReason: string): Saved<Move> {
  const move = moves(shop).get(id)
  if (move.voidedAt) return move
  // What has gone back since cannot have been given out by mistake, nor can its deposit.
  const deposit = move.paymentId ? payments(shop.whole).find(move.paymentId) : null
  const isBack = (deposit?.refunds.length ?? 0) > 0 || heldBy(shop, move) < move.qty
  if (move.kind === 'GIVE' && isBack) {
    refuse(
      409,
      'CONTAINERS_BACK',
      'Some of these containers came back already: void that entry first.',
    )
  }
  for (const { paymentId, refundId } of move.releases) undoRelease(shop, paymentId, refundId)
  if (move.paymentId) cancelPayment(shop, move.paymentId, voidReason)
  return moves(shop).change(id, { voidedAt: new Date(shop.madeAt()).toISOString(), voidReason })
}
