/*
 * Checks the way of a bill from the options typed and the lines stored to the body that the server
 * gets. Options are cleaned for sending, and separately encoded to text and decoded again for
 * keeping; a stored line is first turned into a payload. Much of what is tested is absence: a
 * value that says nothing must leave no key behind, since the text of the body identifies a
 * repeated draft.
 */
import { describe, expect, it } from 'vitest'
import { decodeOptions, type BillOptions } from './billOptions'
import { invoiceBody, type BodyLineInput } from './invoiceBody'
import { isoDay } from './isoDay'
import { encodeOptions, optionFields } from './optionFields'
import { storedLinePayload, type StoredLine } from './storedLine'

const line: BodyLineInput = {
  productId: 'p1',
  quantity: '2',
  unitPricePaise: 5000,
  gstRateBps: 500,
  cataloguePricePaise: 5000,
}
/**
 * Lays the input over the plain line and returns the one line of the body, so each case names only
 * what it changes.
 */
const bodyOf = (input: Partial<BodyLineInput>, options?: BillOptions) =>
  invoiceBody({ contactId: 'c1', invoiceDate: 0, lines: [{ ...line, ...input }], options }).lines[0]

describe('options', () => {
  it('send what was typed in its proper form', () => {
    // A port code goes out only with a supply type. A TCS rate of zero is sent, a bill discount of
    // zero is not. The age "045" becomes 45, but "0450" is dropped although it also has a number
    // in it, and so is a day that does not exist.
    const rows: [BillOptions, object][] = [
      [{ series: ' POS ' }, { series: 'POS' }],
      [{ couponCode: ' diwali ' }, { series: 'INV', couponCode: 'DIWALI' }],
      [{ portCode: 'inmun1' }, { series: 'INV' }],
      [
        { supplyType: 'EXPORT', exportType: 'WITH_IGST', portCode: ' inmun1' },
        { series: 'INV', supplyType: 'EXPORT', exportType: 'WITH_IGST', portCode: 'INMUN1' },
      ],
      [
        { tcsRateBps: 0, billDiscountBps: 0 },
        { series: 'INV', tcsRateBps: 0 },
      ],
      [{ patientAge: '045' }, { series: 'INV', patientAge: 45 }],
      [{ patientAge: '0450' }, { series: 'INV' }],
      [{ patientAge: '4.5' }, { series: 'INV' }],
      [{ poDate: '2026-02-30', tradeFields: { covers: '' } }, { series: 'INV' }],
    ]
    // The strict comparison also fails on a key that is present but undefined, which a looser one
    // would let through.
    for (const [options, sent] of rows) expect(optionFields(options)).toStrictEqual(sent)
  })

  it('are kept only when they say something', () => {
    for (const options of [{}, { series: ' ' }, { godownId: ' ' }, { lineDescriptions: { a: '' } }])
      expect(encodeOptions(options)).toBeNull()
    // A round-off of zero and the series INV are kept although they look like defaults: what was
    // chosen must come back the same after encoding and decoding.
    const kept: BillOptions[] = [
      { series: 'INV', roundOffPaise: 0 },
      { offersPaise: 500 },
      { godownId: 'g1' },
      { lineServices: { l1: 's1' } },
    ]
    for (const options of kept) expect(decodeOptions(encodeOptions(options))).toEqual(options)
  })

  it('open a bill whose text is damaged', () => {
    // Some of these are valid JSON but no object, and the last is an object whose field has the
    // wrong type; each has to open as empty options instead of throwing.
    for (const text of ['', '{', '[1]', '"x"', 'null', '{"series":null}'])
      expect(decodeOptions(text)).toEqual({})
  })
})

it('knows the days of the calendar', () => {
  expect(isoDay(' 2024-02-29 ')).toBe('2024-02-29T00:00:00.000Z')
  // 2025 is no leap year and April has 30 days; "2026-9-1" is refused for its missing zeros.
  for (const day of ['2025-02-29', '2026-04-31', '2026-13-01', '2026-9-1', '']) {
    expect(isoDay(day)).toBeNull()
  }
})

