import type { GuideReply } from '#/assistant/rules/guideReply'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { answer, type Asked, cannot, say, type Work } from './Asked'
import { goodsIn, purchase, sale } from './prepare/trading'
import { amountIn } from './read/amounts'
import { itemNamed } from './read/byName'
import { isMeasured, isNear, oneNumber } from './read/oneNumber'
import { partyOf, theParty } from './read/party'

/** "Chini 48": its price, or how much is sold? */
function aboutGoods(asked: Asked): string | null {
  const found = oneNumber(asked)
  if (!found || found.pricePaise !== null) return null
  const { items, spoken, number } = found
  if (!asked.said.has('raise', 'lower')) return say(asked, 'priceOrCount', spoken, number)
  // By how much more a price is, only says which price it is of one item.
  return items.length > 1 ? itemNamed(asked, spoken).ask : say(asked, 'priceOrStock', spoken)
}

/** "Chini 40 mein kharidi": for how much, or how many? */
function aboutBought(asked: Asked): string | null {
  const [line, ...others] = goodsIn(asked)
  if (!line?.match || others.length > 0 || line.unit || line.pricePaise !== null) return null
  const { purchasePricePaise, sellingPricePaise } = line.match.item
  const usual = purchasePricePaise ?? sellingPricePaise ?? 0
  const isDoubtful = isMeasured(line.match) && isNear(Number(line.quantity) * 100, usual)
  return isDoubtful ? say(asked, 'costOrCount', line.match.name, line.quantity) : null
}

/** "Ramesh 500": did he pay it, or does he owe it? */
function aboutParty(asked: Asked): string | null {
  const party = theParty(partyOf(asked.said, asked.names))
  const paise = amountIn(asked.said)
  if (!party || paise === null || asked.said.has('days') || goodsIn(asked).length > 0) return null
  const key = party.party.type === 'VENDOR' ? 'youPaid' : 'paidOrSold'
  return say(asked, key, party.party.displayName, rupeeDigits(paise))
}

/**
 * Asks where a question can mean two things: a card with the wrong one of them would be saved by whoever is in a
 * hurry.
 */
export function doubtIn(asked: Asked, work: Work | undefined): GuideReply | null {
  // "2 chai" is more for the table whose card is open.
  const { pending } = asked
  const isForCard =
    pending !== null && (pending.action === 'trade_task' || oneNumber(asked) === null)
  if (isForCard || (work && work !== sale && work !== purchase)) return null
  // "Chini gst 12 karo", "chini 10% kam": neither counts goods.
  const isRate = asked.said.has('gstin') || asked.said.facts.percent !== null
  if (work && isRate) return cannot(asked, 'notUnderstood')
  const text = work === purchase ? aboutBought(asked) : (aboutGoods(asked) ?? aboutParty(asked))
  return text === null ? null : answer(asked, text)
}
