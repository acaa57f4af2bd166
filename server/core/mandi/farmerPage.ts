/*
 * Gathers what the desk shows of one farmer: his dues, account, advances, credits, pattis and the
 * lots still to settle. Payments and pattis are read once and handed on, so that standing, account
 * and lists rest on the same records. The lists are turned round for the page only after the sums
 * that need the first order.
 */
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import type { Shop } from '../../frame/shop'
import { type Contact, contacts } from '../parties/parties'
import { openCredits } from './credits'
import { paidTo, standingOf } from './farmerMoney'
import { khataOf } from './farmers'
import { villageOf } from './names'
import { lotAnswers } from './lotAnswers'
import { advancesOffMilk, pattis } from './pattiRecords'
import { pattiRows } from './pattis'
import { lotsToSettle } from './settling'

/**
 * Payout fields are read from the contact by key and may hold anything: what is not text, or is
 * empty, becomes null.
 */
const textOf = (value: unknown): string | null =>
  typeof value === 'string' && value ? value : null

const payoutOf = (farmer: Contact): NonNullable<MandiFarmer['payout']> => ({
  upiId: textOf(farmer['payoutUpiId']),
  bankName: textOf(farmer['payoutBankName']),
  ifsc: textOf(farmer['payoutIfsc']),
  accountName: textOf(farmer['payoutAccountName']),
  accountLast4: textOf(farmer['payoutAccountLast4']),
})

/** All that is between the shop and one farmer. */
export function farmerPage(shop: Shop, id: string, mayEnter: boolean): MandiFarmer {
  const farmer = contacts(shop).get(id)
  const paid = paidTo(shop, id)
  const own = pattis(shop).list({ where: { contactId: id } })
  // toReversed makes a copy, so own keeps its order for khataOf below.
  const rows = own.toReversed().map(pattiRows(shop))
  const { earlier, advances, owesPaise } = standingOf(shop, id, paid)
  const entries = khataOf(farmer, own, paid, advancesOffMilk(shop, id))
  // If he owed 2000 from before and has 5000 of advances left, toRecoverPaise is 7000; open
  // credits are told apart from it. Advances paid back are entries below zero: they lower the sum
  // given but are not listed.
  return {
    id,
    name: farmer.displayName,
    village: villageOf(farmer),
    phone: farmer.phone || null,
    payout: payoutOf(farmer),
    duePaise: rows.reduce((sum, { duePaise }) => sum + duePaise, 0),
    earlier,
    // The latest movement is what he comes to ask about.
    khata: {
      balancePaise: entries.at(-1)?.balancePaise ?? 0,
      entries: entries.toReversed(),
    },
    advanceGivenPaise: advances.givenPaise,
    advanceRecoveredPaise: advances.recoveredPaise,
    advanceLeftPaise: advances.leftPaise,
    toRecoverPaise: owesPaise + advances.leftPaise,
    creditToRecover: {
      paise: openCredits(shop, id).reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    },
    lotsToSettle: lotAnswers(shop, lotsToSettle(shop, id), mayEnter),
    pattis: rows,
    advances: paid
      .filter(
        ({ farmerPays, voidedAt, totalPaise }) =>
          farmerPays === 'ADVANCE' && voidedAt === null && totalPaise > 0,
      )
      .toReversed()
      .map(({ id: advanceId, totalPaise, day: givenOn, reference = '', notes = null }) => ({
        id: advanceId,
        amountPaise: totalPaise,
        givenOn,
        reference,
        notes,
      })),
  }
}
