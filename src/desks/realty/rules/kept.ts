import {
  adds,
  changes,
  deskKeep,
  does,
  keptList,
  rewrites,
  type Written,
} from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type { RealtyStage, RealtyTotals, RealtyUnit, RealtyUnitBody, StageBody } from '../types'

interface StepBody {
  buyerContactId?: string
  bookedOn?: string
  stages?: readonly StageBody[]
  on?: string
}

const units = keptList<RealtyUnit>({
  route: '/realty/units',
  fits: (unit, { status, search }) =>
    isAsked(status, unit.status) &&
    hasWords(search, unit.projectName, unit.block, unit.unitNo, unit.buyerName),
})

/** The schedule as it was typed. Tax and the exact shares are the server's. */
const stagesOf = (
  unit: RealtyUnit,
  { newId }: Pick<Written<unknown>, 'newId'>,
  stages: readonly StageBody[],
): readonly RealtyStage[] =>
  stages.map((stage, place) => ({
    ...stage,
    id: `${newId}${place}`,
    amountPaise: Math.round((unit.agreementPaise * stage.shareBps) / 10_000),
    overdue: false,
    status: 'PENDING',
    gst: { treatment: '' },
    tdsPaise: 0,
  }))

const FIELD = { AVAILABLE: 'available', BOOKED: 'booked', POSSESSED: 'possessed' } as const

const counted = (from: RealtyUnit['status'] | null, to: RealtyUnit['status']) =>
  rewrites<RealtyTotals>('/realty/summary', (now) => ({
    ...(from && { [FIELD[from]]: now[FIELD[from]] - 1 }),
    [FIELD[to]]: now[FIELD[to]] + 1,
  }))

export const realty = deskKeep(['/realty'], {
  'POST /realty/units': does<RealtyUnitBody>(({ body }) => [
    adds(units, {
      ...body,
      updatedAt: '',
      status: 'AVAILABLE',
      // The server looks into that.
      affordableQualifies: true,
      affordableProblems: [],
      tdsApplies: false,
      billedPaise: 0,
      toBillPaise: 0,
      stages: [],
    }),
    counted(null, 'AVAILABLE'),
  ]),
  'PATCH /realty/units/{id}': does<Partial<RealtyUnitBody>>(({ id, body }) =>
    changes(units, id, body),
  ),
  'POST /realty/units/{id}/(book|cancel-booking|completion|possession)': does<StepBody>((write) => {
    const { id, action, body, known } = write
    const { on, bookedOn, stages = [] } = body
    if (action === 'completion') return changes(units, id, { completionOn: on })
    if (action === 'possession') {
      return [
        changes(units, id, { status: 'POSSESSED', possessionOn: on }),
        counted('BOOKED', 'POSSESSED'),
      ]
    }
    if (action === 'cancel-booking') {
      const free = { buyerName: null, bookedOn: null, stages: [], toBillPaise: 0 }
      return [changes(units, id, { status: 'AVAILABLE', ...free }), counted('BOOKED', 'AVAILABLE')]
    }
    return [
      changes(units, id, {
        status: 'BOOKED',
        buyerName: known(body.buyerContactId)?.name,
        bookedOn,
      }),
      changes(units, id, (unit) => ({
        stages: stagesOf(unit, write, stages),
        toBillPaise: unit.agreementPaise,
      })),
      counted('AVAILABLE', 'BOOKED'),
    ]
  }),
  'PUT /realty/units/{id}/schedule': does<{ stages: readonly StageBody[] }>((write) =>
    changes(units, write.id, (unit) => ({ stages: stagesOf(unit, write, write.body.stages) })),
  ),
})
