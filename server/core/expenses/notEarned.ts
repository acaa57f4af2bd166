/*
 * Refuses entries whose category says that the money is no income or no cost, and tells where to
 * record it instead. The category is brought into one form by categoryKey and tested against lists
 * of patterns in English, Hindi and Gujarati. Income passes checkNoDeposit and checkEarned, an
 * expense checkIsCost. Their callers run them only where the category has changed, so an old entry
 * can still be corrected in other fields.
 */
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { businessOf } from '../business/business'
import { openTrips } from '../fleet/trips'
import { heldBySource } from '../held/heldMoney'
import { isModuleOn } from '../settings/modules'
import type { Expense } from './entries'

type Words = readonly RegExp[]

/**
 * Anchored at both ends, as the other lists are: “loan taken” is caught, while “loan interest”
 * passes as an ordinary category.
 */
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

/** What a household leaves for its cylinder or can, and what it gets back with that. */
const CONTAINER = [
  '((security|cylinder|gas|can|crate|new|connection) )*deposit',
  '((सिक्योरिटी|सुरक्षा|सिलेंडर|सिलिंडर|सिलेण्डर|गैस|कैन|क्रेट|नया|नए|कनेक्शन) )*((का|की) )?(ड[िी]प[ॉोा]ज़?[िी]ट|सुरक्षा जमा)( राशि)?',
  '((સિક્યોરિટી|સિલિન્ડર|ગેસ|કેન|ક્રેટ|નવ[ુાી]ં?|કનેક્શન)(ની)? )*ડ[િી]પ[ૉોા][ઝજ][િી]ટ',
]
/**
 * The ending brings its own leading space, and alternatives in it need brackets around them, or
 * the anchors would hold for only some of them.
 */
const endingWith = (ends: string): Words =>
  CONTAINER.map((deposit) => new RegExp(`^${deposit}${ends}$`))
/**
 * The ending is optional here, so “gas deposit” alone counts as taken.
 */
const DEPOSIT_TAKEN = [
  ...endingWith('( (taken|received|लिया|मिला|લીધી|મળી))?'),
  // What a household pays for it is the deposit of its cylinder.
  /^(new (gas )?connection|(नया|नए) (गैस )?कनेक्शन|નવું (ગેસ )?કનેક્શન)$/,
]
/**
 * Here the ending is required: “cylinder deposit refund” matches, “cylinder deposit” doesn't.
 */
const DEPOSIT_BACK = endingWith(
  ' (refund(ed)?|back|returned|given back|(वापस|वापिस|लौटाया)( किया| दिया| की| दी)?|(પાછી|પરત)( આપી| કરી)?)',
)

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

/**
 * No pattern has the g flag, so test keeps no position from one call to the next and the shared
 * lists can be used again.
 */
const says = (category: string | null, words: Words): boolean => {
  const key = categoryKey(category ?? '')
  return words.some((one) => one.test(key))
}

/**
 * The refusals that depend on this send people to the banking pages, so they need both the right
 * to write there and the module switched on.
 */
const keepsBank = (shop: Shop): boolean => shop.can('banking.write') && isModuleOn(shop, 'banking')

/** Whose it is may owe something as well, and this pays none of it. */
export function checkNoDeposit(shop: Shop, category: string | null): void {
  if (businessOf(shop).tradeSections.includes('empties') && says(category, DEPOSIT_TAKEN)) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'A deposit is no income: it goes back one day. Record it under Cylinders, cans and crates. If this was for something else, type what for.',
    )
  }
}

/** What comes in and is nobody's profit is written down elsewhere. */
export function checkEarned(shop: Shop, category: string | null): void {
  // False where the shop keeps no bank here, which skips the refusal; otherwise the first pair
  // that matches gives its sentence.
  const found = keepsBank(shop) && NO_INCOME.find(([words]) => says(category, words))
  if (found) refuse(409, 'PAID_ELSEWHERE', found[1])
}

/**
 * One sum above zero is enough, whoever it belongs to.
 */
const holdsDeposits = (shop: Shop): boolean =>
  heldBySource(shop.whole, 'container-deposit')
    .values()
    .some((paise) => paise > 0)

/** The same for what goes out, where no name tells that somebody is owed it. */
export function checkIsCost(shop: Shop, { category, partyName, gstRateBps }: Expense): void {
  // A cost with GST on it passes unchecked, whatever its category says.
  if (gstRateBps > 0) return
  // Both directions count, since either may be typed as an expense: “bank deposit” as well as “atm
  // withdrawal”.
  if (keepsBank(shop) && says(category, [...FROM_BANK, ...TO_BANK])) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'Cash between your bank and your drawer is no expense. Record it under Cash & Bank, with Move money. If this was for something else, type what for.',
    )
  }
  // The checks below are only for entries without a name, so typing who got the money is a way
  // past them.
  if (partyName) return
  if (says(category, DEPOSIT_BACK) && holdsDeposits(shop)) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'A deposit that goes back is no expense. Type who got it, or record it under Cylinders, cans and crates. If this was for something else, type what for.',
    )
  }
  if (!says(category, DRIVER_ADVANCE)) return
  // Without an open trip that has a driver and no settlement, there is nowhere else to put the
  // advance, and it stays an expense.
  if (openTrips(shop).some(({ driver, settlement }) => driver && !settlement)) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      'Give a driver his advance on his trip, and type here what he spends of it, like diesel. If this was for something else, type what for.',
    )
  }
}
