/*
 * Works out what a new parcel, a diamond sale or a diamond job changes in the lists and the
 * summary kept on the device. Each entry turns a request body into effects: rows added, one parcel
 * changed, totals of the summary rewritten. The parcel list, its stock totals and the sales total
 * are separate copies, so one request has to touch each of them to keep them in step.
 */
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import type {
  DiamondJob,
  DiamondParcel,
  DiamondSale,
  DiamondSummary,
  NewDiamondJob,
  NewDiamondSale,
  NewParcel,
} from '#/desks/jewellery/diamonds/client'

/** Of one parcel alone the answer has its sales, too. */
type Parcel = DiamondParcel & { sales?: readonly DiamondSale[] }

const parcels = keptList<Parcel>({
  route: '/diamonds/parcels',
  // No status counts as "all". A parcel with even one point left is "instock", and at zero it
  // becomes "sold", so a sale can move it from one list to the other.
  fits: (parcel, { status, q }) =>
    (status === 'all' || !status || status === (parcel.leftPoints > 0 ? 'instock' : 'sold')) &&
    hasWords(q, parcel.number, parcel.certificateNo, parcel.sizeLabel, parcel.supplierName),
})

/**
 * A new job belongs in the list whatever was asked for.
 */
const jobs = keptList<DiamondJob>({ route: '/diamonds/jobs', fits: () => true })

/** The server's own rounding may differ by a paisa. */
const valueOf = ({ points, ratePerCaratPaise }: NewDiamondSale): number =>
  Math.round((points * ratePerCaratPaise) / 100)

/**
 * Points are hundredths of a carat: 50 points at 4000000 paise a carat add 50 points and 2000000
 * paise of cost. A sale passes negative points. Once either cost is null the total becomes null,
 * since a sum with an unknown part would mislead. A kind with no row in the summary gets none.
 */
const inStock = (kind: string, points: number, costPerCaratPaise: number | null) =>
  rewrites<DiamondSummary>('/diamonds/summary', ({ stock }) => ({
    stock: stock.map((one) =>
      one.kind === kind
        ? {
            ...one,
            leftPoints: one.leftPoints + points,
            costPaise:
              one.costPaise === null || costPerCaratPaise === null
                ? null
                : one.costPaise + Math.round((points * costPerCaratPaise) / 100),
          }
        : one,
    ),
  }))

export const jewellery = deskKeep(['/diamonds'], {
  'POST /diamonds/parcels': does<NewParcel>(({ body }) => [
    adds(parcels, {
      ...body,
      number: '',
      leftPoints: body.points,
      soldPoints: 0,
      gstBps: body.kind === 'ROUGH' ? 25 : 150,
      sales: [],
    }),
    inStock(body.kind, body.points, body.costPerCaratPaise),
  ]),
  'POST /diamonds/parcels/{id}/sell': does<NewDiamondSale>(
    ({ id, newId, body, day, known, find }) => {
      // The contact's id is taken out, as the kept sale carries the name of the party instead,
      // empty when the contact is not known.
      const { contactId, ...sold } = body
      const sale: DiamondSale = {
        ...sold,
        id: newId,
        party: known(contactId)?.name ?? '',
        soldOn: day,
        amountPaise: valueOf(body),
        invoiceId: null,
        voided: false,
        queued: true,
      }
      // The sale's body does not say which kind or cost the parcel has. If the parcel is not
      // found, the stock totals stay as they are, while the sales total still grows.
      const parcel = find(parcels, id)
      return [
        changes(parcels, id, ({ leftPoints, soldPoints, sales }) => ({
          leftPoints: Math.max(0, leftPoints - body.points),
          soldPoints: soldPoints + body.points,
          ...(sales && { sales: [...sales, sale] }),
        })),
        rewrites<DiamondSummary>('/diamonds/summary', ({ sales }) => ({
          sales: { amountPaise: sales.amountPaise + sale.amountPaise },
        })),
        ...(parcel ? [inStock(parcel.kind, -body.points, parcel.costPerCaratPaise)] : []),
      ]
    },
  ),
  'POST /diamonds/jobs': does<NewDiamondJob>(({ body, day, known }) => {
    const { contactId, ...job } = body
    // Worked out once, so that the job's row and the summary's total grow by the same amount.
    const amountPaise = valueOf(body)
    return [
      adds(jobs, {
        ...job,
        party: known(contactId)?.name ?? '',
        jobOn: day,
        amountPaise,
        invoiceId: null,
      }),
      rewrites<DiamondSummary>('/diamonds/summary', (now) => ({
        jobs: { amountPaise: now.jobs.amountPaise + amountPaise },
      })),
    ]
  }),
})
