import type { PaidBy } from '#/assistant/rules/preparedAction'
import type { Said } from '../words/said'
import { soundOf } from '../words/sound'

const SAID: Readonly<Record<PaidBy, string>> = {
  CASH: 'cash nakad nakit rokda rokad rokdo',
  UPI: 'upi gpay googlepay phonepe phonpe paytm bhim online qr',
  BANK: 'cheque check chek bank neft rtgs imps transfer card',
}

const WAYS_PAID: readonly PaidBy[] = ['CASH', 'UPI', 'BANK']

const WAYS = new Map(
  WAYS_PAID.flatMap((way) => SAID[way].split(' ').map((word) => [soundOf(word), way] as const)),
)

/** How money was paid, where that was said: a cheque that is booked as cash is missing in the drawer. */
export function paidByIn({ words, text }: Said): PaidBy | undefined {
  // "Google pay", "phone pe"
  if (/google pay|phone ?pe|फ़?ोन ?पे|ફોન ?પે|गूगल पे|ગૂગલ પે/iu.test(text)) return 'UPI'
  const [way, ...others] = new Set(
    words.flatMap(({ sound, isName }) => (isName ? [] : (WAYS.get(sound) ?? []))),
  )
  return others.length === 0 ? way : undefined
}
