/*
 * Describes the delivery forms as sets of field rules: a new subscription, a change of the usual
 * amount, cans taken back, a holiday, a new price, and money into or out of a wallet. Each entry
 * pairs a label with how its text is read and whether it must be filled. What no single field can
 * judge goes through rhythmProblem, and subscriptionBody then turns the values of a subscription
 * into the body that is sent. That body takes its days from rhythmBody, which does not complain
 * about a bad rhythm, so rhythmProblem has to be asked first.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  lines,
  money,
  moneyIn,
  needed,
  other,
  quantity,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { Values } from '#/desks/kit/rules/form'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trk } from '#/i18n/tr'
import type { PickedItem } from '../parts/ItemPick'
import type { DeliverySubscription } from '../types/subscriptions'
import { CANS_MAX, cleanQty } from './days'
import { type DeliveryRhythm, rhythmBody, rhythmOk } from './rhythm'

/** The quantity as it is sent: "1.50" is "1.5". */
const usual = (label: string) => {
  const field = quantity(label)
  return needed({
    ...field,
    read: (raw: string) => {
      const clean = cleanQty(raw)
      // Null stands for a blank box and undefined for typed text that gives no usable quantity.
      // Zero counts as unusable, since a usual quantity of nothing is no delivery.
      return raw.trim() === '' ? null : clean === '0' ? undefined : (clean ?? undefined)
    },
    ask: trk('Type how much, like 1 or 1.5.'),
  })
}

const customer = () => needed(other<PartyPick>(trk('Customer')), trk('Choose a customer'))
const item = () => needed(other<PickedItem>(trk('Item delivered')), trk('Pick an item'))
const rhythm = () => needed(other<DeliveryRhythm>(trk('How often')))

export const SUBSCRIPTION = {
  customer: customer(),
  item: item(),
  quantity: usual(trk('Usual quantity a day')),
  rhythm: rhythm(),
  startOn: day(trk('Starts on')),
  route: words(trk('Route / area'), 60),
  routeOrder: whole(trk('Order on the route'), 5),
  note: lines(trk('Note for the delivery boy'), 300),
  tracksCans: needed(other<boolean>(trk('Count water cans with this customer'))),
  openingCans: atMost(CANS_MAX, whole(trk('Cans already with them'), 4)),
}

/**
 * A change must name its first day, while a new subscription may leave the day blank and then
 * sends no startOn.
 */
export const USUAL = {
  quantity: usual(trk('Usual quantity a day')),
  rhythm: rhythm(),
  startOn: needed(day(trk('Starts on'))),
}

export const CANS_BACK = {
  cansReturned: needed(aboveZero(whole(trk('Empty cans taken back'), 4))),
}

/** What does not fit together, as a sentence. */
export function rhythmProblem({
  rhythm: chosen,
  quantity: typed,
  tracksCans,
}: {
  rhythm: DeliveryRhythm | null
  quantity: string | null
  tracksCans: boolean | null
}): string | null {
  if (chosen && !rhythmOk(chosen)) {
    return chosen.kind === 'monthly' ? tr('Type a day from 1 to 31.') : tr('Choose the week days.')
  }
  // The kind of rhythm is checked first, so only one sentence shows at a time. With cans counted,
  // "1.5" is refused and "2" passes; an empty quantity is not reported here.
  return tracksCans && typed?.includes('.') ? tr('Cans are whole numbers') : null
}

export const subscriptionBody = (
  values: Values<typeof SUBSCRIPTION>,
): DeliverySubscription | null => {
  const { customer: who, item: what, quantity: much, rhythm: chosen, tracksCans } = values
  // No body comes out until these four are there. The rest have fallbacks: a blank route or note
  // becomes null, a missing order 0.
  if (!who || !what || !much || !chosen) return null
  return {
    contactId: who.serverId,
    productId: what.id,
    quantity: much,
    ...rhythmBody(chosen),
    ...(values.startOn && { startOn: values.startOn }),
    route: values.route?.trim() || null,
    routeOrder: values.routeOrder ?? 0,
    note: values.note?.trim() || null,
    tracksCans: tracksCans ?? false,
    ...(tracksCans && values.openingCans !== null && { openingCans: values.openingCans }),
  }
}

export const HOLIDAY = {
  from: needed(day(trk('First day of the break'))),
  until: needed(day(trk('Last day of the break'))),
  isForAll: choice<boolean>('', [], true),
}

export const RATE = {
  item: item(),
  fromDay: needed(day(trk('New price starts on'))),
  ratePaise: needed(money(trk('New price for one unit'))),
  note: words(trk('Note (optional)'), 120),
}

/**
 * The codes are the ones in WALLET_SOURCES, so a new source has to be added in both places before
 * a form can offer it.
 */
const paidIn = (label: string) => ({
  amountPaise: needed(
    asking(trk('Write a rupee amount like 500 or 500.50.'), aboveZero(money(label))),
  ),
  source: choice(
    '',
    [
      ['CASH', trk('Cash')],
      ['UPI', trk('UPI')],
      ['CARD', trk('Card')],
      ['BANK', trk('Bank')],
      ['CHEQUE', trk('Cheque')],
    ],
    'CASH',
  ),
})

const topUp = paidIn(trk('Amount paid in advance'))
/**
 * The source stands after the spread so that the wrapped one wins; PAY_BACK keeps the plain
 * choice.
 */
export const TOP_UP = { customer: customer(), ...topUp, source: moneyIn(topUp.source) }
export const PAY_BACK = paidIn(trk('Amount paid back'))
