/*
 * Picks a shop's words in a fixed order: a shop that deals in vehicles alone comes first, then the
 * trade, and for services the kind of work that leads. The tables hold the words; the sections
 * only decide which table answers.
 */
import {
  ENROL_WORDS,
  SERVICES_LEAD_WORDS,
  SERVICES_MIXED_WORDS,
  TRADE_WORDS,
  VEHICLE_ONLY_WORDS,
} from '../data/words'
import { isTradeKey } from './tradeKeys'
import { enrolKind, isVehiclesOnly, servicesLead } from './tradeSections'
import type { EnrolWords, TradeWords } from './tradeWords'

type Trade = string | null | undefined
type Sections = readonly string[] | null | undefined

/**
 * Null, an empty text and an unknown trade all get the words of "other".
 */
export const tradeWordsOf = (trade: Trade): TradeWords =>
  TRADE_WORDS[trade && isTradeKey(trade) ? trade : 'other']

/** Whether the chosen sections bring words of their own. */
export const hasSectionWords = (trade: Trade, sections: Sections): boolean =>
  isVehiclesOnly(trade, sections) || (trade === 'services' && servicesLead(sections) !== 'salon')

export function tradeWordsFor(trade: Trade, sections: Sections): TradeWords {
  if (isVehiclesOnly(trade, sections)) return VEHICLE_ONLY_WORDS
  if (trade !== 'services') return tradeWordsOf(trade)
  const lead = servicesLead(sections)
  // Null means several leads, as with gym and rental together; no lead at all gives "salon".
  if (lead === null) return SERVICES_MIXED_WORDS
  return lead === 'salon'
    ? TRADE_WORDS.services
    : { ...TRADE_WORDS.services, ...SERVICES_LEAD_WORDS[lead] }
}

/**
 * Without an enrolling section the words are those of "gym".
 */
export const enrolWordsFor = (sections: Sections): EnrolWords => ENROL_WORDS[enrolKind(sections)]
