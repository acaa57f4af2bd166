/*
 * Answers for a jeweller's daily metal rates, ornament tags and the yearly cash limit, next to the
 * trade reports, and fills a demo shop with rates and tagged ornaments. Whether a tag is sold and
 * how much cash a customer has paid are not stored: each request works them out from the bills and
 * payments. New rates are compared with the board before they are added, and a large move needs a
 * confirmation.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import type { OrnamentTag } from '#/desks/jewellery/rules/ornamentTag'
import { businessOf } from '../../core/business'
import { fiscalYearOf } from '../../core/numbers'
import { products } from '../../core/items'
import { contacts } from '../../core/parties'
import { boardOn, rateInput, rates } from '../../core/metalRates'
import { payments } from '../../core/payments'
import * as reports from '../../core/reports/trade/jewellery'
import { tradeReports } from '../../core/reports/trade/tradeReports'
import { area } from '../../frame/area'
import { may, only } from '../../frame/rights'
import { day } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

/** A rate that moves by more than a fifth is more likely a slip of the finger. */
const LARGEST_MOVE = 0.2

/** Cash from one customer in a year, from which a jeweller must know who they are. */
const KYC_FROM_PAISE = 10_00_000_00

const today = (shop: Shop): string => indiaDay(shop.db.now())

/**
 * The stored tag leaves out status and bill number, because both follow from the issued bills and
 * would go stale when a bill is cancelled.
 */
type Tag = Omit<OrnamentTag, 'status' | 'soldOnBill'>

const tags = (shop: Shop) => shop.records<Tag>('ornamentTag', 'Tag')

/**
 * Opens up the lines of each invoice and looks for the tag number among their trade fields. Only
 * issued bills count, so a draft does not sell a tag and cancelling a bill frees it again. Gives
 * null when no bill has it.
 */
const billOfTag = (shop: Shop, tagNo: string): string | null =>
  shop.row<{ number: string }>(
    `SELECT json_extract(data, '$.invoiceNumber') AS number
     FROM records, json_each(records.data, '$.lines') AS line
     WHERE business_id = :business AND kind = 'invoice'
       AND json_extract(data, '$.status') = 'ISSUED'
       AND json_extract(line.value, '$.tradeFields.tagNo') = :tagNo`,
    { tagNo },
  )?.number ?? null

export const answers = area({
  answers: {
    ...tradeReports(reports),

    'GET /metal-rates': may('catalog.read', ({ shop, query }) =>
      boardOn(shop, query.on || today(shop)),
    ),
    'PUT /metal-rates': only(['owner', 'admin'], ({ shop, body }) => {
      const sent = body(
        z.object({
          rates: z.array(rateInput).min(1),
          day: day.optional(),
          confirmBigChange: z.boolean().optional(),
        }),
      )
      const rateDay = sent.day ?? today(shop)
      // The board is read once, before anything is added, so every rate sent is held against what
      // stood before this request and not against another rate in the same list.
      const { items, buyingItems, bullionItems } = boardOn(shop, rateDay)
      const before = [...items, ...buyingItems, ...bullionItems]
      for (const rate of sent.rates) {
        const last = before.find(
          ({ kind, metal, purity }) =>
            kind === rate.kind && metal === rate.metal && purity === rate.purity,
        )?.ratePerGramPaise
        // A rate with no earlier value has nothing to jump from and passes. After 12,100 rupees a
        // fifth is 2,420, so anything above 14,520 or below 9,680 needs confirmBigChange; a move
        // of exactly a fifth does not.
        const isJump = last && Math.abs(rate.ratePerGramPaise - last) > last * LARGEST_MOVE
        if (isJump && !sent.confirmBigChange) {
          refuse(
            409,
            'RATE_JUMP',
            `${rate.metal} ${rate.purity} was ${formatPaise(last)} a gram. Check the new rate.`,
          )
        }
        rates(shop).add({ ...rate, rateDay })
      }
      return boardOn(shop, rateDay)
    }),

    'GET /jewellery/tags/by-no/{tagNo}': may('catalog.read', ({ shop, params }) => {
      const tag = tags(shop).first({ tagNo: params.tagNo })
      if (!tag) return refuse(404, 'NO_TAG', `Tag ${params.tagNo} is not in the tag register.`)
      // The tag comes from the shop as given, but its sale is looked for through shop.whole.
      const soldOnBill = billOfTag(shop.whole, tag.tagNo)
      return { ...tag, status: soldOnBill ? 'SOLD' : 'IN_STOCK', soldOnBill }
    }),

    'GET /jewellery/kyc/{id}': may('contacts.read', ({ shop: { whole: shop }, params }) => {
      const { pan, displayName } = contacts(shop).get(params.id)
      // The limit runs by fiscal year, so cash received before the current one began drops out, as
      // do cancelled payments.
      const year = fiscalYearOf(shop.db.now())
      const paidPaise = payments(shop)
        .list({ where: { contactId: params.id, source: 'CASH' } })
        .filter(
          ({ status, receivedAt }) => status !== 'CANCELLED' && fiscalYearOf(receivedAt) === year,
        )
        .reduce((sum, { amountPaise }) => sum + amountPaise, 0)
      // Exactly ten lakh rupees already counts as reached. Below that the message stays empty,
      // whether or not a PAN is on file.
      const reached = paidPaise >= KYC_FROM_PAISE
      const idOnFile = Boolean(pan)
      const paid = `${displayName} has paid ${formatPaise(paidPaise)} in cash this year.`
      const next = idOnFile ? 'Their ID is on file.' : 'Add their PAN before you bill more.'
      return { reached, idOnFile, message: reached ? `${paid} ${next}` : '' }
    }),
  },

  deeds: {
    'changed the metal rates': ['PUT /metal-rates'],
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'jewellery') return
    for (const [metal, purity, rupees] of [
      ['GOLD', '24K', 13_200],
      ['GOLD', '22K', 12_100],
      ['GOLD', '18K', 9_900],
      ['SILVER', '999', 162],
    ] as const) {
      const rate = { metal, purity, rateDay: today(shop) }
      // Multiplying by 100 turns rupees into paise, and by 97 gives a buying rate 3% lower: 12,100
      // rupees sell at 12,10,000 paise and buy at 11,73,700.
      rates(shop).add({ ...rate, kind: 'SELL', ratePerGramPaise: rupees * 100 })
      rates(shop).add({ ...rate, kind: 'BUY', ratePerGramPaise: rupees * 97 })
    }
    for (const { id, name } of products(shop).list()) {
      // Products are matched by how their name begins, and those without a match keep their price
      // and get no tags. ORNAMENTS is declared further down, so seed may run only once the module
      // has finished loading.
      const known = ORNAMENTS.find(({ of }) => name.startsWith(of))
      if (!known) continue
      const { metal, purity, making, pieces } = known
      // The product takes the net weight of its first piece; the other pieces keep their own
      // weight on their tags.
      products(shop).change(id, {
        // The day's rate makes the price, and GST comes on top.
        priceIncludesTax: false,
        mrpPaise: null,
        tradeFields: { metal, purity, netWt: pieces[0].netWt, makingMode: 'PERCENT', making },
      })
      for (const piece of pieces) tags(shop).add({ ...piece, productId: id })
    }
  },
})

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
    pieces: [{ tagNo: 'S301', tray: 'Tray 3', grossWt: '60.500', netWt: '60.500' }],
  },
] as const
