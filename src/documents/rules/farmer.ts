/*
 * Checks what was typed of a farmer and turns it into the body that is sent for a supplier. The
 * check and the body read the same texts on their own, so a form has to ask for the problems
 * first: the body drops an unreadable amount without a word.
 */
import { indiaDay } from '#/billing/indiaDay'
import { isAccountNumber, isIfsc, isUpiId } from '#/billing/payoutAccount'
import { present, typed } from '#/billing/present'
import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'

/** What is typed of a farmer. */
export interface FarmerTexts {
  name: string
  village: string
  phone: string
  /** What the shop owes him from before, in rupees. */
  balance: string
  upi: string
  bank: string
  ifsc: string
  holder: string
  account: string
}

export interface FarmerBody {
  displayName: string
  type: 'VENDOR'
  phone?: string | undefined
  billingAddress?: { city: string } | undefined
  openingBalancePaise?: number | undefined
  openingBalanceDate?: string | undefined
  payoutUpiId?: string | undefined
  payoutBankName?: string | undefined
  payoutIfsc?: string | undefined
  payoutAccountName?: string | undefined
}

/** What is wrong with each text; an empty one never is. */
export function farmerProblems(
  texts: FarmerTexts,
): Partial<Record<'balance' | 'upi' | 'ifsc' | 'account', string>> {
  const { balance, upi, ifsc, account } = texts
  // Blank text gives undefined, and present leaves such keys out, so a form without mistakes
  // yields an empty object.
  const wrong = (text: string, right: boolean, sentence: string) =>
    text.trim() && !right ? sentence : undefined
  return present({
    balance: wrong(balance, rupeesToPaise(balance) !== null, tr('Type an amount, like 12000')),
    upi: wrong(upi, isUpiId(upi.trim()), tr('Looks like name@bank')),
    ifsc: wrong(
      ifsc,
      isIfsc(ifsc.trim().toUpperCase()),
      tr('Eleven letters and digits, like SBIN0001234'),
    ),
    account: wrong(account, isAccountNumber(account.trim()), tr('9 to 18 digits')),
  })
}

export function farmerBody(texts: FarmerTexts, now: number = Date.now()): FarmerBody {
  // Village becomes the city of the address; without one no address is sent.
  const city = typed(texts.village)
  // Null for text that is no amount and 0 for zero: in both cases the balance and its date are
  // left out together. For "12000" it is 1200000 paise, dated with the day of now.
  const owed = rupeesToPaise(texts.balance)
  return present({
    displayName: texts.name.trim(),
    type: 'VENDOR',
    phone: typed(texts.phone),
    billingAddress: city ? { city } : undefined,
    // Of a supplier, what the shop owes stands above zero.
    openingBalancePaise: owed || undefined,
    openingBalanceDate: owed ? indiaDay(now) : undefined,
    payoutUpiId: typed(texts.upi),
    payoutBankName: typed(texts.bank),
    payoutIfsc: typed(texts.ifsc)?.toUpperCase(),
    payoutAccountName: typed(texts.holder),
  })
}
