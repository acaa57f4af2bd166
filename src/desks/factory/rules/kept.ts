/*
 * Says how factory writes change the kept lists before a fresh answer replaces them: a recipe is
 * put in place of the old one, a production entry is added, and a cancelled one is marked but
 * stays listed.
 */
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import type { Bom, BomBody, ProductionBody, ProductionEntry } from '../client'

const production = keptList<ProductionEntry & { cancelReason?: string | null }>({
  route: '/manufacturing/production',
  // Asked for 'mill', only mill runs fit; for anything else every entry does.
  fits: ({ isMillRun }, { of }) => of !== 'mill' || isMillRun,
})

export const factory = deskKeep(
  ['/manufacturing/boms', '/manufacturing/production', '/manufacturing/work-orders'],
  {
    // One recipe for each item: it is known by what it makes.
    'PUT /manufacturing/boms': does<BomBody>(({ body, newId, known }) => {
      // An item that is not known gets blank words, so the write still shows.
      const { name: productName = '', unit = '' } = known(body.productId) ?? {}
      const lines = body.lines.map((line) => ({
        ...line,
        name: known(line.productId)?.name ?? '',
        unit: known(line.productId)?.unit ?? '',
      }))
      return rewrites<{ items: readonly Bom[] }>('/manufacturing/boms', ({ items }) => {
        const before = items.find(({ productId }) => productId === body.productId)
        // The order of the spreads matters: an existing recipe keeps its own id over newId, the
        // body overrides its old values, and the named lines come last to replace the bare ones.
        const after = { id: newId, productName, unit, ...before, ...body, lines }
        return { items: [after, ...items.filter((one) => one !== before)] }
      })
    }),
    'POST /manufacturing/production': does<ProductionBody>(({ body, known }) => {
      const { name: productName = '', unit = '' } = known(body.productId) ?? {}
      const { productId, quantity, producedOn, batchNo = null, isMillRun = false } = body
      const entry = { productId, productName, quantity, unit, producedOn, batchNo, isMillRun }
      return adds(production, { ...entry, number: '', status: 'POSTED' })
    }),
    'POST /manufacturing/production/{id}/cancel': does<{ reason: string }>(
      ({ id, body: { reason } }) =>
        changes(production, id, { status: 'CANCELLED', cancelReason: reason }),
    ),
  },
)
