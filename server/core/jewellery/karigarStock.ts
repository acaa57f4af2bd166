import { randomUUID } from 'node:crypto'
import { mgToGrams } from '#/billing/jewelleryPrice'
import { sumOf } from '#/billing/sumOf'
import type { MetalSource } from '#/desks/jewellery/karigar/client'
import { isByGram } from '#/trade/rules/jewels/jewelLine'
import { isSamePurity } from '#/trade/rules/jewels/purity'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { countAsInHand } from '../figures/averages'
import { type Product, products } from '../items/items'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { bookStock, onHandOf, type StockMove } from '../stock/stock'
import { heldItems } from '../stock/stockWorth'
import { fineMg } from './fineMetal'
import { accountOf, barOf, checkOpen, type KarigarJob, karigarJobs, standing } from './karigarJobs'

const isMetalOf = ({ metal, purity }: KarigarJob, item: Product): boolean =>
  isByGram(fieldsOf(item), item.unit) &&
  fieldOf(item, 'metal').toUpperCase() === metal &&
  isSamePurity(fieldOf(item, 'purity'), purity)

/** Off which items the metal of a job may be taken. Its second piece comes from where the first one came, or from none. */
export function sourcesOf(shop: Shop): (job: KarigarJob) => MetalSource[] {
  const held = heldItems(shop).filter(({ millis }) => millis > 0)
  return (job) => {
    const bar = products(shop).find(barOf(job) ?? '')
    const items = bar ? [bar] : held.flatMap(({ item }) => (isMetalOf(job, item) ? item : []))
    return items.map(({ id, name }) => ({ id, name }))
  }
}

interface Line {
  at: string
  day: string
  barMg: number
  otherMg: number
  back: readonly Back[]
}

interface Back {
  kind: 'METAL' | 'ORNAMENTS'
  mg: number
}

const linesOf = ({ issues, receipts }: KarigarJob): Line[] =>
  [
    ...standing(issues).map(({ at, issuedOn: day, weightMg, barId }) => {
      const [barMg, otherMg] = barId ? [weightMg, 0] : [0, weightMg]
      return { at, day, barMg, otherMg, back: [] }
    }),
    ...standing(receipts).map(({ at, receivedOn: day, scrapMg, netMg }) => {
      const back: Back[] = [
        { kind: 'METAL', mg: scrapMg },
        { kind: 'ORNAMENTS', mg: netMg },
      ]
      return { at, day, barMg: 0, otherMg: 0, back }
    }),
  ].toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at))

/**
 * What a job moves of its bar, and how much of that is with the karigar in the end. He gives back the bar's metal before
 * any other. Ornaments are put in stock as new pieces, so the bar's part in them leaves as what its owner took.
 */
function barAccount(job: KarigarJob): { moves: StockMove[]; withMg: number } {
  const productId = barOf(job)
  const moves: StockMove[] = []
  if (!productId) return { moves, withMg: 0 }
  const move = (movedOn: string, millis: number, more: Partial<StockMove> = {}) => {
    if (millis === 0) return
    const own = { productId, type: 'ADJUSTMENT', reason: 'KARIGAR', notes: job.number } as const
    moves.push({ ...own, movedOn, millis, ...more })
  }
  let [barMg, otherMg] = [0, 0]
  // A line that was struck out and written anew is younger than what has come back of its metal.
  let early: Back[] = []
  for (const line of linesOf(job)) {
    barMg += line.barMg
    otherMg += line.otherMg
    move(line.day, -line.barMg)
    early = [...early, ...line.back].flatMap(({ kind, mg }) => {
      const fromBar = Math.min(mg, barMg)
      const fromOther = Math.min(mg - fromBar, otherMg)
      barMg -= fromBar
      otherMg -= fromOther
      move(line.day, fromBar)
      if (kind === 'ORNAMENTS') move(line.day, -fromBar, { byOwner: 1 })
      const left = mg - fromBar - fromOther
      return left > 0 ? { kind, mg: left } : []
    })
  }
  if (job.closedOn === null) return { moves, withMg: barMg }
  move(job.closedOn, barMg)
  move(job.closedOn, -barMg, { reason: 'WASTAGE' })
  return { moves, withMg: 0 }
}

