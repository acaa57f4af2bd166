/*
 * Runs treatment plans for the dental, physio and vet desks: a plan, its visits, their billing and
 * the list of who is due. Plans and visits are separate records joined by planId. A visit starts
 * as PLANNED with its price fixed, then becomes DONE or SKIPPED, and only a DONE one can be
 * billed. Procedures and their prices come from dated settings for each section. What goes to the
 * phone is put together anew by sentPlan and dueVisits, with phone, counts and tax added but not
 * stored.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import {
  type CareDueVisit,
  type CarePlan,
  type CareProcedure,
  type CareVisit,
  countsOf,
  daysFrom,
  dueOf,
  inTurn,
  listedProcedure,
  type NewPlan,
  type PlannedVisit,
  type RecordedVisit,
  type RepeatedVisits,
} from '#/desks/care/rules/plan'
import type { CareSection } from '#/desks/care/rules/sections'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { chargesGst } from '../bills/chargesGst'
import { checkNames } from '../settings/checkNames'
import { DatedSettings } from '../settings/datedSettings'
import { DeskBills } from '../deskBills/DeskBills'
import { onDraft } from '../deskBills/onDraft'
import { patientBoxes } from '../deskBills/patientBoxes'
import { contacts } from '../parties/parties'
import { phoneOf } from '../parties/phones'
import { treatingDoctor } from '../pharmacy/doctors'
import { rateOf } from '../rates/rateBook'
import { fieldOf } from '../reports/trade/billFacts'

interface Plan extends Omit<NewPlan, 'visits' | 'contactId'> {
  contactId: string | null
  number: string
  status: CarePlan['status']
  startedOn: string
}

/**
 * Price and SAC are copied from the procedure list when the visit is planned, so a later change of
 * the list leaves visits already agreed on as they were.
 */
interface Visit extends Omit<CareVisit, 'id' | 'ratePaise' | 'gstRateBps'> {
  planId: string
  ratePaise: number
  sac: string | null
  /** GST comes on top of its price. Missing where the patient agreed before that was told: the price is all that he pays. */
  withoutGst?: true
  /**
   * Null at first. unbilledPlans searches for done visits where it is still null, and sentPlan
   * gathers a plan's bills from it.
   */
  invoiceId: string | null
}

export const plans = (shop: Shop): Records<Plan> => shop.records<Plan>('carePlan', 'Plan')
const visits = (shop: Shop): Records<Visit> => shop.records<Visit>('careVisit', 'Visit')

/** Each plan of a list asks for its own. */
export const CARE_VISIT_INDEX = `
  CREATE INDEX IF NOT EXISTS care_visits_by_plan ON records (business_id, json_extract(data, '$.planId'))
    WHERE kind = 'careVisit';
`

interface Settings {
  section: CareSection
  procedures: CareProcedure[]
}

const settingsOf = (section: CareSection) =>
  new DatedSettings<Settings>('careSettings', { section, procedures: [] }, { section })

export const proceduresOf = (shop: Shop, section: CareSection): Settings =>
  settingsOf(section).at(shop, shop.madeAt())

/** Care of people and of animals bears no GST; what only makes them look better does. */
const gstOn = (sac: string | null): number => (sac && rateOf(sac, 'SAC')?.rateBps) || 0

/** What is told of it, where the shop charges any. */
const gstTold = (shop: Shop, sac: string | null): { gstRateBps?: number } => {
  // A rate of zero is left out altogether, as is any rate while the shop charges no GST, so the
  // reader sees either a real rate or no field.
  const gstRateBps = gstOn(sac)
  return gstRateBps > 0 && chargesGst(shop) ? { gstRateBps } : {}
}

export const sentProcedures = (shop: Shop, settings: Settings): Settings => ({
  ...settings,
  procedures: settings.procedures.map((one) => ({ ...one, ...gstTold(shop, one.sac) })),
})

export function saveProcedures(
  shop: Shop,
  section: CareSection,
  procedures: CareProcedure[],
  began?: string,
): Settings {
  checkNames(procedures)
  return settingsOf(section).save(shop, { section, procedures }, began)
}

const visitsOf = (shop: Shop, planId: string): Saved<Visit>[] =>
  visits(shop.whole)
    .list({ where: { planId } })
    .toSorted((a, b) => a.seq - b.seq)

