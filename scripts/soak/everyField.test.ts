/*
 * Checks that what is stored on one phone reaches another through the server, column by column,
 * and that what is emptied is gone everywhere. Each test gets a fresh server and two phones with
 * databases of their own, which meet only through sync(), so it has to run between a write on one
 * side and a look at the other. Customers and products are written straight into their columns
 * from PARTY and ITEM, whose types follow the schema. Bills and payments go through the app's own
 * methods and are compared by contentOf, which leaves out what is expected to differ.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { editIssued } from '../../server/core/bills/edit'
import { testShop } from '../../server/demo/testShop'
import { openSqlite } from '#/store/drivers/sqlite.node'
import type { ColumnName, Row, TableName } from '#/store/schema'
import { buildApplication, type Application } from './bundle'
import { inRealTime } from './inRealTime'

/** Columns that tell how far a record has come, and what is sent by itself. */
type Bookkeeping =
  | 'server_id'
  | 'server_updated_at'
  | 'sync_status'
  | 'sync_error'
  | 'pending_op'
  | 'server_knows'
  | 'created_at'
  | 'updated_at'
  | 'deleted_at'
  | 'image_url'
  | 'image_pending'
  | 'stock_pending'
  | 'sought_as'

/** A value for each column: one that the schema gets later has to be thought of here, too. */
type Filled<T extends TableName, Left extends string = never> = {
  /**
   * Taken from the schema, so a new column stops the type check until it gets a value, is named in
   * Left or counts as Bookkeeping. NonNullable keeps null out: a column that is empty from the
   * start would prove nothing about its way to the next phone.
   */
  [C in Exclude<ColumnName<T>, Bookkeeping | Left>]: NonNullable<Row<T>[C]>
}

/**
 * Lists and objects are kept as JSON text and compared as text, so they have to come back letter
 * for letter: the same order of keys, and the `"role":null` of the contact person too.
 */
const PARTY: Filled<'customers', 'tcs_rate_bps' | 'tcs_section' | 'paid_before_paise'> = {
  type: 'BOTH',
  name: 'Meena Stores',
  phone: '9825012345',
  gstin: '24AAKFS4821M1ZW',
  email: 'meena@example.in',
  billing_address: '{"line1":"4 Station Road","city":"Anand"}',
  shipping_address: '{"line1":"Godown 2"}',
  pan: 'AAKFS4821M',
  state_code: '24',
  credit_limit_paise: 500_000,
  payment_terms_days: 15,
  opening_balance_paise: 75_000,
  opening_balance_date: '2026-04-01',
  aliases: 'Mina, M Stores',
  tags: '["Wholesale","Monthly"]',
  contact_persons: '[{"name":"Ravi","phone":"98250","role":null}]',
  msme_type: 'MICRO',
  udyam_number: 'UDYAM-GJ-01-0012345',
  custom_fields: '{"route":"East"}',
  trade_fields: '{"visits":"3"}',
  price_list_id: 'list-1',
}

/**
 * The values of category_id and gst_rate_changes only satisfy the type; the test puts others in
 * their place before it saves the item.
 */
const ITEM: Filled<'products', 'parent_product_id' | 'variant_size' | 'variant_colour'> = {
  name: 'Soap',
  hsn_code: '3401',
  unit: 'PCS',
  selling_price_paise: 2000,
  gst_rate_bps: 1800,
  cess_rate_bps: 100,
  tracks_batches: true,
  tracks_serials: true,
  // Known by the server alone: of each code, and from the day on that the law names.
  gst_rate_slabs: 'null',
  gst_rate_changes: '',
  auto_part: '{"partNo":"A-1","fits":["Alto"]}',
  trade_fields: '{"grade":"A"}',
  is_liquor: false,
  description: 'With neem',
  gst_variant: 'packed',
  sku: 'S-1',
  barcode: '8901234567894',
  category_id: '',
  aliases: 'Sabun',
  not_for_sale: true,
  custom_fields: '{"shelf":"4"}',
  purchase_price_paise: 1500,
  mrp_paise: 2500,
  min_selling_price_paise: 1800,
  default_discount_bps: 250,
  default_discount_paise: 50,
  price_includes_tax: true,
  unit_rates: '[{"unit":"BOX","factor":"12","ratePaise":23000}]',
  negative_stock_policy: 'BLOCK',
  salt_composition: 'Neem',
  drug_schedule: 'H',
  article_no: 'N-7',
  brand: 'Neemo',
  season: 'Summer',
  gender: 'Women',
}