describe('the body', () => {
  it('keeps the order by which a repeated draft is recognised', () => {
    // The month in Date.UTC counts from 0, so 8 is September. The offers, the empty notes, the
    // five-digit SAC code, the charge of zero and the charge without a name are here to be left
    // out.
    const body = invoiceBody({
      contactId: 'c1',
      invoiceDate: Date.UTC(2026, 8, 20),
      placeOfSupplyStateCode: '24',
      reverseCharge: true,
      notes: '',
      lines: [{ ...line, discountBps: 100, batchId: 'b1', expiredOverrideReason: ' checked ' }],
      options: { poNumber: 'PO-1', offersPaise: 100 },
      charges: [
        { name: ' Freight ', amountPaise: 100, gstRateBps: 1800, sacCode: '99679' },
        { name: 'Packing', amountPaise: 0, gstRateBps: 1800 },
        { name: ' ', amountPaise: 100, gstRateBps: 1800 },
        { name: 'Stamp duty', amountPaise: 700, gstRateBps: 0, pureAgent: true },
      ],
    })
    // Compared as text because an object comparison ignores the order of keys. The pure-agent
    // charge gets an empty receipt number and, with no receipt amount given, its own 700.
    expect(JSON.stringify(body)).toBe(
      '{"contactId":"c1","series":"INV","poNumber":"PO-1","invoiceDate":"2026-09-20T00:00:00.000Z",' +
        '"placeOfSupplyStateCode":"24","reverseCharge":true,"lines":[{"productId":"p1","quantity":"2",' +
        '"unitPricePaise":5000,"gstRateBps":500,"discountBps":100,"batchId":"b1",' +
        '"expiredOverrideReason":"checked"}],"additionalCharges":[{"name":"Freight","amountPaise":100,' +
        '"gstRateBps":1800},{"name":"Stamp duty","amountPaise":700,"gstRateBps":0,"pureAgent":true,' +
        '"receiptNo":"","receiptAmountPaise":700}]}',
    )
  })

  it('leaves the price to the price list unless it was changed', () => {
    const listed = { priceListId: 'wholesale' }
    // A price equal to the catalogue's 5000 is left out so that the list can set it. One changed
    // to 5001 is sent, as is one whose catalogue price is unknown, since null equals no price.
    expect(bodyOf({}, listed)).not.toHaveProperty('unitPricePaise')
    expect(bodyOf({ unitPricePaise: 5001 }, listed)).toHaveProperty('unitPricePaise', 5001)
    expect(bodyOf({ cataloguePricePaise: null }, listed)).toHaveProperty('unitPricePaise', 5000)
    expect(bodyOf({})).toHaveProperty('unitPricePaise', 5000)
  })

  it('gives nothing away that is not given away', () => {
    // Quantities are decimal text, so "0.000" is not empty; a digit from 1 to 9 is what makes it
    // count.
    expect(bodyOf({ freeQuantity: '0.000' })).not.toHaveProperty('freeQuantity')
    expect(bodyOf({ freeQuantity: '0.5' })).toHaveProperty('freeQuantity', '0.5')
  })
})

describe('a stored line', () => {
  // The two discounts differ on purpose, 50 in all and 20 flat, so that the tests below can tell
  // which one was sent.
  const stored: StoredLine = {
    id: 'l1',
    productId: 'local',
    hsnCode: '3401',
    qty: '1',
    unitPricePaise: 900,
    gstRateBps: 500,
    cessRateBps: null,
    discountBps: 0,
    discountPaise: 50,
    flatDiscountPaise: 20,
    priceIncludesTax: false,
    inclusiveUnknown: false,
    freeQty: null,
    unit: 'BOX',
    unitFactor: null,
    serialNumbers: ['s'],
    refillDays: null,
    schemeId: null,
  }
  const product = { id: 'local', serverId: 'srv', hsnCode: '3401' }

  it('waits for its item to reach the server', () => {
    // Without a server id the line has nothing to name its item by, so there is no payload yet.
    expect(storedLinePayload(stored, { ...product, serverId: null }, {})).toBeNull()
    expect(storedLinePayload(stored, null, {})).toBeNull()
  })

  it('carries its batch, or its service', () => {
    const options: BillOptions = {
      lineBatches: { local: { batchId: 'b', reason: 'why' } },
      lineServices: { l1: 'cut' },
      lineDescriptions: { 'svc:cut': 'short' },
    }
    // The batch is found under the local product id, while the payload carries the server's. Of
    // the discounts the flat 20 goes out, and the unit held without a factor comes out as null.
    expect(storedLinePayload(stored, product, options)).toMatchObject({
      productId: 'srv',
      batchId: 'b',
      discountPaise: 20,
      unit: null,
    })
    // With no product, the service is found by the line's id, and its description under "svc:" and
    // the service's id.
    expect(storedLinePayload({ ...stored, productId: '' }, null, options)).toMatchObject({
      serviceItemId: 'cut',
      description: 'short',
    })
    // When it is unknown whether the price includes tax, the whole discount of 50 is sent instead
    // of the flat 20.
    expect(
      storedLinePayload({ ...stored, inclusiveUnknown: true }, product, {})?.discountPaise,
    ).toBe(50)
  })
})
