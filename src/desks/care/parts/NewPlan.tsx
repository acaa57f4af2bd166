/*
 * The form that starts a treatment plan, with its first visits if a procedure is given. The
 * section's procedure list is loaded beside it and used both for the boxes and for checking what
 * is typed. On sending, the flat form is split into the patient, the animal and the visits, and
 * the id of the new plan goes to onSaved.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { getCareSettings, startCarePlan } from '../client'
import { PLAN } from '../rules/boxes'
import { daysFrom, visitsProblem } from '../rules/plan'
import { type CareSection, words } from '../rules/sections'
import { VisitBoxes } from './VisitBoxes'

interface NewPlanProps {
  section: CareSection
  onSaved: (id: string) => void
}

export function NewPlan({ section, onSaved }: NewPlanProps) {
  const settings = useLoad(() => getCareSettings(section), [section])
  // Empty while loading as well, so the note about an empty list looks at the loaded data instead
  // and does not flash up too early.
  const list = settings.data?.procedures ?? []
  const isVet = section === 'vet'
  const form = useDeskForm({
    sends: 'POST /care/plans',
    record: section,
    fields: PLAN,
    start: { startOn: todayIso(), everyDays: 7, times: 1 },
    doing: tr('start plans'),
    // Stops at the first problem, from the patient down to the visits. The animal's name and kind
    // are asked for only at the vet.
    check: ({ customer, walkIn, animalName, species, ...typed }) => {
      if (!customer && !walkIn) return tr('Choose the customer, or type a name.')
      if (isVet && !animalName) return tr("Type the animal's name.")
      if (isVet && !species) return tr('Say which animal it is.')
      const problem = visitsProblem(list, typed)
      return problem && tr(problem)
    },
    send: (plan, keyed) => {
      const { customer, walkIn, animalName, species, breed, ...known } = plan
      // Takes the visit's fields out, so that what remains in about, such as the phone and the
      // diagnosis, goes to the plan itself.
      const { procedure, ratePaise, toothNo, startOn, everyDays = 1, times = 1, ...about } = known
      // No procedure means no visit. A price of 0 is sent, since only an undefined one is left
      // out; an empty tooth number is dropped.
      const visit = procedure && {
        procedure,
        ...(ratePaise !== undefined && { ratePaise }),
        ...(toothNo && { toothNo }),
      }
      // A chosen customer wins over a typed name, which may still be in the form after its box is
      // hidden. Each day from daysFrom becomes a visit with the same procedure, price and tooth;
      // without a procedure or a start day, visits is left out and can be planned later.
      return startCarePlan(
        {
          ...about,
          section,
          patientName: customer?.name ?? walkIn ?? '',
          ...(customer && { contactId: customer.serverId }),
          ...(isVet && animalName && species && { animalName, species, ...(breed && { breed }) }),
          ...(visit &&
            startOn && {
              visits: daysFrom(startOn, everyDays, times).map((plannedOn) => ({
                plannedOn,
                ...visit,
              })),
            }),
        },
        keyed,
      )
    },
    onSaved: ({ id }) => onSaved(id),
  })
  // Decides whether the box for a typed name is shown; emptying the customer field sets null and
  // brings it back.
  const customer = form.of('customer')
  return (
    <>
      {settings.data?.procedures.length === 0 && (
        <Note>
          {tr(
            'Your procedure list is empty. Add your procedures and prices on the Procedures page, or type a procedure and its price below.',
          )}
        </Note>
      )}
      <Section>{tr(words(section).patient)}</Section>
      <CustomerField
        value={customer.value}
        onChange={customer.onChange}
        onEmpty={() => customer.onChange(null)}
        disabled={form.busy}
      />
      {!customer.value && <Boxes of={form} names={['walkIn']} />}
      <Boxes of={form} names={['phone', 'ageText']} />
      {isVet && <Boxes of={form} names={['animalName', 'species', 'breed']} />}
      <Boxes of={form} names={['diagnosis']} />
      <Section>{tr('Plan the visits')}</Section>
      <Note>{tr('Leave the procedure empty to plan the visits later.')}</Note>
      <VisitBoxes of={form} section={section} list={list} />
      <FormFoot form={form} label={tr('Start the plan')} />
    </>
  )
}