/** Without them the record says nothing: no form empties them. */
const ALWAYS_THERE: Readonly<Record<string, readonly string[]>> = {
  customers: ['type', 'name'],
  products: [
    'name',
    'hsn_code',
    'unit',
    'selling_price_paise',
    'gst_rate_bps',
    'gst_rate_slabs',
    // Stock that is counted keeps its ways; the server is asked first.
    'tracks_batches',
    'tracks_serials',
    // A form without the field cannot clear them.
    'sku',
    'barcode',
    'gst_variant',
    // Empty on the phones of those who may not see it.
    'purchase_price_paise',
  ],
}

let server: ReturnType<typeof testShop>
let phones: [Application, Application]

beforeEach(async () => {
  server = testShop()
  const start = await buildApplication()
  const phone = async (name: string): Promise<Application> => {
    const app = start({
      ...inRealTime(() => openSqlite(':memory:')),
      // Only the path is left of the address, and the server answers in this process without a
      // network.
      fetch: async (url, init) => server.app.request(url.replace('http://shop.test', ''), init),
    })
    app.setVersionSources(app.baseVersionFor, async () => name)
    const session = server.owner.signIn(name)
    await app.setSession(session.accessToken, session.refreshToken)
    return app
  }
  phones = [await phone('phone-1'), await phone('phone-2')]
})
// The server's database is made anew for each test, so each one has to be closed.
afterEach(() => server.database.close())

/** Everything that either has is on both. */
async function sync(): Promise<void> {
  // Twice round, because the first phone has already had its turn when the second sends something.
  // With a change on phone-2, the first round brings it to the server and the second round brings
  // it to phone-1.
  for (const app of [...phones, ...phones]) expect(await app.pushNowAndWait()).toBe(true)
}

/**
 * Throws unless there is exactly one record, so a sync that loses a record or doubles it fails
 * here and not in a later comparison.
 */
const only = async <R>(query: { fetch: () => Promise<R[]> }): Promise<R> => {
  const [record, ...others] = await query.fetch()
  if (!record || others.length > 0) throw new Error(`${others.length + 1} records`)
  return record
}

const emptyOf = (column: string, filled: unknown) => {
  // An item whose packs nobody knows yet clears no price.
  if (column === 'unit_rates') return '[]'
  // A switch is emptied by turning it off: not_for_sale goes from true to false, while
  // credit_limit_paise goes from 500_000 to null.
  return typeof filled === 'boolean' ? false : null
}

/**
 * The test writes the columns itself, so it also has to mark the record as changed, or the next
 * pass would have no sign that there is something to send. The time 2 is later than the 1 with
 * which the record was made.
 */
const waiting = { sync_status: 'pending', pending_op: 'update', updated_at: 2 } as const