/** Each visit has the price of the day on which it is planned. */
function addVisits(
  shop: Shop,
  { id: planId, section }: Saved<Plan>,
  some: readonly PlannedVisit[],
): void {
  const { procedures } = proceduresOf(shop, section)
  // Numbering goes on from the visits already there: with three on the plan, the next two get 4
  // and 5. It is counted once before the loop, since at already counts the ones being added.
  const before = visitsOf(shop, planId).length
  for (const [at, { procedure, ratePaise, ...visit }] of some.entries()) {
    const listed = listedProcedure(procedures, procedure)
    // A typed price wins over the listed one. Zero is a price too, so a free visit passes; only a
    // missing price is refused.
    const price = ratePaise ?? listed?.ratePaise
    if (price === undefined) {
      refuse(422, 'NO_PRICE', `${procedure} is not in the procedure list. Type its price.`)
      return
    }
    visits(shop).add({
      ...visit,
      planId,
      procedure,
      ratePaise: price,
      sac: listed?.sac ?? null,
      withoutGst: true,
      seq: before + at + 1,
      status: 'PLANNED',
      doneOn: null,
      note: null,
      invoiceId: null,
    })
  }
}

export function startPlan(shop: Shop, { visits: some = [], ...sent }: NewPlan): Saved<Plan> {
  const { contactId = null } = sent
  if (contactId) contacts(shop).get(contactId)
  // The plan is saved first because its visits need its id, and its section decides which
  // procedure list prices them.
  const plan = plans(shop).add({
    ...sent,
    contactId,
    // None is ever removed.
    number: `P-${String(plans(shop.whole).count() + 1).padStart(4, '0')}`,
    status: 'OPEN',
    startedOn: indiaDay(shop.madeAt()),
  })
  addVisits(shop, plan, some)
  return plan
}

const checkOpen = ({ status, number }: Plan): void => {
  if (status !== 'OPEN') refuse(409, 'PLAN_CLOSED', `Plan ${number} is closed.`)
}

export function planMore(shop: Shop, id: string, sent: RepeatedVisits): Saved<Plan> {
  const plan = plans(shop).get(id)
  checkOpen(plan)
  const { startOn, everyDays, times, ...visit } = sent
  // One description of a visit is spread over all the days; only plannedOn differs from one to the
  // next.
  addVisits(
    shop,
    plan,
    daysFrom(startOn, everyDays, times).map((plannedOn) => ({ ...visit, plannedOn })),
  )
  return plan
}

/** What was done counts, also where the plan was closed before the phone had a signal. */
export function recordVisit(shop: Shop, id: string, sent: RecordedVisit): Saved<Plan> {
  const visit = visits(shop).get(id)
  const plan = plans(shop).get(visit.planId)
  // PLANNED means moving the visit to another day. That needs an open plan and a visit still
  // waiting, while the other statuses are taken on a closed plan as well.
  if (sent.status === 'PLANNED') {
    checkOpen(plan)
    if (visit.status !== 'PLANNED') {
      refuse(409, 'NOT_PLANNED', `${visit.procedure} is no longer planned.`)
    }
    visits(shop).change(id, { plannedOn: sent.plannedOn })
    return plan
  }
  // DONE is final, and sending the same status again changes nothing, so a phone may repeat its
  // message. A SKIPPED visit can still become DONE, which is how work recorded late gets in after
  // closePlan.
  if (visit.status === 'DONE' || visit.status === sent.status) return plan
  const { status, note = null } = sent
  // Only a done visit brings a day and a tooth. Otherwise doneOn becomes null and the tooth stays
  // as planned; it also stays when a done visit names none.
  const { doneOn = null, toothNo = visit.toothNo ?? null } = sent.status === 'DONE' ? sent : {}
  visits(shop).change(id, { status, doneOn, note, toothNo })
  return plan
}

export function closePlan(shop: Shop, id: string): Saved<Plan> {
  // dueVisits goes by the status of the visit and does not look at that of the plan, so this step
  // is what takes a closed plan off the list of who is expected. Done visits are left alone and
  // can still be billed.
  for (const visit of visitsOf(shop, id)) {
    if (visit.status === 'PLANNED') visits(shop).change(visit.id, { status: 'SKIPPED' })
  }
  return plans(shop).change(id, { status: 'CLOSED' })
}

/**
 * Gives the bill a code where the visit has none. It does not affect the rate: that is looked up
 * from the visit's own SAC, and without one it is zero.
 */
const USUAL_SAC: Readonly<Record<CareSection, string>> = {
  dental: '999312',
  physio: '999314',
  vet: '998351',
}

/** Insurers ask for the doctor and his number. */
function doctorFor(shop: Shop, patientName: string, contactId: string | null | undefined) {
  const payer = contactId ? contacts(shop.whole).find(contactId) : null
  // Who pays for his child has a doctor of his own.
  const isPatient = payer?.displayName.trim().toLowerCase() === patientName.trim().toLowerCase()
  const doctor = treatingDoctor(shop, payer && isPatient ? fieldOf(payer, 'regularDoctor') : '')
  return { doctor: doctor?.name, regNo: doctor?.regNo }
}

