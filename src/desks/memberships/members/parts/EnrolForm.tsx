/*
 * Collects what is needed to enrol a customer: who pays, the plan, the start day and whatever that
 * plan asks for. All answers live in the form from useEnrolForm, which the smaller parts share;
 * the plans are loaded apart and the chosen one is looked up by its id. From the start day, the
 * plan's cycle and the day the shop was opened here, the code works out what to say about the
 * first bill and whether to offer leaving it out.
 */
import { todayIso } from '#/billing/calendarDay'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { usePartyName } from '#/desks/kit/usePartyName'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { runsBusiness } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { offeredFeePlans } from '../../client'
import { InstalmentsPicker } from '../../fees/parts/InstalmentsPicker'
import type { DeskProps } from '../../parts/deskProps'
import { termText } from '../../parts/memberTexts'
import { cycleWord, type FeePlan } from '../../rules/enrolment'
import { periodFromOn } from '../../rules/enrolmentDates'
import type { EnrolStart } from '../../rules/enrolStart'
import { MemberFields } from './MemberFields'
import { useEnrolForm } from './useEnrolForm'

interface EnrolFormProps extends DeskProps {
  /**
   * May be undefined; a customer's name in it is handed to usePartyName along with the chosen
   * payer.
   */
  start: EnrolStart | undefined
  onSaved: (id: string) => void
  /**
   * Called from the button that stands in place of the chips when none of the loaded plans fits
   * the sections.
   */
  onPlans: () => void
}

/**
 * The text on a plan's chip; the price is kept in paise and formatted only here.
 */
const planWords = (plan: FeePlan): string =>
  dotted([plan.name, formatPaise(plan.pricePaise), termText(plan)])

/** When its bills are made, and what is on the first one. */
function billsOfPlan(plan: FeePlan, hasJoined: boolean): string {
  const { billingMode, durationDays, cycle, joiningFeePaise } = plan
  // A pack of 30 days reads "A 30-day pack", a recurring plan names its cycle in lower case to fit
  // mid-sentence, and any other mode is told as a single fee.
  const bills =
    billingMode === 'pack'
      ? trf('A {0}-day pack: the first bill is made now; renew it when it ends.', durationDays ?? 0)
      : billingMode === 'recurring'
        ? trf(
            'Billed {0}: the first bill is made now, then one each period for you to issue.',
            tr(cycleWord(cycle)).toLowerCase(),
          )
        : tr('One fee: one bill is made now.')
  // The joining fee is added only when the plan has one and it was not paid earlier: with 50000
  // paise and hasJoined false, a second sentence names 500 rupees.
  return joiningFeePaise === null || hasJoined
    ? bills
    : `${bills} ${trf('The joining fee ({0}) is on the first bill.', formatPaise(joiningFeePaise))}`
}

