import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Shop } from '../../frame/shop'
import { timeOf } from '../banking/debt'
import { holdings, record } from '../empties/moves'
import type { FindOwed } from '../expenses/payOwed'
import { toldApart } from '../parties/calledSo'
import { payments } from '../payments/payments'
import { type Back, giveBackHeld } from './heldMoney'

interface Deposit {
  heldPaise: number
  /** How many containers it is for, and one for anything else. */
  count: number
  giveBack: (back: Back & { amountPaise: number }, day: string) => unknown
}

const DEPOSIT =
  /deposit|ड[\u093f\u0940]प[\u0949\u094b\u093e]ज\u093c?[\u093f\u0940]ट|ज\u093c?मानत|अमानत|ડ[\u0abf\u0ac0]પ[\u0ac9\u0acb\u0abe][ઝજ][\u0abf\u0ac0]ટ|અનામત/

/** Whoever gets the deposit has brought the container: it would be asked of them still. */
const forContainers = (shop: Shop, contactId: string): Deposit[] =>
  holdings(shop)
    .filter((one) => one.contactId === contactId && one.depositPaise > 0)
    .map(({ containerName, qty: out, depositPaise: heldPaise }) => {
      const count = Math.max(out, 1)
      return {
        heldPaise,
        count,
        giveBack: ({ amountPaise: depositPaise, ...how }, onDate) => {
          const qty = Math.min(out, Math.max(1, Math.round((depositPaise * out) / heldPaise)))
          const move = {
            contactId,
            containerName,
            kind: 'RETURN',
            qty,
            depositPaise,
            onDate,
          } as const
          return record(shop, move, how)
        },
      }
    })

function forOthers(shop: Shop, contactId: string): Deposit[] {
  const held = payments(shop)
    .list({ where: { contactId, status: 'HELD' } })
    .flatMap(({ heldFor, unappliedAmountPaise: paise }) =>
      heldFor?.kind === 'rental-deposit' || heldFor?.kind === 'member-deposit'
        ? [{ heldFor, paise }]
        : [],
    )
  return [...Map.groupBy(held, ({ heldFor }) => heldFor.sourceId).values()].map((parts) => {
    const heldPaise = sumOf(parts, ({ paise }) => paise)
    const giveBack: Deposit['giveBack'] = (back) => giveBackHeld(shop, parts[0]!.heldFor, back)
    return { heldPaise, count: 1, giveBack }
  })
}

/**
 * A deposit that goes back is no cost, and its desk would give it back again. It stays here for years: only its own sum, or
 * its name, tells that it is meant.
 */
export const paidAsDeposit: FindOwed = ({ shop, spent, called, leftPaise: paise }) => {
  const { category, mode: source, bankAccountId, day, gstRateBps, tdsPaise, vehicleNo } = spent
  if (gstRateBps > 0 || tdsPaise > 0 || vehicleNo || !shop.can('billing.refund')) return null
  const isNamed = DEPOSIT.test(categoryKey(category ?? ''))
  for (const party of called) {
    // All entries of the desk are read for what somebody holds.
    if (!payments(shop).first({ contactId: party.id, status: 'HELD' })) continue
    const deposit = [...forContainers(shop, party.id), ...forOthers(shop, party.id)].find(
      ({ heldPaise, count }) =>
        paise <= heldPaise && (isNamed || (paise * count) % heldPaise === 0),
    )
    if (!deposit) continue
    const name = toldApart(party, called)
    const { heldPaise, giveBack } = deposit
    const back = { source, bankAccountId, reason: 'Given back', createdAt: timeOf(shop, day) }
    return {
      name,
      owedPaise: heldPaise,
      question: `${name} has ${formatPaise(heldPaise)} with you. Does this give it back?`,
      paise,
      pay: (amountPaise) => void giveBack({ ...back, amountPaise }, day),
    }
  }
  return null
}
