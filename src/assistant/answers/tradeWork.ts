/*
 * Finds which task of a trade a message asks for, or null. Digits are made uniform and the text
 * folded before it is split, then the tests run from top to bottom and the first that holds
 * decides. A question of how is let go first.
 */
import type { TradeTaskKey } from '../rules/tradeTask'
import {
  ARRIVAL,
  CAME_BACK,
  DELIVERY,
  ENROL,
  EVERY_DAY,
  FROM_TO,
  JOB,
  LORRY,
  METAL,
  PROJECT,
  RATE,
  READY,
  RENEW,
  RENT,
  ROOM,
  START_NEW,
  TABLE,
  VACATE,
} from './taskWords'
import { CANCEL, HOW } from './workWords'
import { digits, finder, fold, rawWords } from './words'

/**
 * Tested on the whole text, since "check out" is two words. The lookarounds stand in for \b, which
 * knows only Latin letters.
 */
const CHECK_OUT = /(?<![\p{L}\p{N}])check(?:ed)?[ -]?out(?![\p{L}\p{N}])|चेक ?आउट|ચેક ?આઉટ/u
const CHECK_IN = /(?<![\p{L}\p{N}])check(?:ed)?[ -]?in(?![\p{L}\p{N}])|चेक ?इन|ચેક ?ઇન/u

/** A task of the shop's trade, which only the server prepares. */
export function tradeWork(message: string): TradeTaskKey | null {
  const text = fold(digits(message))
  const words = rawWords(text)
  const finds = finder(words)
  if (words.length === 0 || finds(HOW)) return null
  const hasNumber = words.some((word) => /^\d+$/.test(word))

  if (CHECK_OUT.test(text)) return 'room_checkout'
  if (CHECK_IN.test(text)) return 'room_checkin'
  if (hasNumber && finds(ROOM) && finds(VACATE)) return 'room_checkout'
  if (hasNumber && finds(METAL) && finds(RATE)) return 'metal_rate'
  if (hasNumber && finds(TABLE)) return 'table_order'
  if (finds(LORRY) && (hasNumber || finds(FROM_TO))) return 'lr_new'
  // Comes before ENROL, so "renew admission" is a renewal and no new entry.
  if (finds(RENEW)) return 'enrol_renew'
  if (finds(ENROL)) return 'enrol_new'
  if (finds(RENT)) return finds(CAME_BACK) ? 'rental_return' : 'rental_new'
  if (finds(DELIVERY) && (finds(EVERY_DAY) || finds(START_NEW)) && !finds(CANCEL)) {
    return 'delivery_customer_new'
  }
  if (finds(PROJECT) && (hasNumber || finds(START_NEW))) return 'project_new'
  if (hasNumber && finds(ARRIVAL)) return 'mandi_arrival'
  if (finds(JOB)) return finds(READY) ? 'job_status' : 'job_new'
  return null
}
