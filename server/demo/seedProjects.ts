/*
 * Sets up two building projects for a contractor, each with its dates, its retention and a bill of
 * quantities, and then hands the project id to seedSite. Clients are found by their display name,
 * and a project whose client is not a contact is skipped. The examples are written in rupees and
 * in days from today, and become paise and India days on the way in.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { BoqUnit } from '#/desks/projects/rules/measures'
import { businessOf } from '../core/business/business'
import { contacts } from '../core/parties/parties'
import { saveBoq } from '../core/projects/boq'
import { createProject, projectInput } from '../core/projects/writeProject'
import type { Shop } from '../frame/shop'
import { seedSite } from './seedSite'

const DAY_MS = 86_400_000

/**
 * Rates are in rupees and may have a fraction, such as 19.5, while quantities are strings and go
 * on unchanged.
 */
type Work = readonly [description: string, unit: BoqUnit, quantity: string, rupees: number]

interface Example {
  client: string
  name: string
  /** In rupees. */
  value: number
  address: string
  workOrderNo?: string
  /** Days from today. */
  began: number
  ends: number
  /**
   * Counted from today, not from the end of the work. The hall ended 90 days ago and its retention
   * fell due 12 days ago, so it is overdue.
   */
  retentionDue: number
  guarantee?: { rupees: number; no: string; endsIn: number }
  work: readonly Work[]
}

/** A house that is being built, and a hall whose retention should have been paid by now. */
const EXAMPLES: readonly Example[] = [
  {
    client: 'Hotel Sagar',
    name: 'Hotel Sagar, banquet hall',
    value: 9_50_000,
    address: 'Station Road, Anand',
    workOrderNo: 'HS/WO/18',
    began: -420,
    ends: -90,
    retentionDue: -12,
    work: [
      ['False ceiling with gypsum board', 'SQM', '320', 1140],
      ['Vitrified tile flooring 600 x 600', 'SQM', '310', 1285],
      ['Emulsion paint, two coats', 'SQFT', '8600', 19.5],
    ],
  },
  {
    client: 'Kiran Patel',
    name: 'Patel residence, civil work',
    value: 14_80_000,
    address: 'Plot 14, Vidyanagar Road, Anand',
    workOrderNo: 'KP/2',
    began: -75,
    ends: 150,
    retentionDue: 515,
    guarantee: { rupees: 75_000, no: 'BG-20418', endsIn: 21 },
    work: [
      ['Excavation in ordinary soil for foundation', 'CUM', '120', 268.4],
      ['Brick masonry 230 mm in CM 1:6', 'CUM', '96.5', 5340],
      ['Cement plaster 12 mm, inside', 'SQM', '640', 412.75],
      ['RCC M20 in slabs and beams, with steel', 'CUM', '48', 12_450],
    ],
  },
]

/** Two sites with their bills of quantities, and how far they have come. */
export function seedProjects(shop: Shop): void {
  if (businessOf(shop).industryType !== 'contractor') return
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  for (const { client, work, guarantee, ...site } of EXAMPLES) {
    const contact = contacts(shop).first({ displayName: client })
    if (!contact) continue
    // Retention is 500 basis points, or 5 percent, which on 9,50,000 rupees makes 47,500. The
    // three guarantee fields are added together or not at all, because spreading an undefined
    // guarantee adds nothing.
    const { id } = createProject(
      shop,
      projectInput.parse({
        contactId: contact.id,
        name: site.name,
        contractValuePaise: site.value * 100,
        startOn: dayIn(site.began),
        siteAddress: site.address,
        workOrderNo: site.workOrderNo,
        expectedEndOn: dayIn(site.ends),
        retentionBps: 500,
        retentionDueOn: dayIn(site.retentionDue),
        ...(guarantee && {
          bankGuaranteePaise: guarantee.rupees * 100,
          bankGuaranteeNo: guarantee.no,
          bankGuaranteeValidTill: dayIn(guarantee.endsIn),
        }),
      }),
    )
    // Needs the project id, so it follows createProject. Multiplying a fraction by 100 can land
    // just beside a whole number, and rounding brings 412.75 rupees to exactly 41275 paise.
    saveBoq(
      shop,
      id,
      work.map(([description, unit, contractQty, rupees]) => ({
        description,
        unit,
        contractQty,
        ratePaise: Math.round(rupees * 100),
      })),
    )
    // Runs last, when the project and its quantities are both stored.
    seedSite(shop, id)
  }
}
