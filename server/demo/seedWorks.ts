/*
 * Gives a demo contractor a rate book, two tenders, two securities and some wastage, and leaves
 * shops of another industry as they are. Dates are counted from the shop's own clock, so deadlines
 * stay ahead or behind whenever it is seeded. The lost tender is added before the deposit because
 * the deposit carries its id. The guarantee and the wastage hang on an active project that must
 * already exist; without one the work ends after the deposit.
 */
import { indiaDay } from '#/billing/indiaDay'
import { businessOf } from '../core/business/business'
import { projects } from '../core/projects/projects'
import { addBook } from '../core/projects/works/rateBooks'
import { securities } from '../core/projects/works/securities'
import { tenders } from '../core/projects/works/tenders'
import { addWastage } from '../core/projects/works/wastage'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Code, work, unit and rate in rupees, as a schedule of rates has them. */
const RATES = [
  ['2.8.1', 'Earth work in excavation, ordinary soil, lift up to 1.5 m', 'cum', 268.4],
  ['4.1.3', 'Cement concrete 1:2:4 with 20 mm stone aggregate', 'cum', 7412.6],
  ['5.22.6', 'Steel reinforcement for RCC, TMT bars Fe-500D', 'kg', 92.35],
  ['6.1.2', 'Brick work in foundation and plinth, cement mortar 1:6', 'cum', 5340],
  ['13.1.1', '12 mm cement plaster 1:4', 'sqm', 412.75],
  ['13.60.1', 'Wall painting with acrylic emulsion, two coats', 'sqm', 148.2],
] as const

/** A school that is bid for, a road that somebody else got, and what is still with the department. */
export function seedWorks(shop: Shop): void {
  if (businessOf(shop).industryType !== 'contractor') return
  // Negative days lie in the past: dayIn(-70) is seventy days ago, dayIn(9) is nine days ahead.
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  // Rounding keeps the paise whole, since a decimal rate times 100 can miss the integer by a
  // fraction: 268.4 becomes 26840.
  addBook(shop, {
    name: 'Schedule of rates, Anand division',
    kind: 'SOR',
    authority: 'Roads and buildings department',
    items: RATES.map(([code, description, unit, rupees]) => ({
      code,
      description,
      unit,
      ratePaise: Math.round(rupees * 100),
    })),
  })
  const tender = { authority: 'Anand municipality', note: null }
  tenders(shop).add({
    ...tender,
    tenderNo: 'AM/SCH/14',
    workName: 'Four class rooms, primary school no. 9',
    estimatedValuePaise: 38_50_000_00,
    lastDateOn: dayIn(9),
    status: 'PREPARING',
  })
  // Kept for its id, which ties the deposit below to this tender.
  const lost = tenders(shop).add({
    ...tender,
    tenderNo: 'AM/RD/61',
    workName: 'Cement concrete road, ward 6',
    estimatedValuePaise: 21_00_000_00,
    lastDateOn: dayIn(-70),
    status: 'LOST',
  })
  const deposit = { status: 'HELD', settledOn: null, note: null } as const
  // The 42,000 rupees are 2 % of the 21,00,000 estimated, and were issued five days before the
  // tender's last date. A security here names either a tender or a project, and the other id is
  // null.
  securities(shop).add({
    ...deposit,
    kind: 'EMD',
    mode: 'DD',
    amountPaise: 42_000_00,
    issuedOn: dayIn(-75),
    validTill: null,
    instrumentNo: '004417',
    bank: 'Station Road branch',
    projectId: null,
    tenderId: lost.id,
  })
  const site = projects(shop).first({ status: 'ACTIVE' })
  if (!site) return
  securities(shop).add({
    ...deposit,
    kind: 'PERFORMANCE_GUARANTEE',
    mode: 'BG',
    amountPaise: 1_25_000_00,
    issuedOn: site.startOn,
    validTill: dayIn(18),
    instrumentNo: 'BG-20391',
    bank: 'Station Road branch',
    projectId: site.id,
    tenderId: null,
  })
  // One material on each side of the 250 basis points allowed: cement loses 3 of 180, about 167,
  // and tiles lose 4 of 64, which is 625.
  for (const [material, unit, issuedQty, wastedQty, rupees] of [
    ['Cement', 'bag', '180', '3', 390],
    ['Tiles 600 x 600', 'box', '64', '4', 720],
  ] as const) {
    addWastage(shop, site.id, {
      day: dayIn(-12),
      material,
      unit,
      issuedQty,
      wastedQty,
      allowedBps: 250,
      ratePaise: rupees * 100,
      note: null,
    })
  }
}
