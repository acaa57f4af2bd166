import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isModuleOn } from '../settings/modules'

/** What comes in and is nobody's profit, and where it is written down. */
const NOT_EARNED: readonly (readonly [words: readonly RegExp[], sentence: string])[] = [
  [
    [
      /^(((personal|bank|gold|business|cash) )?loan( taken| received)?|borrowed( money)?)$/,
      /^(लोन|कर्ज़?)( लिया| मिला)?$/,
      /^(લોન|ઉછીના)( લીધી| લીધા| મળી)?$/,
    ],
    'Money that you borrow is no income. Record it under Loans. If this was for something else, type what for.',
  ],
  [
    [
      /^((cash |money )?(withdrawn )?from (the |my |own )?bank|(bank|cash|atm)( cash)? withdrawal)$/,
      /^(कैश |नकद )?बैंक से( निकाला| निकाले)?$/,
      /^(કેશ |રોકડ )?બેંકમાંથી( ઉપાડ| ઉપાડ્યા)?$/,
    ],
    'Cash from your own bank is no income. Record it under Cash & Bank, with Move money. If this was for something else, type what for.',
  ],
]

export function checkEarned(shop: Shop, category: string | null): void {
  if (!shop.can('banking.write') || !isModuleOn(shop, 'banking')) return
  const key = categoryKey(category ?? '')
  const found = NOT_EARNED.find(([words]) => words.some((one) => one.test(key)))
  if (found) refuse(409, 'PAID_ELSEWHERE', found[1])
}
