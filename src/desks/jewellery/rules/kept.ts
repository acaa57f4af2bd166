import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'

interface ParcelBody {
  kind: 'POLISHED' | 'ROUGH'
  /** Hundredths of a carat. */
  points: number
  pieces?: number
  shape?: string
  sizeLabel?: string
  clarity?: string
  colour?: string
  labName?: string
  certificateNo?: string
  supplierName?: string
  costPerCaratPaise: number
  askPerCaratPaise: number
  receivedOn: string
}

interface SaleBody {
  contactId: string
  points: number
  ratePerCaratPaise: number
  termDays?: number
  brokerName?: string
  brokerBps?: number
}

interface Sale extends Omit<SaleBody, 'contactId'> {
  id: string
  party: string
  soldOn: string
  amountPaise: number
  voided: boolean
}

interface Parcel extends ParcelBody {
  id: string
  number: string
  leftPoints: number
  soldPoints: number
  /** Of one parcel alone. */
  sales?: readonly Sale[]
}

interface JobBody extends SaleBody {
  process: string
  lotRef?: string
}

interface Job extends Omit<JobBody, 'contactId'> {
  id: string
  party: string
  jobOn: string
  amountPaise: number
  invoiceId?: string | null
}

interface Summary {
  stock: readonly { kind: string; leftPoints: number; costPaise: number }[]
  sales: { amountPaise: number }
  jobs: { amountPaise: number }
}

const parcels = keptList<Parcel>({
  route: '/diamonds/parcels',
  fits: (parcel, { status, q }) =>
    (status === 'all' || !status || status === (parcel.leftPoints > 0 ? 'instock' : 'sold')) &&
    hasWords(q, parcel.number, parcel.certificateNo, parcel.sizeLabel, parcel.supplierName),
})

const jobs = keptList<Job>({ route: '/diamonds/jobs', fits: () => true })

/** The server's own rounding may differ by a paisa. */
const valueOf = ({ points, ratePerCaratPaise }: SaleBody): number =>
  Math.round((points * ratePerCaratPaise) / 100)

const inStock = (kind: string, points: number, costPerCaratPaise: number) =>
  rewrites<Summary>('/diamonds/summary', ({ stock }) => ({
    stock: stock.map((one) =>
      one.kind === kind
        ? {
            ...one,
            leftPoints: one.leftPoints + points,
            costPaise: one.costPaise + Math.round((points * costPerCaratPaise) / 100),
          }
        : one,
    ),
  }))

export const jewellery = deskKeep(['/diamonds'], {
  'POST /diamonds/parcels': does<ParcelBody>(({ body }) => [
    adds(parcels, {
      ...body,
      number: '',
      leftPoints: body.points,
      soldPoints: 0,
      sales: [],
    }),
    inStock(body.kind, body.points, body.costPerCaratPaise),
  ]),
  'POST /diamonds/parcels/{id}/sell': does<SaleBody>(({ id, newId, body, day, known, find }) => {
    const { contactId, ...sold } = body
    const sale: Sale = {
      ...sold,
      id: newId,
      party: known(contactId)?.name ?? '',
      soldOn: day,
      amountPaise: valueOf(body),
      voided: false,
    }
    const parcel = find(parcels, id)
    return [
      changes(parcels, id, ({ leftPoints, soldPoints, sales }) => ({
        leftPoints: Math.max(0, leftPoints - body.points),
        soldPoints: soldPoints + body.points,
        ...(sales && { sales: [...sales, sale] }),
      })),
      rewrites<Summary>('/diamonds/summary', ({ sales }) => ({
        sales: { amountPaise: sales.amountPaise + sale.amountPaise },
      })),
      ...(parcel ? [inStock(parcel.kind, -body.points, parcel.costPerCaratPaise)] : []),
    ]
  }),
  'POST /diamonds/jobs': does<JobBody>(({ body, day, known }) => {
    const { contactId, ...job } = body
    const amountPaise = valueOf(body)
    return [
      adds(jobs, { ...job, party: known(contactId)?.name ?? '', jobOn: day, amountPaise }),
      rewrites<Summary>('/diamonds/summary', (now) => ({
        jobs: { amountPaise: now.jobs.amountPaise + amountPaise },
      })),
    ]
  }),
})
