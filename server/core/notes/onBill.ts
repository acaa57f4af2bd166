import { sumOf } from '#/billing/sumOf'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills, type Bill } from '../bills/bills'
import { tellNoteFollowers } from '../bills/followers'
import { issuedCredits } from './creditNotes'
import { issuedDebits } from './debitNotes'

const totalOf = (notes: readonly { totalPaise: number }[]): number =>
  sumOf(notes, ({ totalPaise }) => totalPaise)

/**
 * A bill tells what its notes have added and taken away. Once more came back than was still to pay, its
 * balance is below zero: that much is owed to the customer.
 */
export function countNotes(shop: Shop, billId: string): Saved<Bill> {
  const { totalPaise, paidPaise } = bills(shop.whole).get(billId)
  const creditedPaise = totalOf(issuedCredits(shop, billId))
  const debitedPaise = totalOf(issuedDebits(shop, billId))
  const balanceDuePaise = totalPaise + debitedPaise - creditedPaise - paidPaise
  const bill = bills(shop.whole).change(billId, { creditedPaise, debitedPaise, balanceDuePaise })
  tellNoteFollowers(shop.whole, bill)
  return bills(shop.whole).get(billId)
}
