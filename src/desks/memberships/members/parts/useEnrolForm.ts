/*
 * Holds the form by which somebody is enrolled on a plan: its starting values, its checks, the
 * request and what follows it. enrolOnce sends the request and, when the server answers that the
 * person is already enrolled, asks before sending it a second time with a confirmation. After
 * saving, the caller is given the id of the new enrolment.
 */
import { useState } from 'react'
import { said } from '#/net/said'
import { todayIso } from '#/billing/calendarDay'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { enrol } from '../../client'
import { askFirst } from '../../parts/askFirst'
import { ENROL } from '../../rules/boxes'
import type { EnrolBody, Enrolled } from '../../rules/enrolment'
import type { EnrolStart } from '../../rules/enrolStart'

const isThere = (error: unknown): error is ApiError =>
  error instanceof ApiError && codeOf(error.details) === 'ALREADY_ENROLLED'

/** A parent's second child is enrolled on the same plan, and so is nobody else: it is asked once. */
async function enrolOnce(body: EnrolBody, keyed: Keyed): Promise<Enrolled> {
  try {
    return await enrol(body, keyed)
  } catch (error) {
    // Only the "already enrolled" refusal leads to the question. Any other error, and a "no" to
    // the question, reaches the form as a failure.
    if (!isThere(error)) throw error
    const question = `${error.message}\n\n${tr('Enrol again anyway?')}`
    const isMeant = await askFirst(tr('Already enrolled'), question, tr('Enrol again'))
    if (!isMeant) throw error
    return enrol({ ...body, confirmDuplicate: true }, keyed)
  }
}

export function useEnrolForm(start: EnrolStart | undefined, onSaved: (id: string) => void) {
  // Fixed on the first render, so the starting values stay the same object while the form is open:
  // a later change of `start`, or midnight passing, does not alter them.
  const [first] = useState(() => ({
    contactId: start?.customer?.id,
    feePlanId: start?.feePlanId,
    startOn: start?.startOn ?? todayIso(),
  }))
  return useDeskForm({
    sends: 'POST /enrolments',
    record: 'new',
    fields: ENROL,
    start: first,
    doing: tr('enrol people'),
    // 'asking' stands in the field while the amounts are being worked out. Saving is held back
    // until then, as the body would otherwise go out without its instalments.
    check: ({ instalments }) =>
      instalments === 'asking'
        ? tr('The instalments are still being worked out. Wait for their amounts.')
        : null,
    // Both fields are taken out of the body and put back only when they hold something, so an
    // empty value or a `paidBefore` of 0 is not sent at all.
    send: ({ instalments, paidBefore, ...body }, keyed) =>
      enrolOnce(
        {
          ...body,
          ...(paidBefore && { paidBefore }),
          ...(instalments && instalments !== 'asking' && { instalments }),
        },
        keyed,
      ),
    onSaved: ({ id, billProblem }) => {
      // The enrolment exists even when its first bill failed, so the problem is told and `onSaved`
      // still runs.
      if (billProblem) alert(tr('Enrolled — the first bill was not made'), said(billProblem))
      onSaved(id)
    },
  })
}