/** Enrols a customer on a plan. The first bill is made as a draft. */
export function EnrolForm({ words, sections, start, onSaved, onPlans }: EnrolFormProps) {
  const load = useLoad(offeredFeePlans)
  const form = useEnrolForm(start, onSaved)
  const payer = form.of('contactId')
  const name = usePartyName(payer.value, start?.customer?.name)
  const chosen = form.of('feePlanId').value
  // Undefined until the plans have loaded and one is chosen; the bill text and the plan's own
  // parts wait for it.
  const plan = load.data?.items.find(({ id }) => id === chosen)
  // Undefined while the business is not known, and then nobody counts as a member from before.
  const since = useBusiness()?.createdAt
  const startOn = form.of('startOn').value
  // Both sides are day strings, so they compare as text. createdAt is first turned into a day in
  // India. For a shop opened on the 10th, a start on the 9th is true and a start on the 10th is
  // false.
  const isOfOldRegister = since !== undefined && startOn < indiaDay(since)
  // Only a recurring plan can be billed from a later day than it started; periodFromOn works that
  // day out from the start, the cycle and today. A pack or a single fee keeps the start day.
  const billedFrom =
    plan?.billingMode === 'recurring' ? periodFromOn(startOn, plan.cycle, todayIso()) : startOn
  // Can be true only for a recurring plan, since otherwise both days are the same. It brings up
  // the note on unbilled days, unless no bill is to be made at all.
  const isLate = billedFrom > startOn
  // Said before the day was changed, it holds no longer: the bill is made.
  const isPaidBefore = isOfOldRegister && form.of('paidBefore').value
  // Joining was paid with the first of the periods before this one.
  const hasJoined = isOfOldRegister && isLate
  return (
    <>
      <Section>{tr('Who pays (customer)')}</Section>
      <CustomerField
        value={payer.value && { ...payer.value, name }}
        onChange={payer.onChange}
        disabled={form.busy}
      />
      <Section>{tr('Plan')}</Section>
      <Card gap={6}>
        <Answer load={load} rows={2}>
          {({ items }) => {
            // The loaded list holds plans of other sections too; only those this desk works with
            // are offered.
            const offered = items.filter(({ section }) => sections.includes(section))
            if (offered.length === 0) {
              return (
                <>
                  <Words>{tr('No plan yet.')}</Words>
                  <Btn kind="ghost" label={tr(words.newPlan)} onPress={onPlans} />
                </>
              )
            }
            // A press puts the plan and the two resets in one call, so the form is not left with
            // the new plan and the old plan's instalments.
            return (
              <Chips
                options={offered.map((one) => [one.id, planWords(one)] as const)}
                value={chosen ?? ''}
                // What was typed of a member of another kind means nothing here.
                onChange={(feePlanId) =>
                  form.put({ feePlanId, tradeFields: null, instalments: null })
                }
              />
            )
          }}
        </Answer>
        {plan && <Words>{billsOfPlan(plan, hasJoined)}</Words>}
        <DatePick
          {...form.of('startOn')}
          onChange={(day) => form.of('startOn').onChange(day || todayIso())}
        />
        {isLate && !isPaidBefore && (
          <Words tone="quiet">
            {trf(
              'The first bill is from {0} on. What was due before that day is not billed.',
              fmtDay(billedFrom),
            )}
          </Words>
        )}
        {plan?.termFrom && plan.termTill && (
          <Words tone="quiet">
            {trf(
              'A term plan: every student ends on {0}. The start day must be inside the term ({1} to {0}).',
              fmtDay(plan.termTill),
              fmtDay(plan.termFrom),
            )}
          </Words>
        )}
      </Card>
      {isOfOldRegister && <PaidBefore form={form} />}
      {plan && <PlanParts form={form} plan={plan} />}
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot
        form={form}
        label={isPaidBefore ? tr('Add') : tr('Enrol and make the first bill')}
      />
    </>
  )
}

/** For whoever was a member before the shop kept its books here. */
function PaidBefore({ form }: Pick<PlanPartsProps, 'form'>) {
  const business = useBusiness()
  // Both are needed: the right to cancel bills and a role that runs the business. Leaving out the
  // first bill is offered to nobody else.
  const mayCancel = canDo(useMyBoxes(), 'billing.cancel') && runsBusiness(business)
  const { value, onChange } = form.of('paidBefore')
  // Must stay below the hooks: React needs them called in the same order on every render, also
  // when nothing is drawn.
  if (!mayCancel) return null
  return (
    <Card>
      <ToggleLine value={value ?? false} onChange={onChange} disabled={form.busy}>
        <Words>{tr('Paid in the old register: make no bill')}</Words>
      </ToggleLine>
    </Card>
  )
}

interface PlanPartsProps {
  /**
   * Taken from the hook's own return type, so the parts follow when the form changes. PaidBefore
   * borrows this field alone, as it needs no plan.
   */
  form: ReturnType<typeof useEnrolForm>
  plan: FeePlan
}

/** What else a plan asks for. */
function PlanParts({ form, plan }: PlanPartsProps) {
  // The id is the key of InstalmentsPicker, so another plan mounts a fresh picker and nothing it
  // held for the old plan stays. With seats at 1 the note about other people is left out; at 3 it
  // says "A plan for 3 people".
  const { id, section, seats, sessions } = plan
  const fields = form.of('tradeFields')
  // The sessions note ends in null instead of using &&, because a bare 0 outside a text element is
  // an error in React Native.
  return (
    <>
      <InstalmentsPicker
        key={id}
        plan={plan}
        startOn={form.of('startOn').value}
        value={form.of('instalments').value}
        onChange={form.of('instalments').onChange}
      />
      {section === 'gym' && (
        <Words tone="quiet">
          {tr(
            'Leave Member no. empty: the next number (GYM-0001, GYM-0002…) is given automatically.',
          )}
        </Words>
      )}
      {seats > 1 && (
        <Words tone="quiet">
          {trf(
            'A plan for {0} people: write the names of the others in "Others on this plan".',
            seats,
          )}
        </Words>
      )}
      <MemberFields
        section={section}
        seats={seats}
        value={fields.value}
        onChange={fields.onChange}
      />
      {sessions ? (
        <Words tone="quiet">
          {sessions === 1
            ? trf('This pack includes {0} session. The desk ticks each one off.', sessions)
            : trf('This pack includes {0} sessions. The desk ticks each one off.', sessions)}
        </Words>
      ) : null}
    </>
  )
}
