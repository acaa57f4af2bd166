import { z } from 'zod'
import { plainTyping } from '#/billing/plainTyping'
import { formatPaise, qtyToMillis } from '#/billing/units'
import { serverSentence } from '#/net/serverSentence'
import { Refusal } from '../../frame/refusal'
import { businessOf } from '../business/business'
import { orderFromStore, quoted, storeOrders, type Wanted } from './orders'
import { statesServed } from './statesServed'
import { orderPage, storePage, sentPage, type Typed, type Visit } from './storePage'

/** What the page sends: its own fields, and how many of each item by the item's id. */
export const visitInput = z
  .object({
    step: z.enum(['look', 'change', 'send']).optional(),
    press: z
      .string()
      .regex(/^[\w-]{16}$/)
      .optional(),
    total: z.string().max(20).optional(),
    name: z.string().trim().max(120).default(''),
    phone: z.string().trim().max(20).default(''),
    address: z.string().trim().max(300).default(''),
    state: z.string().max(2).default(''),
    note: z.string().trim().max(300).default(''),
  })
  .catchall(z.string().max(20))

/** More than anybody orders of one thing, and less than what no till can print. */
const MOST_MILLIS = 10_000_000
const MOST_LINES = 200

function wantedIn(counts: Readonly<Record<string, string>>): Wanted {
  const filled = Object.entries(counts).map(
    ([id, typed]) => [id, plainTyping(typed, true).trim()] as const,
  )
  // A nought says that nothing is wanted.
  return new Map(filled.filter(([, count]) => /[^0.]/.test(count)))
}

function wantedProblem(wanted: Wanted): string {
  const isBad = (count: string) => {
    const millis = qtyToMillis(count)
    return millis === null || millis > MOST_MILLIS
  }
  if (wanted.size === 0) return 'Write how many you want of each thing.'
  if (wanted.size > MOST_LINES) return 'That is too much for one order. Please send two.'
  return [...wanted.values()].some(isBad) ? 'Write how many with digits, such as 2 or 0.5.' : ''
}

/** Ten digits, as the shop's own customers have them. */
const mobileIn = (typed: string): string | null =>
  /^(?:\+?91|0)?([6-9]\d{9})$/.exec(plainTyping(typed, true).replace(/[\s()-]/g, ''))?.[1] ?? null

/** Answers whatever a stranger sends with a page: with the next one, or with what is wrong on this one. */
export function takeVisit(visit: Visit, sent: z.output<typeof visitInput>): Response {
  const { step, press, total, name, phone, address, state, note, ...counts } = sent
  const { tr, trf } = visit.reader
  const typed: Typed = { wanted: wantedIn(counts), name, phone, address, state, note }
  const again = (problem = '') => storePage(visit, typed, problem)
  const before = press && step === 'send' ? storeOrders(visit.shop).find(press) : null
  // Sent twice it is one order, whatever has changed in the store since.
  if (before) return sentPage(visit, before)
  if (!visit.store.acceptsOrders || step === 'change') return again()
  const problem = wantedProblem(typed.wanted)
  if (problem) return again(tr(problem))
  try {
    const quote = quoted(visit.shop, typed.wanted)
    const { minOrderPaise } = visit.store
    if (quote.subtotalPaise < minOrderPaise) {
      return again(trf('The smallest order is {0}.', formatPaise(minOrderPaise)))
    }
    const ask = (words = '') => orderPage(visit, quote, typed, words)
    if (step !== 'send' || !press) return ask()
    if (!name) return ask(tr('Write your name.'))
    const mobile = mobileIn(phone)
    if (!mobile) return ask(tr('Write your mobile number with its 10 digits.'))
    const states = statesServed(visit.shop)
    if (address && states.length > 0 && !states.some(([code]) => code === state)) {
      return ask(tr('Choose the state of your address.'))
    }
    // What the customer has seen is what the shop gets.
    if (total !== String(quote.subtotalPaise)) {
      return ask(tr('A price has changed. Look once more.'))
    }
    const customer = {
      customerName: name,
      customerPhone: mobile,
      ...(address && { deliveryAddress: address }),
      // Who fetches the goods is taxed here, wherever he lives.
      stateCode: (address && states.length > 0 && state) || businessOf(visit.shop).stateCode,
      ...(note && { customerNote: note }),
    }
    return sentPage(visit, orderFromStore(visit.shop, press, customer, quote))
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
    return again(serverSentence(error.message, tr, trf))
  }
}
