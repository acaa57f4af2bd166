/*
 * A bare number beside goods may be a tax rate, a price, a change or a quantity, and these rules
 * reply with a question or a refusal instead of picking one. They share oneNumber, which finds the
 * items and the number, and differ in what they demand of it.
 */
import { answer, cannot, say } from '../Asked'
import { whichMoves } from '../asks'
import { goodsIn } from '../prepare/trading'
import { directionIn } from '../read/newPrice'
import { isSetTo, oneNumber } from '../read/oneNumber'
import type { Rule } from './Rule'

/** A number of which nobody says what it counts. */
export const PRICE_OR_COUNT: readonly Rule[] = [
  {
    does: 'A rate of tax and a percentage count no goods, and are no price.',
    says: ['chawal gst 12 karo', 'lock 5%'],
    asks: (asked, key) => {
      const { said } = asked
      // The word for GST without a registration number in the facts speaks of a rate, as in
      // "chawal gst 12 karo". With the number there, it is somebody's registration.
      const isRate = (said.has('gstin') && !said.facts.gstin) || said.facts.percent !== null
      return isRate &&
        key !== 'sale' &&
        !oneNumber(asked) &&
        OF_GOODS.includes(key) &&
        goodsIn(asked).length === 1
        ? cannot(asked, 'notUnderstood')
        : null
    },
  },
  {
    does: 'By how much a price moves is asked of one item.',
    says: ['poha ka bhav 2 rupaye badha do', 'poha 10% mehnga karo'],
    asks: (asked, key) => {
      const found = [...OF_GOODS, 'stock'].includes(key) ? oneNumber(asked) : null
      return found && found.items.length > 1 && directionIn(asked.said) !== 0
        ? whichMoves(asked)
        : null
    },
  },
  {
    does: 'A number that may be a price or a quantity is asked about.',
    says: ['chawal 65', 'chawal 5 kam karo', 'chawal 65 kilo karo'],
    asks: (asked, key) => {
      const moves = asked.said.has('raise', 'lower')
      // A stock key counts only where the stock is to be changed; a plain question about stock is
      // not held up.
      const isStock = key === 'stock' && (moves || isSetTo(asked.said))
      const found = OF_GOODS.includes(key) || isStock ? oneNumber(asked) : null
      if (!found || found.isPrice) return null
      // "chawal 5 kam karo" may lower the price or the stock, while "chawal 65" may be a price or
      // a quantity sold, so the choices offered differ.
      const question = moves ? 'priceOrStock' : 'priceOrCount'
      return answer(asked, say(asked, question, found.spoken, found.number))
    },
  },
]

/**
 * Stock is left out because the rules that want it add it under their own conditions.
 */
const OF_GOODS = ['sale', 'edit_item', 'ask']
