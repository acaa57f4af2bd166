/*
 * Builds sample bills and pairs each with the title and the rows of figures that its papers must
 * show. The inputs, many taken from the worked billing examples, go through the real price
 * computation, and the result is reshaped into a bill as the papers receive it. The expected rows
 * are typed in as literals and not derived from that computation, so an error in it or in a paper
 * shows as a difference. Building happens when the module loads, so an input that cannot be priced
 * or found stops everything that imports it.
 */
import { computeInvoiceLines } from '#/billing/computeInvoiceLines'
import type { LineAmounts, LineInput } from '#/billing/computeLine'
import { millisToQtyString } from '#/billing/units'
import { WORKED_BILLS } from '#/billing/workedBills'
import type { LocalBill, LocalBillLine } from '../types'
import { askedOnLine, pureAgentOfStoredBill, untaxedCostOfStoredBill } from './storedAmounts'

/** The bills worked out by hand, as they must stand on every paper. */

type WorkedBill = (typeof WORKED_BILLS)[number]

/**
 * One case of the table: the bill that goes in and what must come out. The two are independent, so
 * a change to one has to be worked through in the other by hand.
 */
export interface PaperBill {
  /**
   * Becomes the title of the test that runs the case.
   */
  name: string
  bill: LocalBill
  /** Every row of figures from the taxable value to the total, in paise. */
  rows: readonly (readonly [label: string, paise: number])[]
  /**
   * The exact heading of the paper, compared as a whole and not as a part.
   */
  title: string
}

/**
 * Given to the items in turn, the fourth starting again with the first. They bring in two Indian
 * scripts and a piece of markup, so these pass through the papers without a test of their own.
 */
const NAMES = ['Basmati rice 5 kg', 'ढोकला और खांडवी', 'મસાલા ચા <b>250 g</b>']
const GUJARAT = '24'

/**
 * The state code equals the place of supply that bills get by default, so a case has CGST and SGST
 * unless it changes one of the two or the kind of supply.
 */
const SHOP: LocalBill['seller'] = {
  tradeName: 'Patel General Store',
  legalName: 'Patel & Sons',
  gstin: '24ABCDE1234F1Z5',
  stateCode: GUJARAT,
  address: '12 Station Road, Anand 388001',
  registrations: [['FSSAI', '10012021000123']],
}

/**
 * Joins the computed amounts to the price, quantity and rate they came from. Fields in the last
 * argument win over everything here, the amounts included.
 */
function lineOf(
  amounts: LineAmounts,
  input: Partial<LineInput>,
  more: Partial<LocalBillLine>,
): LocalBillLine {
  // The total is taxable value, untaxed land and tax together. For the flat below that is 180,000
  // + 90,000 + 13,500 = 283,500. A missing quantity counts as 1000 thousandths, one piece.
  return {
    name: '',
    hsnCode: '1006',
    qty: millisToQtyString(input.qtyMillis ?? 1000),
    unit: 'PCS',
    unitPricePaise: input.unitPricePaise ?? 0,
    gstRateBps: input.gstRateBps ?? 0,
    taxablePaise: amounts.taxablePaise,
    taxPaise: amounts.taxPaise,
    totalPaise: amounts.taxablePaise + amounts.landPaise + amounts.taxPaise,
    discountPaise: amounts.discountPaise,
    isCharge: false,
    mrpPaise: null,
    freeQty: null,
    priceIncludesTax: input.priceIncludesTax ?? false,
    isLiquor: false,
    notes: [],
    ...more,
  }
}

