/*
 * Holds sample bills, each with its inputs beside the figures that pricing them must give. Lines,
 * charges, discount and the optional switches go in; the figures per line and the totals of the
 * bill come out. Money is in paise, rates are in basis points and quantities in thousandths, so
 * each figure is a whole number and can be compared exactly. A few bills set their rate through
 * price slabs, and the two car bills share one fee.
 */
import type { BillCharge } from './billCharge'
import type { BillTotals, RoundOff } from './computeBill'
import type { BillDiscount } from './computeInvoiceLines'
import type { LineInput } from './computeLine'
import { withSlabRate, type PriceSlab } from './priceSlabs'
import type { TcsChoice } from './tcs'

/** Bills worked out with pen and paper: whoever prices a bill, phone or server, must agree with them. */
interface WorkedBill {
  name: string
  lines: LineInput[]
  /**
   * Charges stand outside the lines: they add to the totals of the bill but have no row in the
   * figures per line.
   */
  charges?: BillCharge[]
  /**
   * Both parts may be given: 10 per cent of 21800 is 2180, and 20 paise more make 2200. It is
   * shared by the entered prices, so 11800 bears 1191 and 10000 bears 1009.
   */
  discount?: BillDiscount
  /**
   * The first bill comes to 23600 + 9449 = 33049 and loses 49 paise.
   */
  roundOff?: RoundOff
  /**
   * One per cent of 106200000 is 1062000. The limit is tested without the fee: 96760000 stays
   * below ten lakh rupees, though 8000000 more would pass it.
   */
  tcs?: TcsChoice
  /**
   * Asks for a tax that halves into whole paise. 3330 with 5 per cent inside would split into 3171
   * and 159; it becomes 3172 and 158.
   */
  evenTax?: boolean
  /**
   * The tax is still worked out and reported, but stays out of the total: 10049 is rounded to
   * 10000, while the line itself shows 11858.
   */
  reverseCharge?: boolean
  /** Taxable value, GST, cess and total of each line. */
  each: [number, number, number, number][]
  /** The figures that are not 0. */
  bill: Partial<BillTotals>
}

/**
 * A line of one piece. The extras are spread last, so a quantity among them replaces the 1000.
 */
const one = (unitPricePaise: number, gstRateBps: number, more: Partial<LineInput> = {}) => ({
  qtyMillis: 1000,
  unitPricePaise,
  gstRateBps,
  ...more,
})
/**
 * The tax is taken out of the price, not put on top: 12800 with 18 per cent GST and 10 per cent
 * cess is 10000 + 1800 + 1000.
 */
const MRP = { priceIncludesTax: true }

/**
 * Paid on the buyer's behalf, it bears no tax and is reported under landPaise.
 */
const RTO_FEE: BillCharge = {
  name: 'Registration',
  amountPaise: 8_000_000,
  gstRateBps: 0,
  pureAgent: true,
}

/**
 * The last slab has no upper end and takes every higher price. The price after discount decides:
 * 260000 less a tenth is 234000, taxed at 5 per cent and not at 18.
 */
const CLOTHES: PriceSlab[] = [{ upToPaise: 250_000, rateBps: 500 }, { rateBps: 1800 }]

/**
 * The rows of each bill stand in the order of its lines. Totals that are left out are 0, so a
 * comparison should fill them in, or an unexpected figure goes unnoticed. Land comes off after the
 * discount: 300000 less 30000 is 270000, a third of it is 90000, and 180000 is taxed.
 */
