/*
 * Corrects three readings about goods and vehicles: whether something is in stock, what it cost
 * the shop, and what one vehicle earned. The rules test the key first and the words after it, so a
 * reading outside their keys passes unchanged.
 */
import { heard } from '../read/heard'
import { isGoods, mentionsIn } from '../read/mentions'
import type { Rule } from './Rule'

/** What is in stock, what it costs, and what one lorry earns. */
export const GOODS_AND_LORRIES: readonly Rule[] = [
  {
    does: 'Whether goods are there asks for the stock, in each script.',
    says: ['8 नंबर लॉक काला है क्या'],
    instead: ({ said, names }, key) =>
      ['ask', 'none'].includes(key) &&
      areThere(said) &&
      mentionsIn(said, names, 'goods').some(
        (one) => isGoods(one) && one.found.every(({ isService }) => !isService),
      ) &&
      mentionsIn(said, names, 'party').length === 0
        ? 'onHand'
        : null,
  },
  {
    does: 'What the shop pays for goods is not what it takes for them.',
    says: ['what is the purchase price of chawal', 'chawal ka purchase rate kya hai'],
    // Both a word for cost and one for a rate are needed. Only the first item found decides
    // whether it is a service.
    instead: ({ said, names }, key) =>
      key === 'price' &&
      said.has('cost') &&
      said.has('at') &&
      mentionsIn(said, names).some((one) => isGoods(one) && !one.found[0]?.isService)
        ? 'lastCost'
        : null,
  },
  {
    does: 'What one lorry earns or costs is not what the shop does, nor has it filled up with all that was bought.',
    says: [
      'GJ23AT4410 ka munafa',
      'GJ23AT4410 ka kharcha',
      'GJ23AT4410 ne is mahine kitna petrol liya',
    ],
    instead: ({ said }, key) => {
      if (!said.facts.vehicle) return null
      // Null would leave the purchases of the whole shop standing as the answer for one vehicle,
      // so "none" is given to take that reading away.
      if (key === 'purchases') return 'none'
      return ['profit', 'spent'].includes(key) ? 'truckProfit' : null
    },
  },
]

/** "Kala hai kya" */
const areThere = heard('(hai|hain|he) kya$')
