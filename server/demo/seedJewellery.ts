/*
 * Sets up a jeweller's counter: metal rates for two days, tagged ornaments, two paid sales, and
 * pieces out on approval and at the hallmarking centre. The order matters, since a sale needs both
 * the rates and the tags, and a piece can only be sent out once it is tagged. The tag numbers tie
 * the parts together: SALES and sendOut name pieces that ORNAMENTS lists. The two sales and the
 * pieces sent out use different tags.
 */
import { indiaDay } from '#/billing/indiaDay'
import { jewelLineEstimate, jewelLineStart, soldFields } from '#/trade/rules/jewels/jewelLine'
import { createDraft, issueBill } from '../core/bills/bills'
import { products } from '../core/items/items'
import { rateLocks } from '../core/jewellery/rateLocks'
import { hallmarkBatches, waitingPiece } from '../core/jewellery/hallmarks'
import { memos, outLine } from '../core/jewellery/memos'
import { pickPieces } from '../core/jewellery/pickedPieces'
import type { Place } from '../core/jewellery/places'
import { registerNumber } from '../core/jewellery/registerNumber'
import { stockTakes } from '../core/jewellery/stockTakes'
import { stones } from '../core/jewellery/stones'
import { addTags } from '../core/jewellery/tagRegister'
import { tagsWith } from '../core/jewellery/tags'
import { boardOn, rates } from '../core/jewellery/metalRates'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** Metal, purity, and what a gram cost in rupees: last week, and today. */
const RATES = [
  ['GOLD', '24K', 13_050, 13_200],
  ['GOLD', '22K', 11_960, 12_100],
  ['GOLD', '18K', 9_790, 9_900],
  ['SILVER', '999', 158, 162],
] as const

function setRates(shop: Shop): void {
  // The order matches the two prices in each row of RATES: last week first, then today.
  const days = [-7, 0].map((ago) => indiaDay(shop.db.now() + ago * DAY_MS))
  for (const [metal, purity, ...each] of RATES) {
    for (const [at, rupees] of each.entries()) {
      // Last week's entry has no rate before it; today's takes the first price of the row, which
      // is last week's.
      const [before] = at === 0 ? [] : each
      // The position is 0 or 1 and there are two days, so the fallback only satisfies the type.
      const rate = { metal, purity, rateDay: days[at] ?? '' }
      // The factor turns rupees into paise and sets the margin in one step: 13_200 sells at
      // 1_320_000 paise and is bought at 1_280_400, which is 3% less.
      for (const [kind, paise] of [
        ['SELL', 100],
        ['BUY', 97],
      ] as const) {
        rates(shop).add({
          ...rate,
          kind,
          ratePerGramPaise: rupees * paise,
          previousRatePerGramPaise: before ? before * paise : null,
        })
      }
    }
  }
}

/** A week of a jeweller: a board that moved, tagged pieces, some of them sold, and a promised rate. */
export function seedJewellery(shop: Shop): void {
  // Must run first, because sellPiece prices from the board. Both sales, six and three days ago,
  // fall between the two rate days.
  setRates(shop)
  for (const { id, name } of products(shop).list()) {
    // ORNAMENTS is declared at the end of the module, so this may run only after the module has
    // loaded. Products that match none of its names stay as they are.
    const known = ORNAMENTS.find(({ of }) => name.startsWith(of))
    if (!known) continue
    const { metal, purity, making, pieces } = known
    // The product takes the net weight of its first listed piece, 4.000 for the gold ring; the
    // other pieces keep their own weights on their tags.
    products(shop).change(id, {
      // The day's rate makes the price, and GST comes on top.
      priceIncludesTax: false,
      mrpPaise: null,
      tradeFields: { metal, purity, netWt: pieces[0].netWt, makingMode: 'PERCENT', making },
    })
    addTags(shop, id, pieces)
  }
  for (const sale of SALES) sellPiece(shop, sale)
  sendOut(shop)
  const contactId = contacts(shop).first({ displayName: 'Sunita Shah' })?.id
  // Only the rate lock depends on this customer; the rest is already seeded by now.
  if (!contactId) return
  // Promised at last week's 22K selling rate. Today's is 12_100, so the customer gains 140 rupees
  // a gram until the lock ends in twelve days.
  rateLocks(shop).add({
    contactId,
    metal: 'GOLD',
    purity: '22K',
    ratePerGramPaise: 11_960_00,
    validTill: indiaDay(shop.db.now() + 12 * DAY_MS),
    isLetGo: false,
    invoiceId: null,
  })
}

