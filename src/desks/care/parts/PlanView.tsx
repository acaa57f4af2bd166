/*
 * Shows one care plan with its facts, its bills and its visits, and lets an open plan get more
 * visits or be closed. PlanView loads the plan by id and hands it to Shown, which passes the same
 * object to Facts, Visits and MoreVisits, so figures and list come from one answer. MoreVisits
 * makes a second load, of the section's settings, because its form needs the procedure list for
 * suggestions and prices. After a save the two onSaved callbacks here do nothing: this code itself
 * neither reloads nor leaves the page.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { closeCarePlan, getCarePlan, getCareSettings, repeatCareVisits } from '../client'
import { VISITS } from '../rules/boxes'
import { type CarePlan, paidInAll, SPECIES, visitsProblem } from '../rules/plan'
import { type CareSection, words } from '../rules/sections'
import { VisitBoxes } from './VisitBoxes'
import { Visits } from './Visits'

interface PlanViewProps {
  section: CareSection
  id: string
}

export function PlanView({ section, id }: PlanViewProps) {
  const load = useLoad(() => getCarePlan(id), [id])
  return <Answer load={load}>{(plan) => <Shown section={section} plan={plan} />}</Answer>
}

interface ShownProps {
  section: CareSection
  plan: CarePlan
}

function Shown({ section, plan }: ShownProps) {
  // CarePlan may lack invoices, so the default keeps the map below from failing and simply draws
  // no bill buttons. The open status guards the form and the close button, but not billing: Visits
  // offers a bill for a closed plan too.
  const { id, number, status, invoices = [] } = plan
  const openBill = useOpenBill()
  return (
    <>
      <Facts section={section} plan={plan} />
      {invoices.map((bill) => (
        <BtnRow key={bill.id}>
          <Btn
            flex={1}
            kind="ghost"
            label={`${tr('Bill')}: ${bill.invoiceNumber ?? tr('Draft')}`}
            onPress={() => openBill(bill.id)}
          />
        </BtnRow>
      ))}
      <Section>{tr(words(section).visits)}</Section>
      <Visits section={section} plan={plan} />
      {status === 'OPEN' && (
        <>
          <MoreVisits section={section} plan={plan} />
          <BtnRow>
            <DeedButton
              kind="danger"
              label={tr('Close the plan')}
              title={tr('Close this plan? Its planned visits are skipped.')}
              asks={number}
              sends={`POST /care/plans/${id}/close`}
              doing={tr('close plans')}
              send={(keyed) => closeCarePlan(id, keyed)}
              onSaved={() => undefined}
            />
          </BtnRow>
        </>
      )}
    </>
  )
}

function Facts({ section, plan }: ShownProps) {
  const { patientName, ageText, phone, animalName, species, breed, visits = [] } = plan
  // Counted from the visits and not from the plan's own done and planned fields, so the line
  // agrees with the cards below. Two done, one planned and one skipped read as 2 done, 1 planned.
  const countOf = (status: string) => visits.filter((visit) => visit.status === status).length
  // Skipped visits go out before the adding, so one of them without a price cannot make the total
  // unknown. paidInAll gives null as soon as a remaining visit has no price, and 0 for no visits;
  // the row is hidden for both.
  const totalPaise = paidInAll(visits.filter(({ status }) => status !== 'SKIPPED'))
  // SPECIES holds pairs of code and word, so index 1 turns DOG into Dog. A missing or unlisted
  // species gives undefined, and the word is then not translated.
  const speciesWord = SPECIES.find(([one]) => one === species)?.[1]
  return (
    <Card gap={6}>
      <KV
        strong
        label={tr('Status')}
        value={plan.status === 'OPEN' ? trc('state', 'Open') : tr('Closed')}
      />
      <KV label={tr('Plan no.')} value={dotted([plan.number, fmtDay(plan.startedOn)])} />
      <KV
        label={tr(words(section).patient)}
        value={dotted([[patientName, ageText].filter(Boolean).join(', '), phone])}
      />
      {animalName && (
        <KV
          label={tr('Animal')}
          value={dotted([animalName, speciesWord && tr(speciesWord), breed])}
        />
      )}
      {plan.allergy && <KV strong label={tr('Allergies')} value={plan.allergy} />}
      {plan.diagnosis && <KV label={tr('Problem')} value={plan.diagnosis} />}
      <KV
        label={tr(words(section).visits)}
        value={trf('{0} done, {1} planned', countOf('DONE'), countOf('PLANNED'))}
      />
      {totalPaise ? <KV label={tr('Total')} value={formatPaise(totalPaise)} /> : null}
    </Card>
  )
}

function MoreVisits({ section, plan: { id } }: ShownProps) {
  const settings = useLoad(() => getCareSettings(section), [section])
  // Until the settings have come the list is empty, so a typed procedure counts as unlisted and
  // check asks for its price.
  const list = settings.data?.procedures ?? []
  const form = useDeskForm({
    sends: `POST /care/plans/${id}/repeat`,
    fields: VISITS,
    start: { startOn: todayIso(), everyDays: 7, times: 1 },
    doing: tr('plan visits'),
    // visitsProblem answers null when no procedure is typed, so that case has to be caught here
    // first or an empty form would pass. Its other answers are keys still to be translated, hence
    // tr around them.
    check: (typed) => {
      if (typed.procedure === null) return tr('Type the procedure.')
      const problem = visitsProblem(list, typed)
      return problem && tr(problem)
    },
    // An empty price gets no default on purpose: it stays out, and the visit takes the price of
    // the procedure list.
    send: ({ procedure = '', startOn = '', everyDays = 1, times = 1, ...visit }, keyed) =>
      repeatCareVisits(id, { ...visit, procedure, startOn, everyDays, times }, keyed),
    onSaved: () => undefined,
  })
  return (
    <>
      <Section>{tr('Plan more visits')}</Section>
      <VisitBoxes of={form} section={section} list={list} />
      <FormFoot form={form} label={tr('Plan the visits')} />
    </>
  )
}
