import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'

interface Line {
  productId: string
  quantity: string
  wastageBps?: number
}

interface RecipeBody {
  productId: string
  outputQty: string
  notes?: string
  lines: readonly Line[]
}

interface Recipe extends Omit<RecipeBody, 'lines'> {
  id: string
  productName: string
  unit: string
  lines: readonly (Line & { name: string; unit: string })[]
}

interface ProductionBody {
  productId: string
  quantity: string
  producedOn: string
  batchNo?: string
  expDate?: string
  notes?: string
  workOrderId?: string
}

interface Production extends ProductionBody {
  id: string
  number: string
  productName: string
  unit: string
  status: 'POSTED' | 'CANCELLED'
  cancelReason?: string | null
}

const production = keptList<Production>({ route: '/manufacturing/production', fits: () => true })

export const factory = deskKeep(
  ['/manufacturing/boms', '/manufacturing/production', '/manufacturing/work-orders'],
  {
    // One recipe for each item: it is known by what it makes.
    'PUT /manufacturing/boms': does<RecipeBody>(({ body, newId, known }) => {
      const { name: productName = '', unit = '' } = known(body.productId) ?? {}
      const lines = body.lines.map((line) => ({
        ...line,
        name: known(line.productId)?.name ?? '',
        unit: known(line.productId)?.unit ?? '',
      }))
      return rewrites<{ items: readonly Recipe[] }>('/manufacturing/boms', ({ items }) => {
        const before = items.find(({ productId }) => productId === body.productId)
        const after = { id: newId, productName, unit, ...before, ...body, lines }
        return { items: [after, ...items.filter((one) => one !== before)] }
      })
    }),
    'POST /manufacturing/production': does<ProductionBody>(({ body, known }) => {
      const { name: productName = '', unit = '' } = known(body.productId) ?? {}
      return adds(production, { ...body, productName, unit, number: '', status: 'POSTED' })
    }),
    'POST /manufacturing/production/{id}/cancel': does<{ reason: string }>(({ id, body }) =>
      changes(production, id, { status: 'CANCELLED', cancelReason: body.reason }),
    ),
  },
)
