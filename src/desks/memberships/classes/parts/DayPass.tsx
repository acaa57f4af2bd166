/*
 * Sells a gym pass for a single day from the attendance tab. It first looks through the plans on
 * offer for ones that fit; if there is none, it explains what is needed and offers the plan form
 * on the spot. Otherwise a small form takes the customer and, where there are several plans, the
 * plan. The outcome of the sale goes to the parent as a ready sentence through `onSold`.
 */
import { said } from '#/net/said'
import { formatPaise } from '#/billing/units'
import { AddHere } from '#/desks/kit/AddHere'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useNews } from '#/desks/kit/news'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePartyName } from '#/desks/kit/usePartyName'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { offeredFeePlans, sellDayPass } from '../../client'
import { DAY_PASS } from '../../rules/classBoxes'
import { PlanForm } from '../../members/parts/PlanForm'
import type { FeePlan } from '../../rules/enrolment'
import { Hint } from '../../parts/Hint'

/**
 * All three must hold: a gym pack of 30 days or a one-day coaching plan does not count as a day
 * pass.
 */
const isDayPass = ({ section, billingMode, durationDays }: FeePlan): boolean =>
  section === 'gym' && billingMode === 'pack' && durationDays === 1

interface DayPassProps {
  onSold: (text: string) => void
}

/** For whoever comes once. */
export function DayPass({ onSold }: DayPassProps) {
  const plans = useLoad(offeredFeePlans)
  useNews(plans.reload)
  // Stays undefined until the plans have loaded, while an empty list means they loaded and none
  // fits. The check below relies on that difference, so the advice to make a plan does not show
  // during loading.
  const offered = plans.data?.items.filter(isDayPass)
  const only = offered?.[0]
  if (offered && !only) {
    return (
      <>
        <Hint>{tr('For a day pass, make a gym plan that lasts 1 day under Plans.')}</Hint>
        <AddHere label={tr('+ New membership plan')}>
          <PlanForm sections={['gym']} />
        </AddHere>
      </>
    )
  }
  // Until the plans are there nothing can be sold, and there is nothing to fill in.
  return only ? <Form offered={offered ?? []} first={only.id} onSold={onSold} /> : null
}

interface FormProps extends DayPassProps {
  offered: readonly FeePlan[]
  /**
   * The id of the first fitting plan. The form is rendered only when there is one, so it is always
   * a real plan.
   */
  first: string
}

function Form({ offered, first, onSold }: FormProps) {
  // The first plan is filled in from the start. With a single plan no chips are shown, so this is
  // the only place where the field gets its value.
  const form = useDeskForm({
    sends: 'POST /enrolments/day-pass',
    record: 'new',
    fields: DAY_PASS,
    start: { feePlanId: first },
    isEntry: true,
    doing: tr('sell day passes'),
    send: ({ contactId, feePlanId }, keyed) => sellDayPass(contactId, feePlanId, keyed),
    // The sale can succeed while its bill fails. Both cases end here, and the message says which
    // it was, with the server's reason added when the bill was not made.
    onSaved: ({ billProblem }) =>
      onSold(
        billProblem
          ? `${tr('Enrolled — the first bill was not made')}: ${said(billProblem)}`
          : tr('Day pass sold. A draft bill was made: open it from the member to check and issue.'),
      ),
  })
  const payer = form.of('contactId')
  const plan = form.of('feePlanId')
  // The name is looked up apart from the field's value and merged in for display only; the sale
  // itself sends just the contact's id.
  const name = usePartyName(payer.value, undefined)
  return (
    <Card gap={6} label={tr('Day pass')}>
      <Body strong>{tr('Day pass')}</Body>
      <CustomerField
        value={payer.value && { ...payer.value, name }}
        onChange={payer.onChange}
        disabled={form.busy}
      />
      {offered.length > 1 && (
        <Chips
          options={offered.map(
            ({ id, name: called, pricePaise }) =>
              [id, dotted([called, formatPaise(pricePaise)])] as const,
          )}
          value={plan.value ?? first}
          onChange={plan.onChange}
        />
      )}
      <FormFoot form={form} kind="ghost" label={tr('Sell a day pass')} />
    </Card>
  )
}
