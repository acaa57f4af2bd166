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

interface UnitBody {
  projectName: string
  unitNo: string
  kind: string
  agreementPaise: number
  block?: string
}

interface StageBody {
  label: string
  shareBps: number
  dueOn?: string
}

interface Stage extends StageBody {
  id: string
  amountPaise: number
  overdue: boolean
  status: 'PENDING' | 'BILLED'
  gst: { treatment: string }
  tdsPaise: number
}

interface Unit extends UnitBody {
  id: string
  status: 'AVAILABLE' | 'BOOKED' | 'POSSESSED'
  buyerName?: string | null
  bookedOn?: string | null
  billedPaise: number
  toBillPaise: number
  completionOn?: string | null
  possessionOn?: string | null
  stages: readonly Stage[]
}

interface Totals {
  available: number
  booked: number
  possessed: number
}

interface StepBody {
  buyerContactId?: string
  bookedOn?: string
  stages?: readonly StageBody[]
  on?: string
}

const units = keptList<Unit>({
  route: '/realty/units',
  fits: (unit, { status, search }) =>
    isAsked(status, unit.status) &&
    hasWords(search, unit.projectName, unit.block, unit.unitNo, unit.buyerName),
})

/** The schedule as it was typed. Tax and the exact shares are the server's. */
const stagesOf = (
  unit: Unit,
  { newId }: Pick<Written<unknown>, 'newId'>,
  stages: readonly StageBody[],
): readonly Stage[] =>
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

const counted = (from: Unit['status'] | null, to: Unit['status']) =>
  rewrites<Totals>('/realty/summary', (now) => ({
    ...(from && { [FIELD[from]]: now[FIELD[from]] - 1 }),
    [FIELD[to]]: now[FIELD[to]] + 1,
  }))

export const realty = deskKeep(['/realty'], {
  'POST /realty/units': does<UnitBody>(({ body }) => [
    adds(units, {
      ...body,
      status: 'AVAILABLE',
      billedPaise: 0,
      toBillPaise: 0,
      stages: [],
    }),
    counted(null, 'AVAILABLE'),
  ]),
  'PATCH /realty/units/{id}': does<UnitBody>(({ id, body }) => changes(units, id, body)),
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
