import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import type { Expense } from './entries'

/** Words that fit any payment for goods, as `categoryKey` writes them. */
const FIT_ALL = new Set(
  [
    'supplier vendor farmer party patti good purchase bill invoice no payment pay paid money due earlier balance advance other for of to',
    'सप्लायर वेंडर व्यापारी किसान पार्टी पट्टी माल सामान खरीद खरीदी बिल नंबर पेमेंट भुगतान पैसा पैसे बाकी बकाया उधार एडवांस अन्य का की के को',
    'સપ્લાયર વેન્ડર વેપારી ખેડૂત પાર્ટી પટ્ટી માલ સામાન ખરીદ ખરીદી બિલ નંબર પેમેન્ટ ચુકવણી પૈસા બાકી ઉધાર એડવાન્સ અન્ય નો ની નું ના ને',
  ].flatMap((words) => words.split(' ')),
)

const NUMBER = /^\d+$/

/**
 * Whether a category says no more than that somebody was paid.
 * @param more words that say nothing of this payee, such as "hire" of a hired lorry's owner
 */
export function saysNothing(
  { category, partyName }: Pick<Expense, 'category' | 'partyName'>,
  more: readonly string[] = [],
): boolean {
  const said = ` ${categoryKey(category ?? '')} `
  const words = said.replace(` ${categoryKey(partyName ?? '')} `, ' ').split(' ')
  return words.every(
    (word) => !word || FIT_ALL.has(word) || NUMBER.test(word) || more.includes(word),
  )
}