/** After each change of a job: what was struck out is back on the shelf by itself. */
export function bookBar(shop: Shop, job: Saved<KarigarJob>): Saved<KarigarJob> {
  bookStock(shop, job.id, barAccount(job).moves)
  return job
}

/** The pure metal with the karigar that is off the shelf already. */
export function offShelfFineMg(job: KarigarJob): number {
  const { outMg, withFineMg } = accountOf(job)
  const { withMg } = barAccount(job)
  return withMg === outMg ? withFineMg : fineMg(withMg, job.purity)
}

function checkedBar(shop: Shop, job: KarigarJob, asked: { barId: string; weightMg: number }) {
  const item = products(shop).get(asked.barId)
  const { id, name } = item
  if (!isMetalOf(job, item) || (barOf(job) ?? id) !== id) {
    refuse(
      409,
      'OTHER_METAL',
      `The metal of job ${job.number} cannot be taken off "${name}". Look at the job again.`,
    )
  }
  const held = Math.max(0, onHandOf(shop, id))
  if (asked.weightMg > held) {
    refuse(
      409,
      'NO_STOCK',
      `Only ${mgToGrams(held)} g of "${name}" are in stock. Check the weight, or choose "None of these".`,
      { productId: id },
    )
  }
  return id
}

interface Given {
  at: string
  day: string
  weightMg: number
  /** None for metal that is in no stock, or left it already. */
  barId: string | null
}

export function giveMetal(
  shop: Shop,
  job: Saved<KarigarJob>,
  { at, day: issuedOn, weightMg, barId: asked }: Given,
): Saved<KarigarJob> {
  checkOpen(job)
  if (weightMg === 0) refuse(422, 'NO_WEIGHT', 'Type how many grams you give.')
  const barId = asked ? checkedBar(shop, job, { barId: asked, weightMg }) : null
  const issue = { id: randomUUID(), at, issuedOn, weightMg, barId, voidReason: null }
  return bookBar(shop, karigarJobs(shop).change(job.id, { issues: [...job.issues, issue] }))
}

interface Closed extends Pick<Given, 'at' | 'day'> {
  /** The pure metal of which somebody was told that it would be lost; older phones name none. */
  notBackMg: number | null
}

export function closeJob(
  shop: Shop,
  job: Saved<KarigarJob>,
  { at: closedAt, day: closedOn, notBackMg }: Closed,
): Saved<KarigarJob> {
  checkOpen(job)
  const { withFineMg } = accountOf(job)
  // Nobody can open it again, and all of the bar would be lost.
  if (barOf(job) && standing(job.receipts).length === 0) {
    refuse(
      409,
      'NOTHING_CAME',
      'Nothing has come back yet. Type what did, or strike out the metal.',
    )
  }
  if ((notBackMg ?? withFineMg) !== withFineMg) {
    refuse(
      409,
      'OTHER_METAL_OUT',
      `By now ${mgToGrams(withFineMg)} g fine of job ${job.number} are not back. Look at it again.`,
    )
  }
  return bookBar(shop, karigarJobs(shop).change(job.id, { closedOn, closedAt }))
}

/** Metal with a karigar is not on the shelf, and still the shop's. */
countAsInHand((shop) => {
  const moves = karigarJobs(shop.whole)
    .list()
    .flatMap((job) => barAccount(job).moves)
    .filter(({ byOwner, reason }) => !byOwner && reason === 'KARIGAR')
  const byBar = Map.groupBy(moves, ({ productId }) => productId)
  return (day) =>
    new Map(
      [...byBar].map(([barId, own]) => [
        barId,
        0 -
          sumOf(
            own.filter(({ movedOn }) => movedOn <= day),
            ({ millis }) => millis,
          ),
      ]),
    )
})