const visitBills = new DeskBills<Visit, { contactId?: string }>({
  origin: 'CARE',
  records: visits,
  nameOf: ({ procedure, seq }) => `${seq}. ${procedure}`,
  customerOf: ({ planId }) => planId,
  write: (shop, picked, { contactId }) => {
    // The first visit can speak for all of them because billVisits has already refused visits of
    // any other plan.
    const plan = plans(shop.whole).get(picked[0].planId)
    const { patientName, ageText: age, animalName } = plan
    // The payer kept on the plan goes before the one named for this bill.
    const payerId = plan.contactId ?? contactId
    return {
      contactId: payerId,
      // Whoever comes with an animal is no patient.
      ...(animalName
        ? { tradeFields: { petName: animalName.slice(0, 60) } }
        : patientBoxes({ patientName, age, ...doctorFor(shop, patientName, payerId) })),
      lines: picked.map((visit) => {
        const { id, procedure, toothNo, doneOn, status, sac, ratePaise, withoutGst } = visit
        if (status !== 'DONE') refuse(409, 'NOT_DONE', `${procedure} is not done yet.`)
        const said = [
          procedure,
          toothNo,
          doneOn && dayLabel(doneOn),
          plan.animalName ?? plan.patientName,
        ]
        // A visit marked withoutGst has the tax added: at 18%, 50000 paise become 59000 to pay.
        // Without the mark the customer pays 50000 and the tax is taken out of it.
        return {
          of: id,
          description: said.filter(Boolean).join(', ').slice(0, 500),
          quantity: '1',
          unitPricePaise: ratePaise,
          hsnCode: sac ?? USUAL_SAC[plan.section],
          gstRateBps: gstOn(sac),
          priceIncludesTax: !withoutGst,
        }
      }),
    }
  },
})

export function billVisits(
  shop: Shop,
  id: string,
  visitIds: readonly string[],
  contactId: string | undefined,
): string {
  const plan = plans(shop).get(id)
  if (visitIds.some((visitId) => visits(shop).get(visitId).planId !== id)) {
    refuse(422, 'OTHER_PLAN', 'These visits are of another plan.')
  }
  // Whoever paid for the first visits pays for the next ones, too.
  if (!plan.contactId && contactId) {
    contacts(shop).get(contactId)
    // Saved before the bill is made, and only where the plan had no payer, so a different contact
    // sent later does not replace the first.
    plans(shop).change(id, { contactId })
  }
  return visitBills.make(shop, visitIds, contactId ? { contactId } : {}).id
}

/** Whoever is expected can be called. */
function withPhone(shop: Shop, plan: Saved<Plan>): Saved<Plan> {
  const phone = phoneOf(shop, plan.phone, plan.contactId)
  return phone ? { ...plan, phone } : plan
}

export function sentPlan(shop: Shop, plan: Saved<Plan>): CarePlan {
  const all = visitsOf(shop, plan.id)
  const patient = plan.contactId ? contacts(shop.whole).find(plan.contactId) : null
  const allergy = patient && fieldOf(patient, 'allergy')
  // Several visits may stand on one bill; the set lists that bill once, and visits without a bill
  // add nothing.
  const billIds = new Set(all.flatMap(({ invoiceId }) => invoiceId ?? []))
  return {
    ...withPhone(shop, plan),
    ...(allergy && { allergy }),
    ...countsOf(all),
    visits: all.map(({ planId: _plan, sac, withoutGst, ...visit }) => ({
      ...visit,
      ...(withoutGst && gstTold(shop, sac)),
    })),
    invoices: [...billIds].map((id) => {
      const { invoiceNumber } = bills(shop.whole).get(id)
      return { id, invoiceNumber: invoiceNumber ?? null }
    }),
  }
}

/** The plans with something done of which no bill was issued. */
export function unbilledPlans(shop: Shop): ReadonlySet<string> {
  const all = visits(shop.whole)
  // A done visit counts as unbilled when it has no bill, and also when onDraft names it. A plan
  // found both ways appears once in the set.
  const some = [
    ...all.list({ where: { status: 'DONE', invoiceId: null } }),
    ...[...onDraft(shop, 'careVisit')].map((id) => all.get(id)),
  ]
  return new Set(some.map(({ planId }) => planId))
}

/** Planned visits that are late or come in the next days, the soonest first. */
export function dueVisits(shop: Shop, days: number, section?: CareSection): CareDueVisit[] {
  const today = indiaDay(shop.db.now())
  const waiting = visits(shop).list({ where: { status: 'PLANNED' } })
  // Grouping first means that each plan and its phone are looked up once, however many of its
  // visits are waiting.
  const due = [...Map.groupBy(waiting, ({ planId }) => planId)].flatMap(([planId, some]) => {
    const plan = plans(shop).find(planId)
    // Visits whose plan is not found are passed over rather than failing the whole list. Without a
    // section, the plans of all desks are taken.
    if (!plan || (section && plan.section !== section)) return []
    return dueOf({ ...withPhone(shop, plan), ...countsOf(some), visits: some }, today, days)
  })
  return inTurn(due)
}