describe('each field that is filled on one phone is there on the next, and gone when emptied there', () => {
  it.each(['customers', 'products'] as const)('%s', async (table) => {
    const [first, second] = phones
    // Made on the server and brought to the phones first, so that the item can name a category
    // that exists.
    const { id: category } = server.shop.records('itemCategory').add({ name: 'Bath' })
    await sync()
    const filled: Record<string, unknown> =
      table === 'customers' ? PARTY : { ...ITEM, category_id: category, gst_rate_changes: null }
    const made = { ...filled, sync_status: 'pending', created_at: 1, updated_at: 1 }
    await first.database.write(() => void first[table].create(made))
    await sync()
    const there = await only<{ raw: object }>(second[table].query())
    expect(there.raw).toMatchObject(filled)

    // Built from the filled columns less those in ALWAYS_THERE, so a column that is added to PARTY
    // or ITEM is emptied here without further work.
    const emptied = Object.fromEntries(
      Object.keys(filled)
        .filter((column) => !ALWAYS_THERE[table]?.includes(column))
        .map((column) => [column, emptyOf(column, filled[column])]),
    )
    // Emptied on the second phone, not where it was filled: this way the change also has to travel
    // back to the phone that made the record.
    await second.database.write(async () => {
      const record = await only<{ update: (values: object) => void }>(second[table].query())
      record.update({ ...emptied, ...waiting })
    })
    await sync()
    for (const app of phones) {
      const { raw } = await only<{ raw: Record<string, unknown> }>(app[table].query())
      // Null, false, nought and an empty text all count as empty, and so does the text '[]', which
      // is truthy by itself. What remains is listed with its value, so a failure names the
      // columns.
      const said = Object.entries(emptied).filter(([column]) => raw[column] && raw[column] !== '[]')
      expect(said.map(([column]) => [column, raw[column]])).toEqual([])
    }
  })
})

/** What the server makes of a bill, and the ids that each phone has of its own. */
const DECIDED_LATER = new Set([
  'id',
  'invoice_id',
  'customer_id',
  'product_id',
  'local_number',
  'invoice_number',
  'server_id',
  'is_estimate',
  'document_type',
  'seller_registration_type',
  'sync_status',
  'contact_id',
  'created_at',
  'updated_at',
  'server_updated_at',
  'bill_options',
  'amount_paid_paise',
  'unapplied_paise',
  'status',
  'allocations',
])

/** No, nought and nothing are stored in more than one way. */
const contentOf = ({ raw }: { raw: object }) =>
  Object.fromEntries(
    Object.entries(raw).flatMap(([column, value]) =>
      DECIDED_LATER.has(column) ? [] : [[column, value || null]],
    ),
  )

const SOAP = {
  name: 'Soap',
  hsnCode: '3401',
  unit: 'PCS',
  sellingPricePaise: 2000,
  gstRateBps: 1800,
}

/**
 * contentOf leaves out bill_options, so these are compared by themselves, and the server may add
 * keys of its own.
 */
const OPTIONS = {
  series: 'CR',
  priceListId: 'list-1',
  poNumber: 'PO-7',
  vehicleNumber: 'GJ07AB1234',
  transporterName: 'Patel Roadways',
  ewayBillNumber: '123456789012',
  dispatchNumber: 'D-1',
  poDate: '2026-12-01',
  deliveryDate: '2026-12-24',
  salespersonUserId: 'user-1',
  storeId: 'store-1',
  counterStaffId: 'staff-1',
  billDiscountBps: 100,
  billDiscountPaise: 10,
  creditOverrideReason: 'Known for years',
  tcsRateBps: 100,
  tcsSection: '206C',
  patientName: 'Asha',
  patientAge: '41',
  doctorName: 'Dr Shah',
  doctorRegNo: 'G-1',
  tradeFields: { oldWt: '2' },
}

