/*
 * Lists the fee plans of a shop, and opens PlanForm to add one or to change one from its entry.
 * Above the list stand the class cards, for coaching and for subscriptions, when the shop has
 * those sections. Register reads the plans page by page, and factsOf writes the line under each
 * name.
 */
import { useHasGst } from '#/billing/useSeller'
import { formatPaise } from '#/billing/units'
import { Entry } from '#/desks/kit/Entry'
import { Register } from '#/desks/kit/Register'
import { tr, trc, trf } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { listFeePlans } from '../../client'
import type { DeskProps } from '../../parts/deskProps'
import { termText } from '../../parts/memberTexts'
import { type FeePlan, SECTION_WORDS } from '../../rules/enrolment'
import { ClassesCard } from './ClassesCard'
import { PlanForm } from './PlanForm'

const sessionsText = (count: number | null): string | null => {
  // Both null and 0 give no text: 1 reads "1 session" and 10 reads "10 sessions".
  if (!count) return null
  return count === 1 ? trf('{0} session', count) : trf('{0} sessions', count)
}

/**
 * A plan that is switched off shows that in place of its section. Seats are mentioned from two up,
 * so a gym plan for one person without sessions comes down to its term and its section.
 */
const factsOf = (plan: FeePlan): string => {
  const { isActive, section, seats, sessions } = plan
  return dotted([
    termText(plan),
    isActive ? tr(SECTION_WORDS[section]) : tr('Switched off'),
    seats > 1 && trf('{0} people', seats),
    sessionsText(sessions),
  ])
}

/** What a shop offers: each enrolment is on one of these plans. */
export function PlansTab({ words, sections }: Pick<DeskProps, 'words' | 'sections'>) {
  // Only picks the explanation shown while there is no plan: a shop with GST is told about the SAC
  // code, another one just what a plan is.
  const hasGst = useHasGst()
  // The count of enrolled people is tested against undefined, so a plan with 0 still shows its 0,
  // while a plan that came without a count shows no line.
  return (
    <>
      {sections.includes('coaching') && <ClassesCard />}
      {sections.includes('subscription') && <ClassesCard section="subscription" />}
      <Register
        read={(page) => listFeePlans(false, page)}
        add={{ label: tr(words.newPlan), form: <PlanForm sections={sections} /> }}
        empty={{
          title: tr('No plan yet.'),
          body: hasGst
            ? tr(
                'A plan is billed as a service, whose SAC code decides the GST. Ask your CA for the SAC code.',
              )
            : tr('A plan says what somebody pays, and how often.'),
        }}
        renderEntry={(plan) => (
          <Entry
            key={plan.id}
            item={plan}
            name={plan.name}
            what={factsOf(plan)}
            form={<PlanForm plan={plan} sections={sections} />}
          >
            <KV strong label={trc('plan', 'Fee')} value={formatPaise(plan.pricePaise)} />
            {plan.enrolled !== undefined && (
              <KV label={tr('Enrolled')} value={String(plan.enrolled)} />
            )}
          </Entry>
        )}
      />
    </>
  )
}
