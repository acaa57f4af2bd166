/*
 * Gives a demo shop material that was handed to outside workers, chosen by the shop's industry
 * type. Each example becomes a new vendor contact, then a numbered open job-work record that
 * points to that contact. Quantities are in thousandths of the unit and money is in paise, so
 * 55_000 MTR is 55 metres and 2_160_00 is ₹2,160.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { JobWorkKind } from '#/desks/jobs/workers/client'
import { businessOf } from '../core/business/business'
import { works } from '../core/jobs/workers/jobWork'
import { giveNumber } from '../core/documents/numbers'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

interface Example {
  worker: string
  title: string
  itemName: string
  unit: string
  millis: number
  daysAgo: number
  /** What came back of it, and what that cost. */
  back?: { name: string; pieces: number; used: number; wasted: number; labourPaise: number }
}

/**
 * For the suits, 33.6 m used and 1.4 m wasted account for 35 of the 55 m given, so 20 m is still
 * with the worker. The dupattas have no back, so all 75 m stays out.
 */
const KARIGARS: readonly Example[] = [
  {
    worker: 'Salim Karigar',
    title: '20 anarkali suits',
    itemName: 'Georgette',
    unit: 'MTR',
    millis: 55_000,
    daysAgo: 12,
    back: { name: 'Anarkali', pieces: 12, used: 33_600, wasted: 1_400, labourPaise: 2_160_00 },
  },
  {
    worker: 'Naseem Zari Works',
    title: 'Zari border on 30 dupattas',
    itemName: 'Chiffon',
    unit: 'MTR',
    millis: 75_000,
    daysAgo: 380,
  },
]

const BUILDERS: readonly Example[] = [
  {
    worker: 'Bharat Plumbing',
    title: 'Bathrooms, second floor',
    itemName: 'CPVC pipe 1 inch',
    unit: 'MTR',
    millis: 120_000,
    daysAgo: 9,
    back: { name: 'Bathroom', pieces: 2, used: 46_000, wasted: 2_000, labourPaise: 18_000_00 },
  },
]

const EXAMPLES: Readonly<Record<string, readonly [JobWorkKind, readonly Example[]]>> = {
  garments: ['JOB_WORK', KARIGARS],
  contractor: ['SUB_CONTRACT', BUILDERS],
}

/** Material that is with outside workers, of which some has come back. */
export function seedJobWork(shop: Shop): void {
  // An industry type without an entry gets an empty list, so the loop adds neither contacts nor
  // records.
  const [kind, examples] = EXAMPLES[businessOf(shop).industryType] ?? ['JOB_WORK', []]
  for (const { worker, title, itemName, unit, millis, daysAgo, back } of examples) {
    const { id: contactId } = contacts(shop).add({
      type: 'VENDOR',
      displayName: worker,
      isActive: true,
    })
    const day = indiaDay(shop.db.now() - daysAgo * 86_400_000)
    // The id is made before the record because giveNumber needs it, and add below stores the
    // record under the same id.
    const id = crypto.randomUUID()
    const cameBack = back && {
      day: indiaDay(shop.db.now()),
      unit,
      finishedName: back.name,
      pieces: back.pieces,
      usedMillis: back.used,
      wastedMillis: back.wasted,
      returnedMillis: 0,
      labourPaise: back.labourPaise,
    }
    works(shop).add(
      {
        contactId,
        kind,
        title,
        number: giveNumber(shop, { documentType: 'job-work', id, date: day }),
        status: 'OPEN',
        given: [{ itemName, unit, millis, day }],
        cameBack: cameBack ? [cameBack] : [],
        expenseIds: [],
        closeNote: null,
      },
      id,
    )
  }
}