it('a bill and its payment stand on the next phone as they were made', async () => {
  const [first, second] = phones
  // The bill names list-1 and the payment names session-1, so both have to be there before either
  // is sent.
  server.shop.records('priceList').add({ name: 'Wholesale', isActive: true }, 'list-1')
  server.shop.records('counterShift').add({ status: 'CLOSED' }, 'session-1')
  await sync()
  const buyer = await first.addCustomer({
    name: 'Meena',
    stateCode: '24',
    gstin: '24AAKFS4821M1ZW',
  })
  const item = await first.addProduct({
    ...SOAP,
    pricing: { mrpPaise: 2500, unitRates: [{ unit: 'BOX', factor: '12', ratePaise: 23_000 }] },
    drugSchedule: 'H',
  })
  // The price of 220_00 differs from the 230_00 listed for a box, and the place of supply 27 from
  // the buyer's state 24. A phone that worked these out again, instead of taking what was typed,
  // would show other values.
  const bill = await first.createLocalInvoice(
    buyer,
    [
      {
        product: item,
        qty: '2',
        saleUnit: 'BOX',
        unitFactor: '12',
        unitPricePaise: 22_000,
        freeQty: '1',
        discountBps: 250,
        discountPaise: 100,
        priceIncludesTax: true,
        refillDays: 30,
        schemeId: 'scheme-1',
        tradeFields: { grade: 'A' },
      },
      { product: item, qty: '1', serials: ['A1'] },
    ],
    {
      dueDate: Date.parse('2026-12-31'),
      placeOfSupply: '27',
      notes: 'Handle with care',
      terms: 'No returns',
      reverseCharge: true,
      shipTo: { line1: 'Godown 2' },
      options: OPTIONS,
      charges: [{ name: 'Freight', amountPaise: 5000, gstRateBps: 1800 }],
    },
  )
  const payment = await first.recordCashPayment(bill, 1000)
  await first.database.write(() =>
    payment.update({ reference: 'R-7', payer_name: 'Ravi', counter_session_id: 'session-1' }),
  )
  // Taken before the sync, so the second phone is held against the lines as they were made and not
  // as they came back from the server.
  const lines = (await first.invoiceLines.query().fetch()).map(contentOf)
  await sync()
  // An error kept on the bill would mean that the server had refused it, though the pass itself
  // ended well.
  expect((await only(first.invoices.query())).syncError).toBeNull()
  const there = await only(second.invoices.query())
  expect(contentOf(there)).toEqual(contentOf(bill))
  expect(JSON.parse(there.billOptions ?? '{}')).toMatchObject(OPTIONS)
  expect((await second.invoiceLines.query().fetch()).map(contentOf)).toEqual(lines)
  expect(contentOf(await only(second.payments.query()))).toEqual(contentOf(payment))
})

it('what is taken off a bill in the books is gone from every phone', async () => {
  const [first] = phones
  const buyer = await first.addCustomer({
    name: 'Meena',
    stateCode: '24',
    gstin: '24AAKFS4821M1ZW',
  })
  const item = await first.addProduct(SOAP)
  const texts = { notes: 'Handle with care', terms: 'No returns' }
  await first.createLocalInvoice(buyer, [{ product: item, qty: '1' }], {
    ...texts,
    dueDate: Date.parse('2026-12-31'),
    shipTo: { line1: 'Godown 2' },
    options: { poNumber: 'PO-7', salespersonUserId: 'user-1', tradeFields: { oldWt: '2' } },
  })
  await sync()
  // The phone knows this id only after the sync, and the edit below needs it.
  const { serverId } = await only(first.invoices.query())
  const emptied = { notes: null, terms: null, dueDate: null, shipTo: null, tradeFields: null }
  const options = { poNumber: null, salespersonUserId: null }
  // Done on the server and not on a phone, so both phones have to learn of the emptied fields from
  // what they fetch.
  editIssued(server.shop, serverId ?? '', { ...emptied, ...options })
  await sync()
  for (const app of phones) {
    const { raw } = await only(app.invoices.query())
    expect(raw).toMatchObject({ notes: null, terms: null, due_date: null, ship_to: null })
    expect(JSON.parse(raw.bill_options ?? '{}')).not.toMatchObject({ poNumber: 'PO-7' })
    // Searched as text, because the value or the key could be left at any depth of the JSON.
    expect(raw.bill_options ?? '').not.toMatch(/user-1|oldWt/)
  }
})