/** The bill as the shop's own records would give it. */
function billOf(
  worked: Partial<WorkedBill>,
  more: Partial<LocalBill>,
  moreOfLines: readonly Partial<LocalBillLine>[] = [],
): LocalBill {
  // Each part of a worked bill may be missing, so a case can be as small as one line. Lists and
  // the discount get empty defaults; the other settings go on as undefined.
  const { lines = [], charges = [], discount = {}, roundOff, tcs, evenTax, reverseCharge } = worked
  const priced = computeInvoiceLines(
    lines,
    charges,
    discount,
    roundOff,
    tcs,
    evenTax,
    reverseCharge,
  )
  const { bill, items, rates } = priced
  // Items come first and charges after them, and both keep the order of their input, because
  // amounts and inputs are matched by index.
  const paperLines = [
    ...items.map((amounts, i) => {
      // The rate is the one the computation returned and not the one of the input, so the paper's
      // rate belongs to the tax beside it.
      const input = { ...lines[i], gstRateBps: rates[i] ?? 0 }
      // The case's own fields come after the name, so a case may replace that as well.
      return lineOf(amounts, input, { name: NAMES[i % 3] ?? '', ...moreOfLines[i] })
    }),
    ...priced.charges.map((amounts, i) => {
      const { name, amountPaise, gstRateBps, pureAgent } = charges[i] ?? {}
      // Money passed on for the buyer carries no GST, so its rate is zero whatever the charge
      // says.
      const input = {
        unitPricePaise: amountPaise ?? 0,
        gstRateBps: pureAgent ? 0 : (gstRateBps ?? 0),
      }
      return lineOf(amounts, input, { name: name ?? '', hsnCode: '', isCharge: true })
    }),
  ]
  // The helpers for stored bills read a subtotal and a reverse charge flag, so the computed bill
  // is given those names before it is handed to them.
  const stored = {
    ...bill,
    subtotalPaise: bill.taxablePaise,
    reverseCharge: reverseCharge ?? false,
  }
  // The same for the lines, which get subtotal and total under their stored names while keeping
  // the names that the papers use.
  const storedLines = paperLines.map((line) => ({
    ...line,
    lineSubtotalPaise: line.taxablePaise,
    lineTotalPaise: line.totalPaise,
  }))
  // The order of the fields matters. A case's own fields replace the defaults above them, but
  // lines, tax and totals come later, so a case cannot overwrite what was computed. The margin
  // flag is read from the case directly, since the cost of a used car has to be found before the
  // fields are merged. The time is 20:00 UTC on 30 June, already 1 July in India, so a paper that
  // used the UTC day would show the wrong date.
  return {
    number: 'INV/26-27/0042',
    dateMs: Date.parse('2026-06-30T20:00:00Z'),
    documentType: 'TAX_INVOICE',
    sellerRegistrationType: 'regular',
    seller: SHOP,
    buyer: { name: 'રમેશભાઈ પટેલ', gstin: null, address: 'Nadiad', phone: '98250 12345' },
    placeOfSupply: GUJARAT,
    tradePairs: [],
    landPaise: untaxedCostOfStoredBill(stored, storedLines, more.onMargin ?? false),
    onMargin: false,
    onMarginGoods: false,
    pureAgentPaise: pureAgentOfStoredBill(storedLines),
    terms: null,
    paidBy: [],
    ...more,
    lines: paperLines.map((line) => ({
      ...line,
      totalPaise: askedOnLine(stored, line.totalPaise, line.taxPaise),
    })),
    reverseCharge: stored.reverseCharge,
    subtotalPaise: stored.subtotalPaise,
    cessPaise: bill.cessPaise,
    roundOffPaise: bill.roundOffPaise,
    tcsPaise: bill.tcsPaise,
    totalPaise: bill.totalPaise,
  }
}

/**
 * Finds an example by the beginning of its name; where several match, the first is taken.
 */
function workedBill(start: string): WorkedBill {
  const found = WORKED_BILLS.find(({ name }) => name.startsWith(start))
  // Failing at once is better than an undefined bill, which the defaults would turn into an empty
  // one.
  if (!found) throw new Error(`no worked bill: ${start}`)
  return found
}

/**
 * One piece at a price in paise and a rate in hundredths of a per cent: 1800 is 18 per cent.
 */
const one = (unitPricePaise: number, gstRateBps: number): LineInput => ({
  qtyMillis: 1000,
  unitPricePaise,
  gstRateBps,
})