export const WORKED_BILLS: readonly WorkedBill[] = [
  {
    name: 'a price with the tax inside beside one without, 49 paise rounded away',
    lines: [
      one(11_800, 1800, { ...MRP, qtyMillis: 2000 }),
      one(3333, 500, { qtyMillis: 3000, discountBps: 1000 }),
    ],
    roundOff: true,
    each: [
      [20_000, 3600, 0, 23_600],
      [8999, 450, 0, 9449],
    ],
    bill: {
      taxablePaise: 28_999,
      discountPaise: 1000,
      taxPaise: 4050,
      roundOffPaise: -49,
      totalPaise: 33_000,
    },
  },
  {
    name: '10 per cent and 20 paise off the bill: 1191 and 1009 paise of 2200',
    lines: [one(11_800, 1800, MRP), one(10_000, 500)],
    discount: { bps: 1000, paise: 20 },
    roundOff: true,
    each: [
      [8991, 1618, 0, 10_609],
      [8991, 450, 0, 9441],
    ],
    bill: {
      taxablePaise: 17_982,
      discountPaise: 2018,
      taxPaise: 2068,
      roundOffPaise: 50,
      totalPaise: 20_100,
    },
  },
  {
    name: 'a shirt of 2600 rupees that the bill discount brings under 2500',
    lines: [withSlabRate(one(260_000, 1800), CLOTHES)],
    discount: { bps: 1000 },
    each: [[234_000, 11_700, 0, 245_700]],
    bill: { taxablePaise: 234_000, discountPaise: 26_000, taxPaise: 11_700, totalPaise: 245_700 },
  },
  {
    name: 'one shirt of 3000 rupees and one free: 1500 rupees a piece',
    lines: [withSlabRate(one(300_000, 1800), CLOTHES, 1000, 1000)],
    each: [[300_000, 15_000, 0, 315_000]],
    bill: { taxablePaise: 300_000, taxPaise: 15_000, totalPaise: 315_000 },
  },
  {
    name: 'cess inside the price',
    lines: [one(12_800, 1800, { ...MRP, cessRateBps: 1000 })],
    each: [[10_000, 1800, 1000, 12_800]],
    bill: { taxablePaise: 10_000, taxPaise: 1800, cessPaise: 1000, totalPaise: 12_800 },
  },
  {
    name: '333 grams at 99.99 with an even tax: the odd paisa is taxable value',
    lines: [one(9999, 500, { ...MRP, qtyMillis: 333 })],
    evenTax: true,
    roundOff: true,
    each: [[3172, 158, 0, 3330]],
    bill: { taxablePaise: 3172, taxPaise: 158, roundOffPaise: -30, totalPaise: 3300 },
  },
  {
    name: 'freight is taxed, a toll paid for the buyer is not, neither shares the discount',
    lines: [one(10_000, 1800)],
    charges: [
      { name: 'Freight', amountPaise: 500, gstRateBps: 1800 },
      { name: 'Toll', amountPaise: 1500, gstRateBps: 1800, pureAgent: true },
    ],
    discount: { paise: 1000 },
    roundOff: true,
    each: [[9000, 1620, 0, 10_620]],
    bill: {
      taxablePaise: 9500,
      discountPaise: 1000,
      landPaise: 1500,
      taxPaise: 1710,
      roundOffPaise: -10,
      totalPaise: 12_700,
    },
  },
  {
    name: 'the buyer pays the tax under reverse charge',
    lines: [one(10_049, 1800)],
    reverseCharge: true,
    roundOff: true,
    each: [[10_049, 1809, 0, 11_858]],
    bill: { taxablePaise: 10_049, taxPaise: 1809, roundOffPaise: -49, totalPaise: 10_000 },
  },
  {
    name: 'a used car under the margin scheme: GST on one lakh of five',
    lines: [one(50_000_000, 1800, { landDeduction: true, landFixedPaise: 40_000_000 })],
    each: [[10_000_000, 1_800_000, 0, 51_800_000]],
    bill: {
      taxablePaise: 10_000_000,
      landPaise: 40_000_000,
      taxPaise: 1_800_000,
      totalPaise: 51_800_000,
    },
  },
  {
    name: 'a flat: a third of what is left after the discount is land',
    lines: [one(300_000, 1800, { landDeduction: true })],
    discount: { paise: 30_000 },
    each: [[180_000, 32_400, 0, 302_400]],
    bill: {
      taxablePaise: 180_000,
      discountPaise: 30_000,
      landPaise: 90_000,
      taxPaise: 32_400,
      totalPaise: 302_400,
    },
  },
  {
    name: 'a car above ten lakh: one per cent TCS on the whole of it, tax included, but not on the RTO fee',
    lines: [one(90_000_000, 1800)],
    charges: [RTO_FEE],
    tcs: { rateBps: 100, section: '206C(1F)', dayIso: '2026-04-01' },
    each: [[90_000_000, 16_200_000, 0, 106_200_000]],
    bill: {
      taxablePaise: 90_000_000,
      landPaise: 8_000_000,
      taxPaise: 16_200_000,
      tcsPaise: 1_062_000,
      totalPaise: 115_262_000,
    },
  },
  {
    name: 'a car below ten lakh, which the RTO fee does not lift above them: no TCS',
    lines: [one(82_000_000, 1800)],
    charges: [RTO_FEE],
    tcs: { rateBps: 100, section: '206C(1F)', dayIso: '2026-04-01' },
    each: [[82_000_000, 14_760_000, 0, 96_760_000]],
    bill: {
      taxablePaise: 82_000_000,
      landPaise: 8_000_000,
      taxPaise: 14_760_000,
      totalPaise: 104_760_000,
    },
  },
  {
    name: 'products far beyond what floating point holds',
    lines: [one(9_999_999_999, 1800, { qtyMillis: 99_999_999 })],
    each: [[999_999_989_900_000, 179_999_998_182_000, 0, 1_179_999_988_082_000]],
    bill: {
      taxablePaise: 999_999_989_900_000,
      taxPaise: 179_999_998_182_000,
      totalPaise: 1_179_999_988_082_000,
    },
  },
]
