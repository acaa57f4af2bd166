/*
 * Carries out two things that the assistant can prepare: enrolling somebody and renewing a plan.
 * Each save first needs the internet, then checks what was said, and only then posts with the key
 * from the context. What cannot be settled by talking is thrown through forForm, which marks the
 * error as needing the form, and the form entry of the same task says which screen to open and
 * with what.
 */
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks } from '#/assistant/rules/guideTask'
import type { PreparedTask } from '#/assistant/rules/preparedAction'
import { isIsoDate, todayIso } from '#/billing/calendarDay'
import { tr, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isQueued } from '#/net/keep/model'
import { fmtDay } from '#/ui/doc/fmtDay'
import { enrol, getEnrolment, renewEnrolment } from './client'
import type { EnrolStart } from './rules/enrolStart'

/**
 * Null, undefined and an empty text all count as not said; a 0 does not, and becomes "0".
 */
const textIn = (said: string | number | null | undefined): string | null =>
  said === null || said === undefined || said === '' ? null : String(said)

/** What was said of somebody new, as far as it can be read. */
const enrolStartOf = ({ party, values }: PreparedTask<'enrol_new'>): EnrolStart => {
  // A start that is no ISO date is dropped here, so the form opens without a day and save falls
  // back to today.
  const startOn = textIn(values.start)
  return {
    customer: party ? { id: party.contactId, name: party.name } : null,
    feePlanId: textIn(values.planId),
    startOn: startOn && isIsoDate(startOn) ? startOn : null,
  }
}

const forForm = (sentence: string) => new GuideSaveError(sentence, { needsForm: true })

export const membershipsTasks: GuideTasks<'enrol_new' | 'enrol_renew'> = {
  enrol_new: {
    async save(prepared, context) {
      needInternet(context)
      const { customer, feePlanId, startOn } = enrolStartOf(prepared)
      if (!customer) throw new GuideSaveError(tr('Say who it is for.'))
      if (!feePlanId) throw forForm(tr('Say which plan.'))
      const body = { contactId: customer.id, feePlanId, startOn: startOn ?? todayIso() }
      try {
        // The name goes back together with whether the request was only queued, as no enrolment
        // exists on the server yet in that case.
        return { name: customer.name, queued: isQueued(await enrol(body, context.keyed)) }
      } catch (error) {
        // Whether somebody is enrolled twice is decided where both can be seen.
        if (error instanceof ApiError && codeOf(error.details) === 'ALREADY_ENROLLED') {
          throw forForm(error.message)
        }
        throw error
      }
    },
    screen: () => ({ name: 'memberships' }),
    // Uses the same reading as save, so whatever was understood is filled in already when save
    // asks for the form.
    form: (prepared) => ({ name: 'memberships', start: enrolStartOf(prepared) }),
  },

  enrol_renew: {
    async save({ target }, context) {
      needInternet(context)
      if (!target) throw new GuideSaveError(tr('Say whose plan.'))
      // Read afresh from the server, since the checks below depend on its present status and
      // bills.
      const e = await getEnrolment(target.id)
      const { status, bills, billingMode, billingNow, customerName, renewals = [] } = e
      // A cancelled or paused plan is refused even on a repeated press.
      const isOver = status === 'CANCELLED' || status === 'PAUSED'
      // The bill that an earlier press made, whose answer was lost, is no reason: the same key makes no other.
      const isByHand =
        context.isAgain || (!billingNow && (bills.length === 0 || billingMode === 'pack'))
      // Examples of a first press: a pack that is not being billed now passes, a recurring plan
      // with no bill yet passes, a recurring plan with one bill is turned away.
      if (isOver || !isByHand) {
        throw forForm(tr('This plan is not renewed by hand. Open it to see why.'))
      }
      // Several ways to renew are open here, and the choice belongs to a person. A repeated press
      // skips this, as its first try had passed it.
      if (renewals.length > 0 && !context.isAgain) {
        throw forForm(
          status === 'EXPIRED'
            ? tr('The last pack is over. Open it to say since when the new one counts.')
            : tr('The bill of the pack that runs was cancelled. Open it to say what to bill.'),
        )
      }
      const renewed = await renewEnrolment(target.id, context.keyed)
      const name = customerName ?? target.label
      // Must come before validTill is read: a queued answer is not a renewal and has no such day.
      if (isQueued(renewed)) return { name, queued: true }
      // Nobody is asked for the money of a draft.
      const till = renewed.validTill ? trf('Valid till {0}.', fmtDay(renewed.validTill)) : ''
      // Without a last day the second sentence is empty, and trim takes off the space left before
      // it.
      const bill = trf('Bill made as a draft: open it to check and issue. {0}', till).trim()
      return { name: `${name}. ${bill}`, queued: false }
    },
    screen: ({ target }) => ({ name: 'memberships', ...(target && { id: target.id }) }),
    form: ({ target }) => (target ? { name: 'memberships', id: target.id } : null),
  },
}
