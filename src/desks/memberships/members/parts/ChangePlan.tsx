/*
 * Moves an enrolment to another recurring plan from a chosen day. The plans on offer are loaded,
 * the choice and the day live in one desk form, and both go out through changeEnrolmentPlan. While
 * a change is waiting, a second button makes the same call with the present plan, which is how the
 * change is taken back.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { changeEnrolmentPlan, offeredFeePlans } from '../../client'
import { OTHER_PLAN } from '../../rules/boxes'
import type { Enrolment } from '../../rules/enrolment'

/** Another plan for the bills from a day on. */
export function ChangePlan({ e }: { e: Enrolment }) {
  // feePlanId is the plan now in force and pendingPlanId the one that waits. Taking back sends
  // feePlanId, never pendingPlanId.
  const { id, section, feePlanId, planName, pendingPlanId, customerName } = e
  const load = useLoad(offeredFeePlans)
  // The take-back button below names the same request but adds the record "back", which this form
  // does not have.
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/change-plan`,
    fields: OTHER_PLAN,
    start: { effectiveOn: todayIso() },
    doing: tr('change plans'),
    send: (change, keyed) => changeEnrolmentPlan(id, change.feePlanId, change.effectiveOn, keyed),
    tell: () => customerName ?? '',
  })
  // These are form fields, not a plan and a day. The DatePick spreads the second and then sets its
  // own onChange, which must come after the spread to win: a cleared day becomes today.
  const [plan, from] = [form.of('feePlanId'), form.of('effectiveOn')]
  return (
    <>
      <Words>
        {trf(
          'Now on {0}. Bills made on or after the day you choose use the new plan; bills already made are not changed.',
          planName || '—',
        )}
      </Words>
      <Answer load={load} rows={2}>
        {({ items }) => {
          // On gym plan A, recurring gym plan B is offered; A itself, a gym pack and a coaching
          // plan are not.
          const offered = items.filter(
            (one) =>
              one.section === section && one.billingMode === 'recurring' && one.id !== feePlanId,
          )
          return offered.length === 0 ? (
            <Words>{tr('There is no other plan with a bill every period.')}</Words>
          ) : (
            <>
              <FormLabel>{tr('New plan')}</FormLabel>
              <Chips
                options={offered.map(
                  (one) => [one.id, dotted([one.name, formatPaise(one.pricePaise)])] as const,
                )}
                value={plan.value ?? ''}
                onChange={plan.onChange}
              />
            </>
          )
        }}
      </Answer>
      {plan.problem !== undefined && <Words tone="danger">{plan.problem}</Words>}
      <DatePick {...from} onChange={(day) => from.onChange(day || todayIso())} min={todayIso()} />
      <FormFoot form={form} label={tr('Change the plan')} />
      {pendingPlanId && (
        <DeedButton
          label={tr('Take back the waiting change')}
          sends={`POST /enrolments/${id}/change-plan`}
          record="back"
          doing={tr('change plans')}
          tell={() => customerName ?? ''}
          send={(keyed) => changeEnrolmentPlan(id, feePlanId, from.value || todayIso(), keyed)}
        />
      )}
    </>
  )
}
