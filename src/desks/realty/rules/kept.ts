/*
 * Works out what each realty write does to the kept list of units and to the summary. A write on a
 * unit goes through becomes, which finds the unit, lays the change over it, lets reckoned derive
 * tax, TDS and sums again, and moves the totals by the difference. A new unit takes the same way
 * without a unit before it. Stage amounts come from partsOf, so a fresh schedule adds up to the
 * agreement price.
 */
import {
  adds,
  type Change,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type { RealtyStage, RealtyTotals, RealtyUnit, RealtyUnitBody, StageBody } from '../types'
import { partsOf } from './amounts'
import { affordableProblems, KEEPS_GST, tdsApplies, tdsOf, treatmentOf } from './unitTax'

interface StepBody {
  buyerContactId?: string
  bookedOn?: string
  stages?: readonly StageBody[]
  on?: string | null
}

const units = keptList<RealtyUnit>({
  route: '/realty/units',
  fits: (unit, { status, search }) =>
    isAsked(status, unit.status) &&
    hasWords(search, unit.projectName, unit.block, unit.unitNo, unit.buyerName),
})

const sumOf = (stages: readonly RealtyStage[]): number =>
  stages.reduce((sum, { amountPaise }) => sum + amountPaise, 0)

/** A unit with all that follows from what was typed. */
function reckoned(unit: RealtyUnit): RealtyUnit {
  const problems = affordableProblems(unit)
  // Counts stages billed elsewhere too, as stagesOf gives them the status BILLED.
  const billed = unit.stages.filter(({ status }) => status === 'BILLED')
  // An empty treatment counts as billed with GST. A stage billed elsewhere starts with an empty
  // one, so a completed flat with such a stage stays at its rate and does not become OUTSIDE.
  const wasBilledBefore = billed.some(({ gst }) => gst.treatment !== 'OUTSIDE')
  const treatment = treatmentOf(unit, wasBilledBefore)
  // Only for a unit whose completion day would have taken it outside GST, had nothing been billed
  // with GST before. A plot is OUTSIDE anyway and gets no notice.
  const review = unit.completionOn && wasBilledBefore && treatment !== 'OUTSIDE' ? KEEPS_GST : null
  // A stage with a bill from here keeps the GST and TDS it was billed with. The others follow the
  // unit: when the price goes from 49 to 51 lakh rupees, their TDS goes from 0 to 1%.
  const stages = unit.stages.map((stage) =>
    stage.status === 'BILLED' && !stage.billedBefore
      ? stage
      : { ...stage, gst: { treatment, review }, tdsPaise: tdsOf(unit, stage) },
  )
  return {
    ...unit,
    affordableQualifies: problems.length === 0,
    affordableProblems: problems,
    tdsApplies: tdsApplies(unit),
    billedPaise: sumOf(billed),
    toBillPaise: sumOf(stages) - sumOf(billed),
    stages,
  }
}

/** What a unit is in the sums of all. */
function countedIn({ status, stages, billedPaise, toBillPaise }: RealtyUnit): RealtyTotals {
  // The agreed sum below is that of the stages, not agreementPaise, so a unit without a schedule
  // adds nothing to it.
  const late = stages.filter(({ overdue }) => overdue)
  return {
    available: status === 'AVAILABLE' ? 1 : 0,
    booked: status === 'BOOKED' ? 1 : 0,
    possessed: status === 'POSSESSED' ? 1 : 0,
    agreedPaise: billedPaise + toBillPaise,
    billedPaise,
    toBillPaise,
    overdueStages: late.length,
    overduePaise: sumOf(late),
  }
}

/**
 * The type check refuses a wrong name but not a forgotten one: a total that is not listed here is
 * not moved by counted.
 */
const TOTALS = [
  'available',
  'booked',
  'possessed',
  'agreedPaise',
  'billedPaise',
  'toBillPaise',
  'overdueStages',
  'overduePaise',
] as const satisfies readonly (keyof RealtyTotals)[]

const counted = (after: RealtyUnit, before?: RealtyUnit): Change =>
  rewrites<RealtyTotals>('/realty/summary', (now) => {
    // Takes the unit out as it was and puts it in as it is. With 5 available and 2 booked, a
    // booking gives 5 + 0 - 1 = 4 and 2 + 1 - 0 = 3. A new unit has nothing to take out.
    const [is, was] = [countedIn(after), before && countedIn(before)]
    return Object.fromEntries(
      TOTALS.map((name) => [name, now[name] + is[name] - (was?.[name] ?? 0)]),
    )
  })

function becomes(
  { id, find }: Written<unknown>,
  change: (unit: RealtyUnit) => Partial<RealtyUnit>,
): Change[] {
  // Without the unit as it was there is no difference to reckon, so the summary is left alone too.
  const before = find(units, id)
  if (!before) return []
  const after = reckoned({ ...before, ...change(before) })
  return [changes(units, id, after), counted(after, before)]
}

/** The schedule as it was typed. */
function stagesOf(
  { agreementPaise }: Pick<RealtyUnit, 'agreementPaise'>,
  { rowId, day }: Written<unknown>,
  stages: readonly StageBody[],
): readonly RealtyStage[] {
  // Split in one go, so that rounding is made up from stage to stage. 450000000 paise by 1000,
  // 2000 and 7000 give 45000000, 90000000 and 315000000.
  const amounts = partsOf(
    agreementPaise,
    stages.map(({ shareBps }) => shareBps),
  )
  // Days are compared as text, year first, and a stage due on the day of the write is not yet
  // overdue. The empty treatment and the zero TDS stand only until reckoned fills them in.
  return stages.map((stage, place) => ({
    ...stage,
    id: rowId(place),
    amountPaise: amounts[place] ?? 0,
    overdue: Boolean(!stage.billedBefore && stage.dueOn && stage.dueOn < day),
    status: stage.billedBefore ? 'BILLED' : 'PENDING',
    gst: { treatment: '' },
    tdsPaise: 0,
  }))
}

/** Another price is asked for in the stages that no issued bill has. */
function atPrice(
  { agreementPaise: before, stages }: RealtyUnit,
  agreementPaise: number = before,
): readonly RealtyStage[] {
  const isOpen = ({ invoiceNumber, billedBefore }: RealtyStage) => !invoiceNumber && !billedBefore
  const open = stages.filter(isOpen)
  // What the fixed stages leave of the new price. It must come to at least one paisa for each open
  // stage, or the stages stay as they are.
  const left = agreementPaise - sumOf(stages.filter((stage) => !isOpen(stage)))
  // The server refuses less than is billed already.
  if (agreementPaise === before || left < open.length) return stages
  // The open shares are weighed against each other, not against 10000. With 10% of 10000000 billed
  // and 30% and 60% open, a price of 10900000 leaves 9900000, split into 3300000 and 6600000.
  const amounts = partsOf(
    left,
    open.map(({ shareBps }) => shareBps),
  )
  // A fixed stage is not found in open, so its place is -1, no amount is there, and it keeps its
  // own.
  return stages.map((stage) => ({
    ...stage,
    amountPaise: amounts[open.indexOf(stage)] ?? stage.amountPaise,
  }))
}

export const realty = deskKeep(['/realty'], {
  'POST /realty/units': does<RealtyUnitBody>(({ body, newId }) => {
    // The flags and sums are only there to make a whole unit; reckoned overwrites them. There are
    // no stages until the unit is booked.
    const unit = reckoned({
      ...body,
      id: newId,
      updatedAt: '',
      status: 'AVAILABLE',
      affordableQualifies: true,
      affordableProblems: [],
      tdsApplies: false,
      billedPaise: 0,
      toBillPaise: 0,
      stages: [],
    })
    return [adds(units, unit), counted(unit)]
  }),
  'PATCH /realty/units/{id}': does<Partial<RealtyUnitBody>>((write) =>
    becomes(write, (unit) => ({
      ...write.body,
      stages: atPrice(unit, write.body.agreementPaise),
    })),
  ),
  'POST /realty/units/{id}/(book|cancel-booking|completion|possession)': does<StepBody>((write) => {
    const { action, body, known } = write
    // A completion sent without a day therefore clears the one that was kept.
    const { on = null, bookedOn = null, stages = [] } = body
    if (action === 'completion') return becomes(write, () => ({ completionOn: on }))
    if (action === 'possession') {
      return becomes(write, () => ({ status: 'POSSESSED', possessionOn: on }))
    }
    // The completion day stays, since it belongs to the building and not to the buyer.
    if (action === 'cancel-booking') {
      return becomes(write, () => ({
        status: 'AVAILABLE',
        buyerName: null,
        bookedOn: null,
        stages: [],
      }))
    }
    // The write carries only the id of the buyer; the name is null when the contact is not known
    // here.
    return becomes(write, (unit) => ({
      status: 'BOOKED',
      buyerName: known(body.buyerContactId)?.name ?? null,
      bookedOn,
      stages: stagesOf(unit, write, stages),
    }))
  }),
  'PUT /realty/units/{id}/schedule': does<{ stages: readonly StageBody[] }>((write) =>
    becomes(write, (unit) => ({ stages: stagesOf(unit, write, write.body.stages) })),
  ),
})