/** A ring that a customer is looking at, a batch at the hallmarking centre, two diamonds and a weighed tray. */
function sendOut(shop: Shop): void {
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  // Finds a piece by its tag number and picks it for the given place. An unknown tag gives an
  // empty list, so the memo or batch is still made, without that piece.
  const takeTag = (tagNo: string, place: Place) => {
    const tag = tagsWith(shop, 'tagNo', [tagNo])[0]
    return tag ? pickPieces(shop, [{ tagId: tag.id }], place) : []
  }
  const contactId = contacts(shop).first({ displayName: 'Farida Sheikh' })?.id
  if (contactId) {
    const number = registerNumber(shop, 'AM', dayIn(-2))
    // Saved without lines at first, because the picked piece must carry the memo's id. The lines
    // are filled in once the piece is picked.
    const memo = memos(shop).add({
      number,
      contactId,
      sentOn: dayIn(-2),
      dueOn: dayIn(5),
      notes: null,
      lines: [],
      cancelReason: null,
    })
    const out = takeTag('R103', { place: 'ON_APPROVAL', documentId: memo.id, number })
    memos(shop).change(memo.id, { lines: out.map(outLine) })
  }
  const number = registerNumber(shop, 'HM', dayIn(-1))
  // Made in two steps like the memo: first the batch for its id, then its pieces.
  const batch = hallmarkBatches(shop).add({
    number,
    centre: 'Anand Hallmarking Centre',
    sentOn: dayIn(-1),
    chargePaise: 90_00,
    notes: null,
    pieces: [],
    cancelReason: null,
  })
  const bangle = { description: 'Bangle', purity: '22K', netG: 12_500 }
  const place = { place: 'AT_CENTRE', documentId: batch.id, number } as const
  // One tagged ring and one bangle without a tag. R104 is the gold ring that has no huid in the
  // list below.
  const pieces = [...takeTag('R104', place), ...pickPieces(shop, [bangle], place)]
  hallmarkBatches(shop).change(batch.id, { pieces: pieces.map(waitingPiece) })

  // Thousandths of a carat: 520 is 0.52 carat.
  for (const [caratMillis, certNo, costPaise] of [
    [520, 'LG58210437', 38_500_00],
    [310, 'LG58210512', 19_200_00],
  ] as const) {
    stones(shop).add({
      kind: 'DIAMOND',
      caratMillis,
      pieces: 1,
      shape: 'Round',
      colour: 'F',
      clarity: 'VS1',
      cut: 'EX',
      lab: 'IGI',
      certNo,
      costPaise,
      notes: null,
      status: 'IN_STOCK',
      tagId: null,
      invoiceNumber: null,
    })
  }
  // The verdict is written here and not worked out. The tray's book weight is that of chain C201,
  // 10.040 g, and the scale shows 10 mg more.
  stockTakes(shop).add({
    takenOn: dayIn(-1),
    tray: 'Tray 2',
    verdict: 'MATCH',
    bookMg: 10_040,
    weighedMg: 10_050,
    notes: null,
  })
}

interface Sale {
  tagNo: string
  customer: string
  daysAgo: number
}

/**
 * Each tag number must be one that ORNAMENTS gives out, or the sale is passed over without an
 * error.
 */
const SALES: readonly Sale[] = [
  { tagNo: 'R100', customer: 'Lata Joshi', daysAgo: 6 },
  { tagNo: 'S300', customer: 'Mahesh Desai', daysAgo: 3 },
]

/**
 * Bills one tagged piece at the rate of its sale day and takes the whole amount by UPI. It stops
 * without writing if the tag, item, customer or price estimate is missing.
 */
function sellPiece(shop: Shop, { tagNo, customer, daysAgo }: Sale): void {
  const [tag] = tagsWith(shop, 'tagNo', [tagNo])
  const party = contacts(shop).first({ displayName: customer })
  const item = tag && products(shop).find(tag.productId)
  if (!item || !party) return
  const receivedAt = new Date(shop.db.now() - daysAgo * DAY_MS).toISOString()
  const { grossWt, netWt, huid } = tag
  // Starts from the metal, purity and making stored on the product, then lays the piece's own
  // weights over them. Gross weight and huid are added only when the tag has them, so silver S300
  // gets no huid.
  const fields = {
    ...jewelLineStart(item.tradeFields),
    tagNo,
    netWt,
    ...(grossWt && { grossWt }),
    ...(huid && { huid }),
  }
  // Uses the board for the day of the sale and not today's, so the bill agrees with its date.
  const estimate = jewelLineEstimate(null, fields, item.unit, boardOn(shop, indiaDay(receivedAt)))
  if (!estimate?.ok) return
  const { id } = createDraft(shop, {
    contactId: party.id,
    invoiceDate: receivedAt,
    lines: [
      {
        productId: item.id,
        quantity: '1',
        unitPricePaise: estimate.price.unitPricePaise,
        priceIncludesTax: false,
        tradeFields: soldFields(fields, estimate),
      },
    ],
  })
  // The line's price is without tax, so the payment takes the issued bill's total and not the
  // estimate.
  const { totalPaise: amountPaise } = issueBill(shop, id)
  const money = { source: 'UPI', amountPaise, contactId: party.id, receivedAt } as const
  allocate(shop, takePayment(shop, money).id, [{ invoiceId: id, amountPaise }])
}

/** The demo's ornaments, with the tag of each piece. */
const ORNAMENTS = [
  {
    of: 'Gold ring',
    metal: 'GOLD',
    purity: '22K',
    making: '12',
    pieces: [
      {
        tagNo: 'R101',
        tray: 'Tray 1',
        grossWt: '4.120',
        stoneWt: '0.120',
        netWt: '4.000',
        huid: 'A7K2M9',
      },
      { tagNo: 'R100', tray: 'Tray 1', grossWt: '3.860', netWt: '3.860', huid: 'G8N4V2' },
      { tagNo: 'R103', tray: 'Tray 1', grossWt: '5.210', netWt: '5.210', huid: 'H2L6X9' },
      { tagNo: 'R104', tray: 'Tray 1', grossWt: '4.700', netWt: '4.700' },
      { tagNo: 'R102', tray: 'Tray 1', grossWt: '4.350', netWt: '4.350', huid: 'B3P8T4' },
    ],
  },
  {
    of: 'Gold chain',
    metal: 'GOLD',
    purity: '22K',
    making: '9',
    pieces: [{ tagNo: 'C201', tray: 'Tray 2', grossWt: '10.040', netWt: '10.040', huid: 'D5R1W6' }],
  },
  {
    of: 'Silver anklets',
    metal: 'SILVER',
    purity: '999',
    making: '15',
    pieces: [
      { tagNo: 'S301', tray: 'Tray 3', grossWt: '60.500', netWt: '60.500' },
      { tagNo: 'S300', tray: 'Tray 3', grossWt: '58.200', netWt: '58.200' },
    ],
  },
] as const
