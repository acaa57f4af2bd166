/*
 * The form for a fee plan, used both to make a new one and to change one that exists; whether
 * `plan` is given decides the route, the starting values and the call. The boxes follow the values
 * as they are typed: section, cycle, days and joining service decide which further boxes and hints
 * are shown. On saving, planFormProblem checks the values, planBody turns them into the body, and
 * that goes to create or update.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { ServicePick } from '#/desks/kit/ServicePick'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { Words } from '#/ui/Words'
import { createFeePlan, updateFeePlan } from '../../client'
import { PLAN } from '../../rules/boxes'
import type { EnrolmentSection, FeePlan, FeePlanBody } from '../../rules/enrolment'
import { planBody, planFormProblem, planStart } from '../../rules/planForm'

interface PlanFormProps {
  /** The one that is changed. */
  plan?: FeePlan
  /**
   * With more than one section the form asks which one the plan belongs to; with a single one
   * there is nothing to choose and the question is left out.
   */
  sections: readonly EnrolmentSection[]
}

/** Whether the price is with or without GST: of a plan that is there, as it was meant then. */
function priceHint(isInclusive: boolean | undefined): string {
  // Undefined means that it is not known, for example while a new plan has no preference to go by,
  // so the hint promises neither way. It has to come first: the test below would take undefined
  // for "before GST".
  if (isInclusive === undefined) return tr('The bill works out the GST of the service.')
  return isInclusive
    ? tr('What the customer pays, GST included - the bill works the GST out of it.')
    : tr('Before GST — the bill adds the GST of the service.')
}

function cycleHint(days: number | null, cycle: string): string {
  // The number of days wins over the cycle: with 30 days the hint speaks of a pack even when the
  // cycle is ONE_TIME. The cycle matters only while the days are null.
  if (days !== null) return tr('A pack: paid up front, renewed by hand when it ends.')
  return cycle === 'ONE_TIME'
    ? tr('One fee, billed once.')
    : tr('Empty = a bill is made every period for you to issue.')
}

/** A plan with its price: from here on enrolments are billed by it. */
export function PlanForm({ plan, sections }: PlanFormProps) {
  const prefs = useBillingPrefs()
  // A plan that exists is recorded under its own id and a new one under 'new', so the two kinds of
  // form are told apart. `began` carries the time of the last change of the plan being edited and
  // is undefined for a new one.
  const form = useDeskForm({
    sends: plan ? (`PATCH /fee-plans/${plan.id}` as const) : 'POST /fee-plans',
    record: plan?.id ?? 'new',
    fields: PLAN,
    start: planStart(plan, sections),
    began: plan?.updatedAt,
    doing: tr('change plans'),
    // planFormProblem gives an untranslated text or something falsy; the falsy value is passed on
    // as it is, and only a real problem is translated.
    check: (values) => {
      const problem = planFormProblem(values)
      return problem && tr(problem)
    },
    // The cast is for TypeScript alone and tests nothing at run time. Whatever FeePlanBody comes
    // to require must therefore also be refused by the check above, or an incomplete body would be
    // sent.
    send: (typed, keyed) =>
      plan
        ? updateFeePlan(plan.id, planBody(typed), keyed)
        : // Nothing that a plan needs is missing: the form has seen to it.
          createFeePlan(planBody(typed) as FeePlanBody, keyed),
    tell: ({ name }) => name,
  })
  // Read from the form on each render, so a change of section or cycle shows or hides its boxes at
  // once.
  const { section, cycle, durationDays, joiningServiceItemId } = form.values
  // Term dates belong to coaching plans that are billed once; a monthly coaching plan or a gym
  // plan with ONE_TIME does not get the two date boxes.
  const isTerm = section === 'coaching' && cycle === 'ONE_TIME'
  // The price hint of an existing plan follows the flag stored on that plan, while a new one
  // follows the shop's present default; changing the default thus leaves the hint of older plans
  // alone. The joining fee is asked only once a joining service is chosen, because the fee is
  // billed on it.
  return (
    <>
      <TextBox {...form.of('name')} example={tr('e.g. Monthly pack')} />
      {sections.length > 1 && <Choices {...form.of('section')} only={sections} />}
      <ServicePick {...form.of('serviceItemId')} chips="sac" />
      <GstWords>
        {tr(
          'A plan is billed as a service, whose SAC code decides the GST. Ask your CA for the SAC code.',
        )}
      </GstWords>
      <TextBox {...form.of('pricePaise')} example="1500" />
      <GstWords>
        {priceHint(plan ? plan.priceIncludesTax : prefs?.priceIncludesTaxDefault)}
      </GstWords>
      <Boxes of={form} names={['cycle']} />
      <TextBox {...form.of('durationDays')} example="30" />
      <Words tone="quiet">{cycleHint(durationDays, cycle)}</Words>
      {isTerm && (
        <>
          <Boxes of={form} names={['termFrom', 'termTill']} />
          <Words tone="quiet">
            {tr(
              'A term plan: every student ends with the term, whenever they join in it. Make one plan for each term.',
            )}
          </Words>
        </>
      )}
      {section === 'gym' && (
        <>
          <Boxes of={form} names={['seats']} />
          <TextBox {...form.of('sessions')} example="10" />
          <Words tone="quiet">
            {tr('Empty = no session count. The desk ticks each session off on the member.')}
          </Words>
        </>
      )}
      {section === 'coaching' && (
        <>
          <TextBox {...form.of('siblingDiscountBps')} example="10" />
          <Words tone="quiet">
            {tr(
              'Empty = none. It applies to a student whose parent already has another student; you can change it on the student.',
            )}
          </Words>
        </>
      )}
      <ServicePick
        {...form.of('joiningServiceItemId')}
        chips="sac"
        isOptional
        hint={tr('— none —')}
      />
      {joiningServiceItemId !== null && <TextBox {...form.of('joiningFeePaise')} example="500" />}
      {section === 'subscription' && (
        <>
          <TextBox {...form.of('reconnectFeePaise')} example="300" />
          <Words tone="quiet">
            {tr(
              'Billed on the joining service when a disconnected subscriber is put back. Empty = no fee.',
            )}
          </Words>
        </>
      )}
      <Boxes of={form} names={['isActive']} />
      <FormFoot form={form} label={tr('Save plan')} />
    </>
  )
}
