/*
 * Records container moves for the first few customers who have a phone number, in shops whose
 * trade sections include 'empties'. The examples are matched to customers by position, and the
 * moves of one customer are recorded in the order written.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { EmptiesMoveBody } from '#/desks/empties/rules/move'
import { businessOf } from '../core/business/business'
import { record } from '../core/empties/moves'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

type Example = Pick<EmptiesMoveBody, 'kind' | 'containerName' | 'qty' | 'depositPaise'>

const CYLINDER = '14.2 kg cylinder'
const CAN = '20 litre can'

/**
 * The deposit is for the whole move: 6 cans at 150_00 make 900_00, and the 2 returned carry
 * 300_00.
 */
const EXAMPLES: readonly (readonly Example[])[] = [
  [
    { kind: 'GIVE', containerName: CYLINDER, qty: 2, depositPaise: 4_400_00 },
    { kind: 'EXCHANGE', containerName: CYLINDER, qty: 1, depositPaise: 0 },
  ],
  [
    { kind: 'GIVE', containerName: CAN, qty: 6, depositPaise: 900_00 },
    { kind: 'RETURN', containerName: CAN, qty: 2, depositPaise: 300_00 },
  ],
  [{ kind: 'GIVE', containerName: CYLINDER, qty: 1, depositPaise: 2_200_00 }],
]

/** Some customers with cylinders and cans. */
export function seedEmpties(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('empties')) return
  const customers = contacts(shop)
    .list()
    .filter(({ type, phone }) => type === 'CUSTOMER' && phone)
  for (const [at, moves] of EXAMPLES.entries()) {
    const customer = customers[at]
    // With fewer customers than examples, the remaining examples are left out.
    if (!customer) continue
    for (const move of moves) {
      record(shop, { ...move, contactId: customer.id, onDate: indiaDay(shop.madeAt()) })
    }
  }
}
