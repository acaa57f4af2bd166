/*
 * Asks back before anything is booked, where the sentence leaves open whose account is meant. Its
 * rules give a reply and not another key, and null when there is nothing to ask.
 */
import { aboutSum, buyersIn, forWhom } from '../asks'
import { jobsApart } from '../jobsApart'
import { dealIn } from '../read/deal'
import type { Rule } from './Rule'
import { partyIn } from './said'

/** For whom or to whom, where a sentence names several, or somebody unusual. */
export const FOR_WHOM: readonly Rule[] = [
  {
    does: 'Two jobs in one breath have a card each.',
    says: [
      'Gita ko 2 kilo chawal aur Irfan ko 3 kilo chawal',
      'Metro ko 3000 diye aur Balaji Hardware ko 2000',
    ],
    asks: jobsApart,
  },
  {
    does: 'Where one customer pays for another it asks into whose account.',
    says: ['Gita ne Irfan ke 900 bhar diye', 'Irfan ne Gita ka 700 chukaya'],
    // "Gita ne Irfan ke 900 bhar diye" names two buyers, so the 900 could belong to either
    // account.
    asks: (asked, key) =>
      key === 'payment' && partyIn(asked) && buyersIn(asked).length > 1 ? forWhom(asked) : null,
  },
  {
    does: 'Money to somebody who only buys was spent, or given back, and who only sells to the shop hardly pays it.',
    says: [
      'Gita ko 200 diye',
      'gave Irfan Khan 300',
      'Metro paid me 1500',
      'Metro Traders ne 900 diye',
    ],
    asks: (asked, key) => {
      const type = partyIn(asked)?.type
      // Paying a supplier is odd when the money goes to a CUSTOMER, and a payment is odd when it
      // comes from a VENDOR. An unknown party has no type and is not odd.
      const isOdd =
        key === 'pay_supplier'
          ? type === 'CUSTOMER' && dealIn(asked.said, asked.names).isToThem
          : key === 'payment' && type === 'VENDOR'
      return isOdd ? aboutSum(asked, key) : null
    },
  },
]