const TAX_INVOICE = 'TAX INVOICE'

/**
 * The first case is also the base of many single tests, so its state, payments and amounts cannot
 * change without them. In each case the rows before the total add up to it, as in 28,999 + 2025 +
 * 2025 - 49 = 33,000, except under reverse charge, where the tax is left out of the sum. An odd
 * paisa goes to CGST: 1809 splits into 905 and 904. Where a third is land, 270,000 leaves 180,000
 * to tax, and 7.5 per cent of that is 6750 twice.
 */
export const PAPER_BILLS: readonly PaperBill[] = [
  {
    name: 'inside the state, paid in cash and by UPI',
    title: TAX_INVOICE,
    bill: billOf(workedBill('a price with the tax inside'), {
      terms: 'Goods once sold are not taken back.\n\n  Subject to Anand jurisdiction.  ',
      paidBy: [
        { source: 'CASH', amountPaise: 20_000 },
        { source: 'UPI', amountPaise: 13_000 },
      ],
    }),
    rows: [
      ['Taxable value', 28_999],
      ['CGST', 2025],
      ['SGST', 2025],
      ['Round off', -49],
      ['Total', 33_000],
    ],
  },
  {
    name: 'to another state',
    title: TAX_INVOICE,
    bill: billOf(workedBill('10 per cent and 20 paise'), { placeOfSupply: '27' }),
    rows: [
      ['Taxable value', 17_982],
      ['IGST', 2068],
      ['Round off', 50],
      ['Total', 20_100],
    ],
  },
  {
    name: 'to a special economic zone next door',
    title: TAX_INVOICE,
    bill: billOf({ lines: [one(10_000, 1800)] }, { supplyType: 'SEZ' }),
    rows: [
      ['Taxable value', 10_000],
      ['IGST', 1800],
      ['Total', 11_800],
    ],
  },
  {
    name: 'work for a buyer abroad under a letter of undertaking',
    title: TAX_INVOICE,
    bill: billOf(
      { lines: [one(10_000, 0)] },
      {
        supplyType: 'EXPORT',
        exportType: 'WITHOUT_IGST_LUT',
        dateMs: Date.parse('2026-11-06T00:00:00+05:30'),
      },
      [{ hsnCode: '998599' }],
    ),
    rows: [
      ['Taxable value', 10_000],
      ['IGST', 0],
      ['Total', 10_000],
    ],
  },
  {
    name: 'in a union territory',
    title: TAX_INVOICE,
    bill: billOf(workedBill('a shirt of 2600'), {
      seller: { ...SHOP, stateCode: '26' },
      placeOfSupply: '26',
    }),
    rows: [
      ['Taxable value', 234_000],
      ['CGST', 5850],
      ['UTGST', 5850],
      ['Total', 245_700],
    ],
  },
  {
    name: 'with cess',
    title: TAX_INVOICE,
    bill: billOf(workedBill('cess inside'), {}),
    rows: [
      ['Taxable value', 10_000],
      ['CGST', 900],
      ['SGST', 900],
      ['Cess', 1000],
      ['Total', 12_800],
    ],
  },
  {
    name: 'freight, and a toll paid for the buyer',
    title: TAX_INVOICE,
    bill: billOf(workedBill('freight is taxed'), {}),
    rows: [
      ['Taxable value', 9500],
      ['CGST', 855],
      ['SGST', 855],
      ['Paid to others on your behalf', 1500],
      ['Round off', -10],
      ['Total', 12_700],
    ],
  },
  {
    name: 'reverse charge, with an odd paisa of tax',
    title: TAX_INVOICE,
    bill: billOf(workedBill('the buyer pays'), {}),
    rows: [
      ['Taxable value', 10_049],
      ['CGST', 905],
      ['SGST', 904],
      ['Round off', -49],
      ['Total', 10_000],
    ],
  },
  {
    name: 'a used car on its margin, with the registration paid for the buyer',
    title: TAX_INVOICE,
    bill: billOf(
      {
        ...workedBill('a used car'),
        charges: [{ name: 'RTO', amountPaise: 500_000, gstRateBps: 0, pureAgent: true }],
      },
      { onMargin: true },
      [{ hsnCode: '8703' }],
    ),
    rows: [
      ['Taxable value', 10_000_000],
      ['CGST', 900_000],
      ['SGST', 900_000],
      ['Purchase price of used vehicle (not taxed)', 40_000_000],
      ['Paid to RTO / insurer on your behalf', 500_000],
      ['Total', 52_300_000],
    ],
  },
  {
    name: 'a flat, a third of it land',
    title: TAX_INVOICE,
    bill: billOf({ lines: [{ ...one(270_000, 750), landDeduction: true }] }, {}, [
      { hsnCode: '995411' },
    ]),
    rows: [
      ['Taxable value', 180_000],
      ['CGST', 6750],
      ['SGST', 6750],
      ['Land value (one-third, not taxed)', 90_000],
      ['Total', 283_500],
    ],
  },
  {
    name: 'a shop in a new building, a third of it land',
    title: TAX_INVOICE,
    bill: billOf({ lines: [{ ...one(270_000, 1800), landDeduction: true }] }, {}, [
      { hsnCode: '9954' },
    ]),
    rows: [
      ['Taxable value', 180_000],
      ['CGST', 16_200],
      ['SGST', 16_200],
      ['Land value (one-third, not taxed)', 90_000],
      ['Total', 302_400],
    ],
  },
  {
    name: 'a car with income tax collected, but none on its registration',
    title: TAX_INVOICE,
    bill: billOf(workedBill('a car above ten lakh'), { placeOfSupply: '27' }, [
      { hsnCode: '8703' },
    ]),
    rows: [
      ['Taxable value', 90_000_000],
      ['IGST', 16_200_000],
      ['Paid to RTO / insurer on your behalf', 8_000_000],
      ['TCS (income tax)', 1_062_000],
      ['Total', 115_262_000],
    ],
  },
  {
    name: 'a composition dealer',
    title: 'BILL OF SUPPLY',
    bill: billOf(
      { lines: [one(12_345, 0)] },
      {
        documentType: 'BILL_OF_SUPPLY',
        sellerRegistrationType: ' Composition ',
      },
    ),
    rows: [
      ['Taxable value', 12_345],
      ['Total', 12_345],
    ],
  },
  {
    name: 'an exempt service beside a taxed one',
    title: 'TAX INVOICE CUM BILL OF SUPPLY',
    bill: billOf(
      { lines: [one(10_000, 0), one(10_000, 1800)] },
      { dateMs: Date.parse('2026-11-06T00:00:00+05:30') },
      [{ hsnCode: '999599' }, { hsnCode: '998599' }],
    ),
    rows: [
      ['Taxable value', 20_000],
      ['CGST', 900],
      ['SGST', 900],
      ['Total', 21_800],
    ],
  },
  {
    name: 'a meal with liquor',
    title: TAX_INVOICE,
    bill: billOf({ lines: [one(50_000, 0), one(10_000, 500)] }, {}, [{ isLiquor: true }]),
    rows: [
      ['Taxable value', 10_000],
      ['CGST', 250],
      ['SGST', 250],
      ['Liquor (no GST)', 50_000],
      ['Total', 60_500],
    ],
  },
  {
    name: 'a seller whose state is not known',
    title: TAX_INVOICE,
    bill: billOf(workedBill('a price with the tax inside'), {
      seller: { ...SHOP, stateCode: null },
    }),
    rows: [
      ['Taxable value', 28_999],
      ['GST', 4050],
      ['Round off', -49],
      ['Total', 33_000],
    ],
  },
  {
    name: 'figures wider than their columns',
    title: TAX_INVOICE,
    bill: billOf(workedBill('products far beyond'), { placeOfSupply: '27' }),
    rows: [
      ['Taxable value', 999_999_989_900_000],
      ['IGST', 179_999_998_182_000],
      ['Total', 1_179_999_988_082_000],
    ],
  },
]
