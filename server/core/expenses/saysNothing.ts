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
 * @param more words that say nothing of this payee, with blanks between them, such as "hire" of a lorry's owner
 */
export function saysNothing(
  { category, partyName }: Pick<Expense, 'category' | 'partyName'>,
  more = '',
): boolean {
  const said = ` ${categoryKey(category ?? '')} `
  const words = said.replace(` ${categoryKey(partyName ?? '')} `, ' ').split(' ')
  const fits = more.split(' ')
  return words.every(
    (word) => !word || FIT_ALL.has(word) || NUMBER.test(word) || fits.includes(word),
  )
}

const plain = (name: string): string => name.trim().toLowerCase()

/** Whether a name that a desk keeps is the one that was typed. */
export const isCalled = (known: string, typed: string): boolean => plain(known) === plain(typed)
