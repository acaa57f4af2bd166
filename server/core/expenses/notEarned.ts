import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openTrips } from '../fleet/trips'
import { isModuleOn } from '../settings/modules'
import type { Expense } from './entries'

type Words = readonly RegExp[]

const LOAN: Words = [
  /^(((personal|bank|gold|business|cash) )?loan( taken| received)?|borrowed( money)?)$/,
  /^(लोन|कर्ज़?)( लिया| मिला)?$/,
  /^(લોન|ઉછીના)( લીધી| લીધા| મળી)?$/,
]

const FROM_BANK: Words = [
  /^((cash |money )?(withdrawn )?from (the |my |own )?bank|(bank|cash|atm)( cash)? withdrawal)$/,
  /^(कैश |नकद )?बैंक से( निकाला| निकाले)?$/,
  /^(કેશ |રોકડ )?બેંકમાંથી( ઉપાડ| ઉપાડ્યા)?$/,
]

/** As shops write it when the day's cash goes to the bank. “Cash deposit” alone may be a landlord's. */
const TO_BANK: Words = [
  /^(cash )?(deposit(ed)? (in |into |to )?(the )?bank|bank (cash )?deposit|bank (me |mein |ma )?jama)$/,
  /^((कैश|नकद) )?बैंक (में |मे )?(जमा|डिपॉजिट)$/,
  /^((કેશ|રોકડ|રોકડા) )?(બેંક|બેન્ક) ?(માં )?(જમા|ડિપોઝિટ)$/,
]

const DRIVER_ADVANCE: Words = [
  /^(driver( s)? advance|advance (to|for|of) (the )?driver)$/,
  /^ड्राइवर (का |को )?एडवांस$/,
  /^ડ્રા[ઇઈ]વર ?(નો |નું |ને )?એડવાન્સ$/,
]

const NO_INCOME: readonly (readonly [words: Words, sentence: string])[] = [
  [
    LOAN,
    'Money that you borrow is no income. Record it under Loans. If this was for something else, type what for.',
  ],
  [
    FROM_BANK,
    'Cash from your own bank is no income. Record it under Cash & Bank, with Move money. If this was for something else, type what for.',
  ],
]

const says = (category: string | null, words: Words): boolean => {
  const key = categoryKey(category ?? '')
  return words.some((one) => one.test(key))
}

const keepsBank = (shop: Shop): boolean => shop.can('banking.write') && isModuleOn(shop, 'banking')

/** What comes in and is nobody's profit is written down elsewhere. */
export function checkEarned(shop: Shop, category: string | null): void {
  const found = keepsBank(shop) && NO_INCOME.find(([words]) => says(category, words))
  if (found) refuse(409, 'PAID_ELSEWHERE', found[1])
}

/** The same for what goes out, where no name tells that somebody is owed it. */
export function checkIsCost(shop: Shop, { category, partyName, gstRateBps }: Expense): void {
  if (gstRateBps > 0) return
  if (keepsBank(shop) && says(category, [...FROM_BANK, ...TO_BANK])) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'Cash between your bank and your drawer is no expense. Record it under Cash & Bank, with Move money. If this was for something else, type what for.',
    )
  }
  if (partyName || !says(category, DRIVER_ADVANCE)) return
  if (openTrips(shop).some(({ driver, settlement }) => driver && !settlement)) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'Give a driver his advance on his trip, and type here what he spends of it, like diesel. If this was for something else, type what for.',
    )
  }
}
