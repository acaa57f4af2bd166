import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { refuse } from '../../frame/refusal'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isModuleOn } from '../settings/modules'

/** As shops write it when the day's cash goes to the bank. “Cash deposit” alone may be a landlord's. */
const TO_BANK = [
  /^(cash )?(deposit(ed)? (in |into |to )?(the )?bank|bank (cash )?deposit|bank (me |mein |ma )?jama)$/,
  /^((कैश|नकद) )?बैंक (में |मे )?(जमा|डिपॉजिट)$/,
  /^((કેશ|રોકડ|રોકડા) )?(બેંક|બેન્ક) ?(માં )?(જમા|ડિપોઝિટ)$/,
]

export function isForBank(category: string | null): boolean {
  const key = categoryKey(category ?? '')
  return TO_BANK.some((words) => words.test(key))
}

/** It is the shop's still: as a cost it would be missing from the profit, and from the bank. */
export const paidToOwnBank: PaidElsewhere = (shop, { category, mode, gstRateBps }) => {
  if (mode !== 'CASH' || gstRateBps > 0 || !isForBank(category)) return
  if (!shop.can('banking.write') || !isModuleOn(shop, 'banking')) return
  refuse(
    409,
    'PAID_ELSEWHERE',
    'Cash that goes to your own bank is no expense. Record it under Cash & Bank, with Move money. If this was for something else, type what for.',
  )
}
