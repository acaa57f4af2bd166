/*
 * Lets the assistant book a rental or take one back from what the user said. Each task checks the
 * prepared words first and writes only if nothing is left open; otherwise it throws a
 * GuideSaveError, mostly one that asks for the form. The form then opens with the same readable
 * parts, since saving and opening both go through rentalStartOf. Both tasks need the internet, and
 * that is checked before anything else.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { isIsoDate } from '#/billing/calendarDay'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isQueued } from '#/net/keep/model'
import { createRental, getRental, returnRental } from './client'
import { isBackLate, rentalQtyMilli } from './rules/rental'
import { firstRental, type RentalStart } from './rules/rentalStart'
import { allBack } from './rules/returned'

const DAY_MS = 86_400_000

/**
 * Anything but a text with a real ISO date becomes null, so a day that can't be read counts as not
 * said.
 */
const dayIn = (said: string | number | null | undefined): string | null =>
  typeof said === 'string' && isIsoDate(said) ? said : null

/** What was said of a new booking, as far as it can be read. */
export const rentalStartOf = ({
  party,
  values,
  lines,
}: PreparedTask<'rental_new'>): RentalStart => ({
  customer: party ? { id: party.contactId, name: party.name } : null,
  outDay: dayIn(values.out),
  backDay: dayIn(values.back),
  lines: (lines ?? []).flatMap(({ match, quantity }) =>
    match ? { serviceItemId: match.productId, quantity: quantity.trim() } : [],
  ),
})

/**
 * Used where the form can settle the matter. A missing customer or booking throws the plain error
 * instead, which only asks for it to be said.
 */
const forForm = (sentence: string) => new GuideSaveError(sentence, { needsForm: true })

export const rentalsTasks: GuideTasks<'rental_new' | 'rental_return'> = {
  rental_new: {
    async save(prepared, context) {
      needInternet(context)
      const start = rentalStartOf(prepared)
      const { customer, lines = [] } = start
      if (!customer) throw new GuideSaveError(tr('Say who it is for.'))
      // Lines without a matched item were dropped by rentalStartOf. If three were said and two are
      // left, saving would book less than was asked, so the form opens instead.
      if (lines.length === 0 || lines.length < (prepared.lines?.length ?? 0)) {
        throw forForm(tr('Say what goes out on rent.'))
      }
      // Stops a quantity that gives no number as well as one of zero.
      if (lines.some(({ quantity }) => !rentalQtyMilli(quantity))) {
        throw forForm(tr('Say how many of each.'))
      }
      // A set keeps each item once: two lines of the same item leave a size of 1, which is less
      // than 2.
      if (new Set(lines.map(({ serviceItemId }) => serviceItemId)).size < lines.length) {
        throw forForm(tr('An item was said twice. Open the form to put it on one line.'))
      }
      const { outAt, dueBackAt } = firstRental(start, Date.now())
      // Nobody said for how long: the form offers a day, and shows that.
      const isOpenEnded = !start.backDay && Date.parse(outAt) > Date.now() + DAY_MS
      // Goods that go out in three days with no day named for their return end up here, and so do
      // times that are equal or the wrong way round.
      if (isOpenEnded || Date.parse(dueBackAt) <= Date.parse(outAt)) {
        throw forForm(tr('It must come back after it goes out. Open the form to set the times.'))
      }
      const booking = {
        contactId: customer.id,
        rateBasis: 'DAY',
        graceHours: 0,
        outAt,
        dueBackAt,
        lines,
      } as const
      try {
        const saved = await createRental(booking, context.keyed)
        const queued = isQueued(saved)
        // A queued booking is still waiting to be sent, so the customer's name stands in for the
        // number.
        return { name: queued ? customer.name : saved.number, queued }
      } catch (error) {
        // Whether it is booked all the same is decided where the dates can be seen.
        if (error instanceof ApiError && codeOf(error.details) === 'RENTAL_OVERBOOKED') {
          throw forForm(error.message)
        }
        // Other failures go on unchanged to the caller.
        throw error
      }
    },
    screen: () => ({ name: 'rentals' }),
    form: (prepared) => ({ name: 'rentals', start: rentalStartOf(prepared) }),
  },

  rental_return: {
    async save({ target }, context) {
      needInternet(context)
      if (!target) throw new GuideSaveError(tr('Say which booking.'))
      // Loaded afresh because the checks below and the returned lines depend on how the booking
      // stands now.
      const booking = await getRental(target.id)
      // An earlier press did it, and its answer was lost.
      if (booking.status === 'RETURNED') return { name: booking.number, queued: false }
      if (booking.status !== 'OUT') {
        throw forForm(tr('Only a booking that went out can come back.'))
      }
      // The check uses the present time, and a late return needs the real time, which nobody has
      // said. Only goods that are not late are taken back straight from here.
      if (isBackLate(booking, new Date().toISOString())) {
        throw forForm(tr('These goods are late. Open the form to say when they came back.'))
      }
      // Takes the whole booking back in one go; a return of some of the goods has no place in this
      // task.
      const saved = await returnRental(target.id, { lines: allBack(booking) }, context.keyed)
      return { name: booking.number, queued: isQueued(saved) }
    },
    screen: ({ target }) => ({ name: 'rentals', ...(target && { returnId: target.id }) }),
    // Without a booking there is no form to open, though the screen above can still show the list.
    form: ({ target }) => (target ? { name: 'rentals', returnId: target.id } : null),
  },
}
