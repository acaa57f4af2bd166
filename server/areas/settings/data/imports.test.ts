/*
 * Takes lists of goods and parties through the whole import of a test shop and then reads the
 * shop's own records to see what arrived. A list is uploaded, previewed, checked against a mapping
 * of columns to fields, and committed; some tests then undo the import and restore from the
 * recycle bin. `open` sets up the shop and returns helpers that carry the import's id and its
 * suggested mapping from one request to the next, so the order of requests is fixed in one place.
 * Within a test the imports share that shop, so what an earlier list brought in decides which rows
 * of a later one are new. Expected money is in paise, stock in thousandths of a unit and tax in
 * basis points.
 */
import { utils, write } from '@e965/xlsx'
import { expect, test } from 'vitest'
import { customersToCsv, forSpreadsheet, itemsToCsv } from '#/settings/data/rules/sheets'
import { vouchersOf } from '#server/core/books/books'
import { ALL_DAYS } from '#server/core/books/voucher'
import { type RateReview, rateReviewTable } from '#/settings/data/tools/rules/rateReview'
import type { Business } from '#server/core/business/business'
import { addCategory, liveCategories } from '#server/core/items/categories'
import { products } from '#server/core/items/items'
import { contacts } from '#server/core/parties/parties'
import { ratesAsked } from '#server/core/rates/ratesAsked'
import { batchesOf } from '#server/core/stock/pieces'
import { onHand } from '#server/core/stock/stock'
import { testShop } from '#server/demo/testShop'
import type { Trade } from '#server/demo/trades'

/**
 * `suggestedMapping` goes from a column heading to a field, as in `MRP: 'mrpRupees'`, and each
 * sample row is keyed by heading too. Both need headings that differ, which is why a repeated one
 * is renamed.
 */
interface Preview {
  id: string
  columns: string[]
  rowCount: number
  suggestedMapping: Record<string, string>
  mappableFields: string[]
  sampleRows: Record<string, string>[]
}
/**
 * Typed are the fields that the tests read by name. Others, such as `totalRows` or `leftOut`, are
 * compared through `toMatchObject` without being declared here. `row` counts from 1 at the first
 * row below the headings.
 */
interface Check {
  validRows: number
  committable: boolean
  errors: { row: number; error: string }[]
  comingIn: object
  hasTaxInPrices: boolean | null
  rateReview: RateReview
}
/**
 * Created and skipped rows add up to the list where one row makes one record: 2 and 5 for the
 * seven rows of `LIST`. `openingStockCount` is 1 there, because Ghee alone comes in with a stock
 * above nought.
 */
interface Result {
  createdCount: number
  openingStockCount: number
  skippedCount: number
}

/**
 * A day in milliseconds, 24 × 60 × 60 × 1000, to move the test shop's clock past the time in which
 * an import can be undone.
 */
const DAY = 86_400_000

/**
 * Everything `testShop` gives is passed on beside the two helpers, which are bound to this one
 * shop. A test that needs two shops calls it twice.
 */
function open(trade: Trade = 'kirana') {
  const server = testShop(trade)
  const { app, owner, send } = server
  // A refusal is returned as a value and not thrown, so a test can compare its code. The price is
  // a union type: whoever wants the preview has to rule out `refused` first.
  async function upload(
    entity: string,
    file: string | Uint8Array<ArrayBuffer>,
    token = owner.token,
  ) {
    const form = new FormData()
    form.append('entity', entity)
    // The name stays `list.csv` even when the bytes are those of a workbook, so in these tests the
    // kind of file has to be told from its content.
    form.append('file', new Blob([file]), 'list.csv')
    // No `Content-Type` is set, because the request derives it from the form together with the
    // boundary between its parts. Setting it by hand would leave the boundary out and the form
    // could not be parsed.
    const answer = await app.request('/api/v1/data/imports', {
      method: 'POST',
      body: form,
      headers: { Authorization: `Bearer ${token}` },
    })
    const { data, details } = await answer.json()
    if (answer.status !== 200) return { refused: details.code as string }
    return (await send<Preview>(`GET /data/imports/${data.id}/preview`)).data
  }
  // Accepts the suggested mapping as it stands, so a test that goes through here also tests how
  // the headings were recognised. The check is already done on return, while `commit` sends
  // nothing until it is called.
  async function checked(entity: string, file: string | Uint8Array<ArrayBuffer>) {
    const preview = await upload(entity, file)
    // Throwing here makes an unexpected refusal fail with its own code and not later with a
    // missing id.
    if ('refused' in preview) throw new Error(preview.refused)
    const { id, suggestedMapping: mapping } = preview
    const { data: check } = await send<Check>(`PUT /data/imports/${id}/mapping`, { mapping })
    // Without a body the commit accepts no bad rows. Tests pass `skipInvalid` to leave those out,
    // or `rateAnswers` to settle a rate.
    const commit = (body: object = {}) => send<Result>(`POST /data/imports/${id}/commit`, body)
    return { ...preview, check, commit, undo: `/data/imports/${id}/undo` }
  }
  return { ...server, upload, checked }
}

/**
 * The shop's name stands above the headings and counts as no row, so Ghee is row 1 and Candles row
 * 7. After the two good rows each one fails for a reason of its own: a name repeated in capitals,
 * an ended rate, stock of a service, no code, and a price of nought.
 */
const LIST = `Mehta Kirana Store,,,,
Item Name,HSN,Sale Price,GST %,Stock
Ghee,405,"₹ 1,249.75",5%,"1,500.250"
Kettle,8516,900,18,0
GHEE,0405,1200,5,
Biscuits,1905,10,12%,
Repair,998714,500,18,3
Jaggery,,60,5,
Candles,3406,0,5,
`

test('a file as a shop writes it: what is ready comes in once, the rest says why not', async () => {
  const { shop, checked, send } = open()
  const { check, commit, columns, sampleRows } = await checked('products', LIST)
  expect(columns).toEqual(['Item Name', 'HSN', 'Sale Price', 'GST %', 'Stock'])
  // Sample rows show the cell as it was written. The code is still `405` here and becomes `0405`
  // in the stored product.
  expect(sampleRows[0]).toMatchObject({ 'Item Name': 'Ghee', HSN: '405' })
  expect(check).toMatchObject({ validRows: 2, totalRows: 7, invalidRows: 5, committable: false })
  expect(check.errors.map(({ row }) => row)).toEqual([3, 4, 5, 6, 7])
  expect(check.errors.map(({ error }) => error)).toEqual([
    'Same name as an earlier row',
    expect.stringMatching(/^GST 12% ended/),
    expect.stringMatching(/^A service keeps no stock/),
    'No HSN code',
    'Could not read the price "0"',
  ])
  // With errors in the check, a plain commit is refused and nothing comes in. The caller has to
  // say that the bad rows may be left out.
  expect((await commit()).details?.code).toBe('ROWS_CHANGED')
  const first = await commit({ skipInvalid: true })
  expect(first.data).toMatchObject({ createdCount: 2, openingStockCount: 1, skippedCount: 5 })
  // A commit sent twice gives the same answer, and the list of products below shows that the
  // second one added nothing.
  expect((await commit({ skipInvalid: true })).data).toEqual(first.data)
  const [ghee, kettle, ...others] = products(shop).list()
  expect(others).toEqual([])
  // `₹ 1,249.75` is read past its sign and comma as 124975 paise. The underscore in `1249_75`
  // merely parts rupees from paise.
  expect(ghee).toMatchObject({ hsnCode: '0405', sellingPricePaise: 1249_75 })
  // Stock is held in thousandths, so `1,500.250` is 1500250. `toEqual` is exact here: Kettle, with
  // a stock of 0, must have no entry.
  expect(Object.fromEntries(onHand(shop))).toEqual({ [ghee!.id]: 1_500_250 })
  expect(kettle).toMatchObject({ name: 'Kettle', defaultGstRateBps: 1800 })
  const { data } = await send<{ data: object[] }>('GET /data/imports?pageSize=10')
  expect(data.data).toMatchObject([{ status: 'COMMITTED', rowCount: 7, undoneAt: null }])
})

test('a duplicate that was merged does not come back with the next file', async () => {
  const { make, send, checked } = open()
  // The first record is kept and the second removed. The name of the removed one must still be
  // known afterwards, or the next list would bring the duplicate back.
  const merge = (kind: string, keep: { id: string }, remove: { id: string }) =>
    send('POST /merge', { kind, keepId: keep.id, removeId: remove.id })
  const party = (displayName: string) => make('/contacts', { displayName })
  const item = (name: string) => make('/products', { name, hsnCode: '1701' })
  await merge('party', await party('Kailash Clinic'), await party('Kailash Clinic (old)'))
  await merge('item', await item('Sugar'), await item('Sugar, loose'))
  // The first name is that of the removed party in another letter case. It is refused, which
  // leaves Meena as the one valid row.
  const names = 'Name,Balance\nKailash clinic (old),2000\nMeena,50\n'
  expect((await checked('contacts', names)).check).toMatchObject({ validRows: 1 })
  // By which a search finds something else.
  await make('/products', { name: 'Rock salt', hsnCode: '2501', aliases: 'Salt' })
  // Semicolons part the cells here, so the comma in `Sugar, loose` belongs to the name. That row
  // meets the merged item and is refused, while `Salt` is just an alias of Rock salt and therefore
  // still free as a name.
  const items = 'Name;HSN;Price;GST;Stock\nSugar, loose;1701;40;5;7\nSalt;2501;20;0;3\n'
  expect((await checked('products', items)).check).toMatchObject({
    validRows: 1,
    errors: [{ row: 1 }],
  })
})

test('a list of customers as other programs print it, with its total and in the digits of its language', async () => {
  const { shop, upload, checked } = open()
  // The first row has a double space in the name, invisible marks of direction and an en dash in
  // the number, a GSTIN in small letters with spaces, and Devanagari digits. The second has the
  // same name with one space and has to count as the same party. The fourth holds nothing but an
  // invisible mark, which is no name.
  const { check, commit } = await checked(
    'contacts',
    `Party Name;Mobile;GSTIN;Balance
रमेश  પટેલ;\u202a+९१ 98250–12345\u202c;24 aaacc 1206d 1zm;₹ १,५००/-
रमेश પટેલ;;;5
रमेश પટેલ Total;;;1505
\u200e;;;5
Sita;;;1500,50
????? ????;;;5
Grand Total :;;;3010.50
`,
  )
  // Rows 2 to 7 fail, in this order. A name followed by `Total` is taken for a sum and not for
  // another customer, and `1500,50` is refused rather than read as either 1500.50 or 150050.
  expect(check.errors.map(({ error }) => error)).toEqual([
    'Same name as an earlier row',
    'This is the total of the list',
    'No customer name in this row',
    'Could not read the amount "1500,50"',
    'The letters of this name are lost. Save the file as "CSV UTF-8" and choose it again.',
    'This is the total of the list',
  ])
  await commit({ skipInvalid: true })
  expect(contacts(shop).list()).toMatchObject([
    { phone: '9825012345', gstin: '24AAACC1206D1ZM', openingBalancePaise: 1500_00 },
  ])
  // राम, as it was written before Unicode.
  const old = new Uint8Array([...Buffer.from('Name\n'), 0xcf, 0xda, 0xcc])
  // These bytes are not valid UTF-8, since 0xda cannot follow 0xcf. The file is refused at the
  // upload, before a preview could show spoilt names.
  expect(await upload('contacts', old)).toEqual({ refused: 'OLD_LETTERS' })
})

test('a spreadsheet is read as it is shown, and rates are those of the law or of the shop’s answer', async () => {
  const { shop, checked } = open()
  // The numbers differ from what their cells show: 902 under the format `0000` appears as 0902,
  // and 0.18 under `0%` as 18%. Reading the bare values would lose the zero of the code and make
  // the tax a fraction.
  const sheet = utils.aoa_to_sheet([
    ['Name', 'HSN/SAC', 'Purchase Price', 'Price', 'Tax'],
    ['Tea', { t: 'n', v: 902, z: '0000' }, 90, 100, { t: 'n', v: 0.18, z: '0%' }],
    ['Curd', '0403', 30, 40, '5%'],
    ['Odd thing', '1234', 5, 9, '5%'],
    ['Untaxed in the file', '0902', 5, 9, ''],
  ])
  const file = new Uint8Array(write(utils.book_new(sheet, 'A'), { type: 'array' }))
  const { check, commit } = await checked('products', file)
  // Tea is put right from 18 % to 5 %, and the unknown code 1234 keeps the file's rate but is
  // listed as unchecked. The question about 0403 does not hold up the commit, as that row brings a
  // rate of its own.
  expect(check).toMatchObject({
    validRows: 4,
    committable: true,
    rateReview: {
      corrected: [{ row: 1, name: 'Tea', code: '0902', fromBps: 1800, toBps: 500 }],
      unchecked: [{ row: 3, code: '1234', toBps: 500 }],
      questions: [{ code: '0403', rowCount: 1 }],
    },
  })
  // Answers go by HSN code and not by row. `loose` outweighs the 5 % of the file, so Curd ends at
  // 0 with the answer kept in `gstVariant`.
  await commit({ rateAnswers: { '0403': 'loose' } })
  const rates = products(shop)
    .list()
    .map(({ name, purchasePricePaise, sellingPricePaise, defaultGstRateBps, gstVariant }) => [
      name,
      purchasePricePaise,
      sellingPricePaise,
      defaultGstRateBps,
      gstVariant,
    ])
  // The empty tax cell gets 500, the rate that Tea was given under the same code. No variant is
  // stored where nothing was asked.
  expect(rates).toEqual([
    ['Tea', 90_00, 100_00, 500, undefined],
    ['Curd', 30_00, 40_00, 0, 'loose'],
    ['Odd thing', 5_00, 9_00, 500, undefined],
    ['Untaxed in the file', 5_00, 9_00, 500, undefined],
  ])
  // The item that could not be checked is the one that stays on the list of rates to ask about, at
  // the rate it came in with.
  expect(ratesAsked(shop)).toMatchObject([{ name: 'Odd thing', rateBps: 500 }])
})

test('a list without rates comes in: where a code has two, at the usual one or once the shop has answered', async () => {
  const { shop, checked, send } = open('pharmacy')
  const list = 'Item,HSN,Price\nCrocin,3004,30\nHoney,0409,90\nSoap,3401,40\n'
  const { id, suggestedMapping: mapping, check, commit } = await checked('products', list)
  const questions = [
    { code: '3004', rowCount: 1 },
    { code: '0409', rowCount: 1 },
  ]
  // `cells` holds the row as written and in the order of the columns, so a row that is left out
  // can still be shown in full.
  const honey = { row: 2, name: 'Honey', cells: ['Honey', '0409', '90'] }
  expect(check).toMatchObject({
    validRows: 2,
    errors: [{ row: 2, error: 'No GST rate' }],
    leftOut: [honey],
  })
  // Both codes raise a question, but with different weight: Crocin is valid without an answer, at
  // 500, whereas Honey is an error until there is one.
  expect(check.rateReview.questions).toMatchObject(questions)
  const rateAnswers = { '0409': 'loose' }
  // The same import is checked once more, with the mapping and the answer together. Honey turns
  // valid, and the questions remain listed although one has been answered.
  const { data } = await send<Check>(`PUT /data/imports/${id}/mapping`, { mapping, rateAnswers })
  expect(data).toMatchObject({ committable: true, rateReview: { corrected: [], questions } })
  // The answers are sent with the commit as well as with the check, so what comes in is what was
  // last shown.
  await commit({ rateAnswers })
  expect(products(shop).list()).toMatchObject([
    { name: 'Crocin', defaultGstRateBps: 500 },
    { name: 'Honey', defaultGstRateBps: 0, gstVariant: 'loose' },
    { name: 'Soap', defaultGstRateBps: 500 },
  ])
})

test('of a file with items and customers the list that was chosen is read', async () => {
  const { upload } = open()
  const book = utils.book_new()
  // The sheet of items comes first. If position decided, the upload of contacts would read the
  // goods.
  const sheets = {
    Items: [
      ['Item Name', 'HSN', 'Price', 'Stock'],
      ['Tea', '0902', 95, 3],
    ],
    Customers: [
      ['Name', 'Mobile', 'Balance'],
      ['Gita', '9825010011', 500],
    ],
  }
  for (const [name, rows] of Object.entries(sheets)) {
    utils.book_append_sheet(book, utils.aoa_to_sheet(rows), name)
  }
  const file = new Uint8Array<ArrayBuffer>(write(book, { type: 'array' }))
  // `others` names the sheets that were not read, so the two expectations mirror each other for
  // one and the same file.
  const [items, customers] = [
    { name: 'Items', others: ['Customers'] },
    { name: 'Customers', others: ['Items'] },
  ]
  expect(await upload('products', file)).toMatchObject({ sheet: items })
  expect(await upload('contacts', file)).toMatchObject({ sheet: customers })
})

test('a short code holds goods of several rates: a given one stays, and is named for a look', async () => {
  const { shop, checked } = open()
  // Commits without `skipInvalid`, so a row that fails would stop the list and show up in the
  // comparison of rates. `rates` covers the whole shop, including what an earlier call brought in.
  const broughtIn = async (rows: string) => {
    const { check, commit } = await checked('products', `Name,HSN,Price,Tax\n${rows}`)
    await commit()
    const { corrected, shared = [] } = check.rateReview
    // The other two groups are passed in empty so that the table holds nothing but the shared
    // codes. Its first row is the headings, hence the `slice(1)` below, and the name is the second
    // cell of a row.
    const toSee = rateReviewTable({ corrected: [], unchecked: [], shared }, [])
    const rates = products(shop)
      .list()
      .map(({ name, defaultGstRateBps = null }) => [name, defaultGstRateBps])
    return {
      rates: Object.fromEntries(rates),
      corrected: corrected.map(({ name }) => name),
      named: toSee.slice(1).map(([, name]) => name),
    }
  }
  const listed = await broughtIn(`Lux,3401,40,5
Rin Bar,3401,30,18
Godrej Expert,3305,45,18
Whisper,9619,90,0
Natraj Rubber,4016,5,0
Cycle 3 in 1,3307,50,5
Listerine,3306,160,18
Colgate,3306,66,
Vim Bar,3401,20,40
Salt,2501,20,0
Tea,0902,99,18`)
  // Names are grouped by code and not in the order of the file: Vim Bar is row 9 but follows Rin
  // Bar, as both are 3401. Its 40 % is replaced by 500, and Colgate's empty cell is filled with
  // 500, yet both are named for a look and not counted as corrected. Lux, at 5 % under the same
  // code, is not named.
  expect(listed).toEqual({
    rates: {
      Lux: 500,
      'Rin Bar': 1800,
      'Godrej Expert': 1800,
      Whisper: 0,
      'Natraj Rubber': 0,
      'Cycle 3 in 1': 500,
      Listerine: 1800,
      Colgate: 500,
      'Vim Bar': 500,
      Salt: 0,
      Tea: 500,
    },
    corrected: ['Tea'],
    named: [
      'Rin Bar',
      'Vim Bar',
      'Godrej Expert',
      'Whisper',
      'Natraj Rubber',
      'Cycle 3 in 1',
      'Listerine',
      'Colgate',
    ],
  })
  // A list that says 0 % of everything says nothing.
  const empty = await broughtIn('Parle-G,1905,5,0\nMaggi,1902,14,0\nSurf,3402,99,0')
  // In the mixed list above, the 0 % of Whisper was kept. Here the noughts give way to 500, 500
  // and 1800. `toMatchObject` is needed because the shop still holds the earlier goods.
  expect(empty.rates).toMatchObject({ 'Parle-G': 500, Maggi: 500, Surf: 1800 })
  expect(empty).toMatchObject({ corrected: ['Maggi', 'Surf'], named: ['Parle-G'] })
})

test('the lists of other applications come in as they are', async () => {
  const { shop, send, checked } = open()
  // The title lines must be passed over without becoming rows. Quantities and prices carry their
  // units, so `1,024 Pcs` is 1024000 thousandths, `12.500 Coil` is 12500, and `170.00/Pcs` is a
  // price of 170_00.
  const { check, commit } = await checked(
    'products',
    `Mehta Stores
Stock Summary
1-Apr-26 to 22-Dec-26

Particulars,HSN/SAC,Closing Quantity,Rate,GST Rate
Steel Bucket,7323,"1,024 Pcs",170.00/Pcs,GST@5%
Wire 90 m,8544,12.500 Coil,"1,250/-",IGST 18%
`,
  )
  expect(check).toMatchObject({ validRows: 2, errors: [] })
  await commit()
  const stock = onHand(shop)
  expect(
    products(shop)
      .list()
      .map(({ id, name, sellingPricePaise }) => [name, sellingPricePaise, stock.get(id)]),
  ).toEqual([
    ['Steel Bucket', 170_00, 1_024_000],
    ['Wire 90 m', 1250_00, 12_500],
  ])

  // Whether tax is in the price is told row by row here. `None` as a tax rate does not mean
  // nought: Biscuits get 500 from their code.
  const taxed = await checked(
    'products',
    `Item name*,HSN,Sale price,Tax Rate,Inclusive Of Tax,Discount Type
Soap,3402,236,GST@18%,Inclusive,Percentage
Biscuits,1905,10,None,Exclusive,Percentage
`,
  )
  await taxed.commit()
  // The goods of the first list are still in this shop, so the test looks at the last two. This
  // relies on the list keeping the order in which items came in.
  expect(products(shop).list().slice(-2)).toMatchObject([
    { name: 'Soap', sellingPricePaise: 236_00, priceIncludesTax: true },
    { name: 'Biscuits', defaultGstRateBps: 500, priceIncludesTax: false },
  ])
  // The headings are in Hindi, with the purchase price before the selling price. Mixing up the two
  // would show as 18 and 20 changing places.
  const own = await checked(
    'products',
    'नाम,बारकोड,HSN,खरीद भाव,बिक्री का दाम,स्टॉक\nनमक,8901234567890,2501,18,20,5\n',
  )
  await own.commit()
  expect(products(shop).first({ name: 'नमक' })).toMatchObject({
    barcode: '8901234567890',
    sellingPricePaise: 20_00,
    purchasePricePaise: 18_00,
  })
  // This list is checked but not committed. Tea is therefore still new when the next one brings it
  // in.
  const printed = await checked('products', 'Item,HSN,MRP,Rate\nTea,0902,99,95\n')
  expect(printed.suggestedMapping).toMatchObject({ MRP: 'mrpRupees', Rate: 'sellingPriceRupees' })
  // There is no column for the tax here. The words in the price heading alone settle that GST is
  // included.
  await checked('products', 'Item,HSN,Rate (incl. GST)\nTea,0902,95\n').then((one) => one.commit())
  expect(products(shop).first({ name: 'Tea' })).toMatchObject({ priceIncludesTax: true })
  // Two rates stand side by side, 80 for buying and 105 for selling, and `With tax` is the word
  // for an inclusive price.
  const typed = 'Item,HSN,GST,P.Rate,S.Rate,Tax type,Stock value\nMilk,0402,5,80,105,With tax,800\n'
  await checked('products', typed).then((one) => one.commit())
  expect(products(shop).first({ name: 'Milk' })).toMatchObject({
    sellingPricePaise: 105_00,
    purchasePricePaise: 80_00,
    priceIncludesTax: true,
  })
  // Nobody pays more than the MRP, whatever the file says of GST; a nought is none, and no cost either.
  const atMrp =
    'Item,HSN,GST,MRP,Rate,Cost\nGhee,0405,5,105,105,90\nCurd,0403,5,105,100,90\nFan,8414,18,0.00,900,0.00\n'
  // `ofMrp` takes what is left of the result, so that `commit` can still be called after the
  // mapping has been sent again by hand.
  const { id, suggestedMapping: mapping, ...ofMrp } = await checked('products', atMrp)
  // Says for the whole file that prices are without tax. Ghee, sold at its MRP of 105, stays
  // inclusive nevertheless; Curd at 100 follows the answer, and so does Fan, whose MRP of 0.00
  // counts as none.
  await send(`PUT /data/imports/${id}/mapping`, { mapping, hasTaxInPrices: false })
  await ofMrp.commit()
  expect(products(shop).list().slice(-3)).toMatchObject([
    { name: 'Ghee', priceIncludesTax: true },
    { name: 'Curd', priceIncludesTax: false },
    { name: 'Fan', priceIncludesTax: false },
  ])
  // `toMatchObject` cannot show that a field is absent, so the cost of 0.00 is tested separately:
  // it must leave no purchase price at all.
  expect(products(shop).first({ name: 'Fan' })).not.toHaveProperty('purchasePricePaise')
  // Where some prices are MRPs, the loose sugar has its GST in it, too, and what is sold below its MRP.
  const ofShelf = 'Item,HSN,GST,MRP,Rate\nJam,2007,5,90,0\nSoda,2201,18,25,20\nGur,1701,5,,42\n'
  // Jam has a rate of 0 and takes its MRP of 90 as the price. Gur has no MRP of its own and
  // follows the rest of the file.
  const shelf = await checked('products', ofShelf)
  expect(shelf.check.hasTaxInPrices).toBe(true)
  await shelf.commit()
  expect(products(shop).first({ name: 'Gur' })).toMatchObject({ priceIncludesTax: true })
  expect(products(shop).first({ name: 'Jam' })).toMatchObject({ sellingPricePaise: 90_00 })
  // A box costs more than the MRP of one piece, which says nothing of GST.
  const ofBoxes = 'Item,HSN,GST,MRP,Rate\nWafer box,1905,5,10,220\nPapad box,1905,5,40,900\n'
  // 220 against an MRP of 10, and 900 against 40, are prices for a box. Taking them as a sign of
  // included tax would make the whole file inclusive.
  expect((await checked('products', ofBoxes)).check).toMatchObject({
    hasTaxInPrices: false,
    comingIn: { items: [{ isWithTax: false }, { isWithTax: false }] },
  })
  // `Customer number` is read as the phone, and the state is given as code and name in one cell,
  // of which `24` is stored.
  const parties = await checked(
    'contacts',
    'Customer name,Customer number,GST Type,State\nAsha,98250 10011,Unregistered/Consumer,24-Gujarat\n',
  )
  expect(parties.check.errors).toEqual([])
  await parties.commit()
  const asha = { type: 'CUSTOMER', phone: '9825010011', stateCode: '24' }
  expect(contacts(shop).list()).toMatchObject([asha])
})

test('a stock report comes in at the selling price with what is left, whatever it calls them', async () => {
  const { shop, checked, send } = open()
  // Kept apart because the printed report repeats its headings on the second page, below `Page 1`.
  const headings = 'S.No,Item Name,HSN,Op. Qty,In,Out,Cl. Qty,Purc. Rate,Basic Rate,Group'
  const { check, commit, undo } = await checked(
    'products',
    `GANESH TRADERS
From 01/04/2026 To 29/12/2026
${headings}
1,Soap,3401,40,100,90,50,Rs. 28/-,35,Soaps
Page 1
${headings}
2,Sugar,1701,5,48,41,12 કિલો,42,44,Grocery
`,
  )
  // `Page 1` is refused as row 2, while the repeated headings bring no error. Soap's price comes
  // from `Basic Rate` and is without tax, and `12 કિલો` is recognised as 12 KGS.
  expect(check).toMatchObject({
    errors: [{ row: 2 }],
    comingIn: {
      items: [{ name: 'Soap', pricePaise: 35_00, isWithTax: false }, { stock: '12 KGS' }],
    },
  })
  await commit({ skipInvalid: true })
  // The closing quantities are stored, not the opening ones: 40 + 100 − 90 leaves 50 Soap, and 5 +
  // 48 − 41 leaves 12 Sugar. `Rs. 28/-` is the purchase price of 28_00.
  expect(
    products(shop)
      .list()
      .map((item) => [item.name, item.purchasePricePaise, onHand(shop).get(item.id)]),
  ).toEqual([
    ['Soap', 28_00, 50_000],
    ['Sugar', 42_00, 12_000],
  ])
  // Taken back, it leaves nothing behind but a category that has got another one since.
  const before = liveCategories(shop)
  const soaps = before.find(({ name }) => name === 'Soaps')!
  // Puts a category under one that the import created, and a product into it, so the undo finds
  // Soaps in use by something it did not bring in.
  const { id: categoryId } = addCategory(shop, 'Liquid soaps', soaps.id)
  products(shop).add({ name: 'Handwash', isActive: true, categoryId })
  expect((await send(`POST ${undo}`, {})).status).toBe(200)
  // The number is the same by chance of the sum: Liquid soaps adds one and the removed Grocery
  // takes one away. Had Soaps gone as well, the new category would have lost its parent.
  expect(liveCategories(shop)).toHaveLength(before.length)
})

test('ornaments come in without a price, which is that of their metal', async () => {
  const { shop, checked } = open('jewellery')
  const { commit } = await checked(
    'products',
    'Item,HSN,Metal,Purity,Net Wt\nRing,7113,Gold,22K,5.1\n',
  )
  await commit()
  // The weight stays the text `5.1` in the fields of the trade. The plain commit shows that a row
  // without a price is no error in a jewellery shop.
  expect(products(shop).first({ name: 'Ring' })?.tradeFields).toMatchObject({ netWt: '5.1' })
})

test('formulas give whole paise, and half a barcode is none', async () => {
  const { shop, checked } = open()
  // Prices go to the nearest paisa, with the half going up: 1,088.725 becomes 1088_73 and
  // 33.3333333 becomes 33_33. The second barcode has lost its last digits to scientific notation.
  const { check, commit } = await checked(
    'products',
    `Name,HSN,Price,Purchase Price,Barcode
Tea,0902,"1,088.725",₹ 33.3333333,8901234567890
Salt,2501,20,18,8.90123E+12
`,
  )
  // The row is refused as a whole. Bringing it in would store a number that no scanner would read
  // from the pack.
  expect(check.errors).toMatchObject([
    { row: 2, error: expect.stringMatching(/^Excel has cut the number "8.90123E\+12" short/) },
  ])
  await commit({ skipInvalid: true })
  expect(products(shop).list()).toMatchObject([
    { sellingPricePaise: 1088_73, purchasePricePaise: 33_33, barcode: '8901234567890' },
  ])
})

test('the shop’s own sheets come back as they went', async () => {
  const { shop, checked } = open()
  // The names hold what a CSV file could spoil: a comma, quotes, a leading `=` that a spreadsheet
  // would take for a formula, and Gujarati letters. `at` gives each item its own price, from 99_95
  // to 99_98.
  const items = ['Ghee, 1 kg', 'Pipe 1/2"', '=1+1', 'ચા "સ્પેશિયલ"'].map((name, at) => ({
    name,
    hsnCode: '0902',
    unit: 'PCS',
    sellingPricePaise: 99_95 + at,
    gstRateBps: 500,
    variantSize: null,
    variantColour: null,
  }))
  // The shop's own export goes through the same upload as a foreign list. Whatever
  // `forSpreadsheet` does to the text must be undone on reading, or the names below would differ.
  const sheet = await checked('products', forSpreadsheet(itemsToCsv(items)))
  expect(sheet.check.errors).toEqual([])
  await sheet.commit()
  expect(products(shop).list()).toMatchObject(
    items.map(({ name, sellingPricePaise }) => ({ name, sellingPricePaise })),
  )
  // A foreign number keeps its plus sign and spaces, whereas an Indian mobile number is cut down
  // to its ten digits in the other tests.
  const abroad = { name: 'Kiran', phone: '+44 20 7946 0000', gstin: null }
  const parties = await checked('contacts', forSpreadsheet(customersToCsv([abroad])))
  await parties.commit()
  expect(contacts(shop).list()).toMatchObject([{ displayName: 'Kiran', phone: abroad.phone }])
})

test('medicines come in with their batch, and parties on the right side of the books', async () => {
  const { shop, checked, send } = open('pharmacy')
  const medicine = await checked(
    'products',
    `Item name,HSN,MRP,Price,Tax,Qty,Batch,Expiry,Schedule,Cold chain,Min stock
Insulin,3002,500,450,5,12,B7,08/27,Sch. H,yes,4
Syrup,3004,80,70,5,3,-,31-02-2027,OTC,,
Pills,3004,80,70,Nil,3,,,Z,maybe,
`,
  )
  // One error is reported for a row: `maybe` for the cold chain goes unmentioned beside the wrong
  // schedule. The 31st of February is refused and not moved into March.
  expect(medicine.check.errors).toEqual([
    { row: 2, error: 'Could not read the expiry date "31-02-2027"' },
    { row: 3, error: '"Z" is none of these: H1, H, X, NDPS' },
  ])
  await medicine.commit({ skipInvalid: true })
  const [insulin] = products(shop).list()
  expect(insulin).toMatchObject({ drugSchedule: 'H', tracksBatches: true, mrpPaise: 500_00 })
  // An expiry of `08/27` means the whole month, so the last day of August is stored. Quantities in
  // this answer are text in whole units, `12` and not 12000.
  expect((await send(`GET /inventory/batches?productId=${insulin?.id}`)).data).toMatchObject({
    items: [{ batchNo: 'B7', expDate: '2027-08-31', quantityInStock: '12' }],
  })
  // A list without batches: the next delivery asks for them all the same, and work has none. Few say what the GST is.
  const plain = await checked(
    'products',
    'Item name,Packing,HSN,Price,Tax,Qty\nTonic,1*15,3004,70,,9\nVisit,,9993,70,0,\n',
  )
  await plain.commit()
  // Skips Insulin, which the first list brought into the same shop.
  const [tonic, visit] = products(shop).list().slice(1)
  expect(tonic?.tradeFields).toEqual({ packSize: '1*15' })
  expect(tonic?.defaultGstRateBps).toBe(500)
  // Tonic tracks batches although its list names none, and its stock goes into a batch called
  // `OPENING`. Visit is a service and has neither.
  expect([tonic?.tracksBatches, visit?.tracksBatches]).toEqual([true, false])
  expect((await send(`GET /inventory/batches?productId=${tonic?.id}`)).data).toMatchObject({
    items: [{ batchNo: 'OPENING', quantityInStock: '9' }],
  })

  // The landline is kept as written and the mobile is reduced to ten digits. Ravi's state comes
  // from the first two digits of his GSTIN, Asha's from the name Gujarat.
  const parties = await checked(
    'contacts',
    `Party Name;Mobile;GSTIN;Type;Opening Balance;State
Ravi Traders;079 2656 1234;24AAKFS4821M1ZW;Supplier;5,000.00 Cr;
Asha;+91 98000-00001;;Customer;200 Cr;Gujarat
Old;;24AAKFS4821M1ZX;;;
Far;;;;;Atlantis
`,
  )
  // The refused GSTIN differs from the one of Ravi Traders in its last character, the check digit,
  // so comparing the pattern alone would let it pass.
  expect(parties.check.errors.map(({ error }) => error)).toEqual([
    'GSTIN "24AAKFS4821M1ZX" is not valid',
    'There is no state "Atlantis"',
  ])
  await parties.commit({ skipInvalid: true })
  // The sign depends on the type. A credit of 5,000 is a plain debt to a supplier and positive,
  // while a credit of 200 on a customer means that he is ahead and is negative.
  expect(contacts(shop).list()).toMatchObject([
    { type: 'VENDOR', phone: '079 2656 1234', stateCode: '24', openingBalancePaise: 5000_00 },
    { type: 'CUSTOMER', phone: '9800000001', stateCode: '24', openingBalancePaise: -200_00 },
  ])
})

test('a list without codes comes in with one that is typed for all of them, and its total does not', async () => {
  const { shop, upload, send } = open('pharmacy')
  const list = `Medicine,Batch,Expiry,MRP,Qty
Cetzine,C1,11/27,22,36
Pantop,P1,05/27,110,18
Pantop,P2,08/28,118,12
Total,,,,66
`
  const preview = await upload('products', list)
  if ('refused' in preview) throw new Error(preview.refused)
  // `defaultHsn` drops out of the JSON when it is undefined, so the first call stands for a shop
  // that typed no code.
  const check = (defaultHsn?: string) =>
    send<Check>(`PUT /data/imports/${preview.id}/mapping`, {
      mapping: preview.suggestedMapping,
      defaultHsn,
    })
  // A code of two digits is refused like none at all. The import survives both refusals and can be
  // checked again.
  for (const wrong of [undefined, '30']) {
    expect((await check(wrong)).details?.code).toBe('FIELD_MISSING')
  }
  expect((await check('3004')).data).toMatchObject({
    validRows: 3,
    errors: [{ row: 4, error: 'This is the total of the list' }],
  })
  // The commit does not repeat the code. It comes from the last accepted check, as the stored
  // `3004` shows.
  await send(`POST /data/imports/${preview.id}/commit`, { skipInvalid: true })
  const items = products(shop).list()
  expect(items).toMatchObject([
    { name: 'Cetzine', hsnCode: '3004', defaultGstRateBps: 500 },
    { name: 'Pantop', hsnCode: '3004', defaultGstRateBps: 500 },
  ])
  // The two rows of Pantop make one item with two batches, 18 + 12 = 30. The 66 of the total row
  // must not appear as stock.
  expect(items.map(({ id }) => [batchesOf(shop, id).length, onHand(shop).get(id)])).toEqual([
    [1, 36_000],
    [2, 30_000],
  ])
})

test('a medicine comes in with each of its batches, and goes and comes back with them', async () => {
  const { shop, checked, send } = open('pharmacy')
  const { check, commit, undo } = await checked(
    'products',
    `Item,HSN,GST,MRP,Batch,Expiry,Qty,Rate,Purchase price
Crocin,3004,5,33,A1,05/27,10,30,20
CROCIN,3004,5,35,B2,08/28,20,32,22
Crocin,3004,5,33,A1,05/27,10,30,20
`,
  )
  // A repeated name is allowed when the batch is another one, whatever its letter case. The third
  // row repeats batch A1 and is refused. The stock is worth 200 + 440 rupees, hence 640_00.
  expect(check).toMatchObject({
    validRows: 2,
    errors: [{ row: 3, error: 'Same name as an earlier row' }],
    // Each batch at what was paid for it.
    comingIn: { stockPaise: 10 * 20_00 + 20 * 22_00 },
  })
  await commit({ skipInvalid: true })
  // The empty default keeps the types simple. Should no product have come in, the comparison below
  // fails and not the destructuring.
  const [{ id } = { id: '' }] = products(shop).list()
  // A function, since the batches are read anew after the item has been undone and restored. Each
  // must come back with its own MRP.
  const batches = () => batchesOf(shop, id).map(({ batchNo, mrpPaise }) => [batchNo, mrpPaise])
  const came = [
    ['A1', 33_00],
    ['B2', 35_00],
  ]
  expect([onHand(shop).get(id), batches()]).toEqual([30_000, came])
  const { data: books } = await send('GET /accounting/reports/profit-loss')
  expect(books).toMatchObject({ costOfGoodsSold: { openingStockPaise: 640_00 } })
  await send(`POST ${undo}`, {})
  // An undone item may have no entry in the stock at all, which counts as nought here.
  expect(onHand(shop).get(id) ?? 0).toBe(0)
  await send(`POST /data/recycle-bin/products/${id}/restore`, {})
  expect([onHand(shop).get(id), batches()]).toEqual([30_000, came])
})

// The first text of a case holds the headings, sometimes over several lines, and names the test;
// the others are the rows. However it is put, Asha must end up owing 500 and the shop owing Ravi
// Traders 800. Bills are added up, 200 + 300, and set off against each other: 200 Dr and 1000 Cr
// leave 800 Cr. In the day book 700 given and 200 paid back leave 500.
test.each([
  ['Name,Days to pay,To receive,To pay', 'Asha,30,500,0', 'Ravi Traders,,0,800'],
  ['Party Name,Receivable Balance,Payable Balance', 'Asha,500,', 'Ravi Traders,,-800'],
  // Excel's own form for rupees, and what its CSV files make of the sign.
  ['Name,To receive,To pay', 'Asha, ₹ 500.00 , ₹ -   ', 'Ravi Traders, ? -   , ? 800.00 '],
  ['Particulars,Debit,Credit,Credit limit', 'Asha,500.00 Dr,,90', 'Ravi Traders,,800.00 Cr,90'],
  ['Name,Opening balance', 'Asha,500 Dr', 'Ravi Traders,800Cr'],
  ['Name,Opening balance,Dr/Cr', 'Asha,500,Dr', 'Ravi Traders,800,Cr'],
  ['Party,Type,Balance,Balance type', 'Asha,,500,To Collect', 'Ravi Traders,Supplier,-800,To Pay'],
  ['Name,Amount,Type', 'Asha,500,You will get', 'Ravi Traders,800,You will give'],
  ['Name,Under,Balance', 'Asha,Sundry Debtors,500', 'Ravi Traders,Sundry Creditors,800'],
  ['Particulars,Closing balance,\n,Debit,Credit', 'Asha,500,', 'Ravi Traders,,800'],
  ['From,01/04/2026,To,29/12/2026\nName,Balance', 'Asha,500', 'Ravi Traders,800 Cr'],
  [
    'Particulars,Mehta Stores,\n,1-Apr-26 to 29-Dec-26,\n,Closing balance,\n,Debit,Credit',
    'Asha,500,',
    'Ravi Traders,,800',
  ],
  ['નામ,લેવાના બાકી,આપવાના બાકી', 'Asha,500,', 'Ravi Traders,,800'],
  ['Name,Opening balance', 'Asha,500 (Dr)', 'Ravi Traders,Cr. 800.00'],
  ['Name,Opening balance', 'Asha,₹500/- due', 'Ravi Traders,800 (to pay)'],
  ['Name,Type,Balance', 'Asha,Customer,500', 'Ravi Traders,Supplier,-800'],
  ['Name,Under,Balance', 'Asha,Station Road,500 Dr', 'Ravi Traders,Sundry Creditors,800 Cr'],
  // A row for each bill.
  ['Bill No,Name,Balance', '1,Asha,200', '2,Ravi Traders,800 Cr', '3,ASHA,300'],
  // What there was before, and what moved, beside what is left.
  ['Name,Opening balance,Closing balance', 'Asha,90 Dr,500 Dr', 'Ravi Traders,0,800 Cr'],
  [
    'Particulars,Opening balance,,Closing balance,\n,Debit,Credit,Debit,Credit',
    'Asha,90,,500,',
    'Ravi Traders,,70,,800',
  ],
  ['નામ,ઉધાર,જમા,બાકી', 'Asha,900,400,500', 'Ravi Traders,1,801,800 Cr'],
  ['ACCOUNT NAME,OP.BAL,D/C,CL.BAL,D/C', 'Asha,90,C,500,D', 'Ravi Traders,0,D,800,C'],
  ['Party,Old balance,New balance', 'Asha,90,500', 'Ravi Traders,70,800 Cr'],
  ['Party,Balance 31-3-26,Balance 29-12-26', 'Asha,90,500', 'Ravi Traders,70,800 Cr'],
  [
    'Party,Opening balance 1-4-26,Closing balance 29-12-26',
    'Asha,90,500',
    'Ravi Traders,70,800 Cr',
  ],
  ['H.No,Naam,Lena hai,Dena hai', '1,Asha,500,', '2,Ravi Traders,,800'],
  ['Name,They owe,We owe', 'Asha,500,', 'Ravi Traders,,800'],
  ['નામ,લેણા,દેવા', 'Asha,500,Nil', 'Ravi Traders,Nil,800'],
  ['Party_Name,O/S_Amount,Status', 'Asha,500,Receivable', 'Ravi Traders,800,Payable'],
  // A day book of the credit given, and a report that names a party on the first of its bills alone.
  ['Date,Name,Udhar,Jama', '1/12/26,Asha,700,', '2/12/26,Ravi Traders,,800', '3/12/26,Asha,,200'],
  ['Party,Bill No,Balance', 'Asha,1,200', ',2,300', 'Ravi Traders,3,800 Cr'],
  ['Party,Bill No,Balance', 'Asha,1,500', 'Ravi Traders,Adv,200 Dr', 'Ravi Traders,3,1000 Cr'],
  ['Party,Bill No,Weight,Balance', 'Asha,1,40,200', 'Asha,2,60,300', 'Ravi Traders,3,9,800 Cr'],
  ['Party,0-30,31-60,Total,Dr/Cr', 'Asha,400,100,500,Dr', 'Ravi Traders,800,,800,Cr'],
  [
    'Name,Type,Debit,Credit,Closing balance',
    'Asha,,900,400,500',
    'Ravi Traders,Supplier,1,801,800',
  ],
])('%s: what the shop owes comes in beside what it is owed', async (...rows) => {
  // The cases differ in length, so the rest parameter takes in however many rows there are.
  const { shop, checked } = open()
  const { check, commit } = await checked('contacts', rows.join('\n'))
  expect(check.errors).toEqual([])
  await commit()
  // Where no word says so he may be a customer who has paid ahead.
  const isSupplier = /Supplier|Creditors/.test(rows.join())
  // The same debt has two forms. A known supplier holds it as a positive 800_00, while a party of
  // unclear kind becomes `BOTH` with a negative balance.
  const [type, openingBalancePaise] = isSupplier ? ['VENDOR', 800_00] : ['BOTH', -800_00]
  expect(contacts(shop).list()).toMatchObject([
    { displayName: 'Asha', type: 'CUSTOMER', openingBalancePaise: 500_00 },
    { displayName: 'Ravi Traders', type, openingBalancePaise },
  ])
})

test('what the shop has already stays, and the check tells where the list has another figure', async () => {
  const { checked, make } = open()
  // Both teas are made without stock and at 90 rupees, so the list can differ from one in the
  // price and from the other in the quantity alone.
  const tea = { hsnCode: '0902', sellingPricePaise: 90_00, defaultGstRateBps: 500 }
  await make('/products', { name: 'Tea', ...tea })
  await make('/products', { name: 'Green tea', ...tea })
  // Billed at the till, before anybody brought in what he owed.
  await make('/contacts', { displayName: 'Asha' })
  await make('/contacts', { displayName: 'Bina', openingBalancePaise: 50_00 })
  const items = 'Item,HSN,Price,Stock\nTea,0902,95,7\nGreen tea,0902,90,7\n'
  // Tea differs in price and in stock, and the price is what is told. Green tea agrees on the
  // price, so its stock is told.
  expect((await checked('products', items)).check.errors).toEqual([
    { row: 1, error: 'Already in your shop, at ₹90.00. This row says ₹95.00.' },
    { row: 2, error: 'Already in your shop, with 0 in stock. This row says 7.' },
  ])
  const { check } = await checked(
    'contacts',
    'Name,Phone,Balance\nStation Road,,\nAsha,,"12,000"\nBina,,50\nDevi,98250 10011,5\nEla,98250 10012,5\nBina Total,,50\n',
  )
  // Bina's balance of 50 agrees with the shop, so her message gives no figures. Asha's existing
  // record stays at nought: the check points out the 12,000 but does not add it.
  expect(check.errors).toEqual([
    {
      row: 2,
      error:
        'Already in your customers, with an opening balance of ₹0.00. This row says ₹12,000.00.',
    },
    { row: 3, error: 'Already in your customers' },
    { row: 6, error: 'This is the total of the list' },
  ])
  // The 10 rupees are those of Devi and Ela, as refused rows do not count. Station Road is let in
  // but pointed out, having neither phone nor balance.
  expect(check.comingIn).toMatchObject({ receivePaise: 10_00, namesAlone: ['Station Road'] })
})

test('a list that comes in again with another size and MRP adds those alone to the stock', async () => {
  const { shop, checked } = open()
  const list = 'Item,Size,HSN,MRP,Price,Stock\nKurti,M,6204,599,549,4\nSoap,,3401,40,38,5\n'
  await checked('products', list).then((one) => one.commit())
  // Repeats the first list and adds two rows, so rows 1 and 2 are known and the other two are new.
  const more = `${list}Kurti,L,6204,599,549,3\nSoap,,3401,45,43,6\n`
  const { check, commit } = await checked('products', more)
  expect(check).toMatchObject({ validRows: 2, errors: [{ row: 1 }, { row: 2 }] })
  await commit({ skipInvalid: true })
  const stock = products(shop).list()
  // The known goods keep 4 and 5 in stock and are not counted twice. The second Soap takes its MRP
  // into its name, as nothing else tells it from the first.
  expect(stock.map(({ id, name }) => [name, onHand(shop).get(id)])).toEqual([
    ['Kurti · M', 4000],
    ['Soap', 5000],
    ['Kurti · L', 3000],
    ['Soap | MRP 45', 6000],
  ])
})

test('each of several packs says which it is, and later lists find it with its pack or without', async () => {
  const { shop, checked } = open()
  const small = 'Paint,1 Ltr,3209,280,250,4\n'
  const large = 'Paint,4 Ltr,3209,990,900,2\n'
  const putty = 'Putty,5 Kg,3214,330,300,7\n'
  const headings = 'Item,Pack,HSN,MRP,Price,Stock\n'
  // The four lists go into one shop in turn. The second adds packs in another order, the third has
  // no packs and must be matched by MRP, and the fourth has just the prices to go by.
  for (const list of [
    headings + small + large + putty,
    `${headings}Paint,20 Ltr,3209,4400,4000,1\n${large}${small}${putty}Putty,20 Kg,3214,990,900,3\n`,
    'Item,HSN,MRP,Stock\nPaint,3209,990,2\nPaint,3209,280,4\nPutty,3214,330,7\n',
    'Item,HSN,Price,Stock\nPaint,3209,250,4\nPaint,3209,900,2\n',
  ]) {
    const { check, commit } = await checked('products', list)
    // A list in which every row is known has nothing to commit.
    if (check.validRows > 0) await commit({ skipInvalid: true })
  }
  const stock = products(shop).list()
  // Paint came in two packs at once, so both names carry theirs. Putty came alone and keeps its
  // plain name even after a second pack has joined it.
  expect(stock.map(({ id, name }) => [name, onHand(shop).get(id)])).toEqual([
    ['Paint | 1 Ltr', 4000],
    ['Paint | 4 Ltr', 2000],
    ['Putty', 7000],
    ['Paint | 20 Ltr', 1000],
    ['Putty | 20 Kg', 3000],
  ])
})

test('of several packs and MRPs the one is there that the shop sells at that price, and the others are new', async () => {
  const { checked, make } = open()
  const typed = { hsnCode: '1905', defaultGstRateBps: 500 }
  await make('/products', { name: 'Biscuit', ...typed, sellingPricePaise: 10_00 })
  await make('/products', { name: 'Flour', ...typed, sellingPricePaise: 44_00 })
  // Rows 2 and 3 both cost 10, but the Biscuit already in the shop is matched with the one whose
  // MRP is 10 as well. Of the two flours it is the 1 Kg pack, at 44. The other three rows bring no
  // error and are new.
  const { check } = await checked(
    'products',
    `Item,Pack,HSN,MRP,Price,Stock
Biscuit,,1905,5,5,40
Biscuit,,1905,10,10,24
Biscuit,,1905,12,10,12
Flour,5 Kg,1905,230,210,3
Flour,1 Kg,1905,48,44,9
`,
  )
  const told = (stock: number) => `Already in your shop, with 0 in stock. This row says ${stock}.`
  expect(check.errors).toEqual([
    { row: 2, error: told(24) },
    { row: 5, error: told(9) },
  ])
})

test('goods told by their MRP or part number are there once a price is raised, by the code of each', async () => {
  const parts = open('automobile')
  const plugs = 'Part Name,Part No,HSN,MRP,Price,Stock\nSpark plug,31916,8511,95,90,61\n'
  await parts.checked('products', plugs).then((one) => one.commit())
  // Raises the MRP and price of the known part and adds another with the same name. The part
  // number has to tell them apart, because no price fits any longer.
  const raised = `${plugs.replace('95,90', '99,94')}Spark plug,31917,8511,120,80,5\n`
  const again = await parts.checked('products', raised)
  expect(again.check.errors).toMatchObject([{ row: 1 }])
  // Nothing in the new row tells it.
  expect(again.check.hasTaxInPrices).toBe(true)
  const { shop, checked } = open()
  const headings = 'Item,Barcode,HSN,MRP,Price,Stock\n'
  // This row is the same in both lists, so its message gives no difference in price or stock.
  const large = 'Noodles,8902,1902,56,54,20\n'
  const first = await checked('products', `${headings}Noodles,8901,1902,14,14,90\n${large}`)
  await first.commit()
  const next = `${headings}Noodles,8901,1902,15,15,80\n${large}Noodles,8903,1902,112,108,6\n`
  const { check, commit } = await checked('products', next)
  expect(check.errors).toEqual([
    { row: 1, error: 'Already in your shop, at ₹14.00. This row says ₹15.00.' },
    { row: 2, error: 'Already in your shop' },
  ])
  await commit({ skipInvalid: true })
  const stock = products(shop).list()
  // The stock of the first pack stays at 90 although the later list says 80. An import adds what
  // is new and does not adjust what is there.
  expect(stock.map(({ id }) => onHand(shop).get(id))).toEqual([90_000, 20_000, 6000])
})

test('an article is there once the next list has a second brand or pack of it, and another price', async () => {
  const { shop, checked } = open()
  const headings = 'Item,Pack,Company,HSN,Price,Stock\n'
  const first = await checked('products', `${headings}LED bulb,9 W,Alto,8539,95,60\n`)
  await first.commit()
  // The three rows are the same bulb at a new price, another brand, and another pack. The second
  // has the old price of the known bulb and must not be taken for it.
  const next = `${headings}LED bulb,9 W,Alto,8539,105,50\nLED bulb,9 W,Bree,8539,95,7\nLED bulb,12 W,Alto,8539,95,5\n`
  const { check, commit } = await checked('products', next)
  expect(check.errors).toEqual([
    { row: 1, error: 'Already in your shop, at ₹95.00. This row says ₹105.00.' },
  ])
  await commit({ skipInvalid: true })
  // New names carry what sets them apart: the other brand is named with its pack, and the 12 W
  // bulb of the same brand with its pack alone.
  expect(
    products(shop)
      .list()
      .map(({ id, name }) => [name, onHand(shop).get(id)]),
  ).toEqual([
    ['LED bulb', 60_000],
    ['LED bulb | 9 W | Bree', 7000],
    ['LED bulb | 12 W', 5000],
  ])
})

test('whoever was renamed since, here or in the list, does not owe it all twice', async () => {
  const { shop, checked, send } = open()
  const items = 'Item,HSN,Price,Stock\nMAGGI 70G,1902,14,24\n'
  const parties = 'Name,Phone,Balance\nRAMESH,98250 10011,1250\n'
  await checked('products', items).then((one) => one.commit())
  await checked('contacts', parties).then((one) => one.commit())
  const [[item], [party]] = [products(shop).list(), contacts(shop).list()]
  // From here on the shop knows both under other names than the list does, so the rows can no
  // longer be found by the present name.
  await send(`PATCH /products/${item?.id}`, { name: 'Maggi noodles' })
  await send(`PATCH /contacts/${party?.id}`, { displayName: 'Ramesh Yadav' })
  expect((await checked('products', items)).check.errors).toMatchObject([{ row: 1 }])
  // The list may have the better name, too.
  const better = `${parties}Ramesh Yadav (Anand),98250 10011,1250\nHis brother,98250 10011,90\n`
  const error = 'Already in your customers, as Ramesh Yadav.'
  // The message gives the party's present name. The third row shares the phone but has another
  // name and balance, and brings no error.
  expect((await checked('contacts', better)).check.errors).toEqual([
    { row: 1, error },
    { row: 2, error },
  ])
})

test('a bill without a name is not owed by the party above it', async () => {
  const { shop, checked } = open()
  // Asha is named on both of her bills, so the empty cell is not read as hers. A report that names
  // a party on the first bill alone, as among the cases above, does carry the name on.
  const { check, commit } = await checked(
    'contacts',
    'Bill No,Party,Balance\n1,Asha,200\n2,Asha,300\n3,,900\n',
  )
  expect(check.errors).toEqual([{ row: 3, error: 'No customer name in this row' }])
  await commit({ skipInvalid: true })
  expect(contacts(shop).list()).toMatchObject([{ openingBalancePaise: 500_00 }])
})

test('of all ledgers the bank and the rent are no customers, and a nought is no credit limit', async () => {
  const { shop, checked } = open()
  const { check, commit } = await checked(
    'contacts',
    `Ledger name,Under,Closing balance,Credit limit,Credit days
Asha,Sundry Debtors,500 Dr,0.00,0
HDFC Bank,Bank Accounts,"50,000 Dr",0.00,0
Rent,Indirect Expenses,900 Dr,0.00,0
`,
  )
  // The group decides, not the balance: both ledgers have a debit like any customer's and would
  // otherwise come in as money owed to the shop.
  expect(check.errors).toEqual([
    { row: 2, error: '"Bank Accounts" is neither a customer nor a supplier' },
    { row: 3, error: '"Indirect Expenses" is neither a customer nor a supplier' },
  ])
  await commit({ skipInvalid: true })
  const [asha] = contacts(shop).list()
  // Stored as nought, the limit would mean that no credit is given. Both fields are left unset.
  expect([asha?.creditLimitPaise, asha?.paymentTermsDays]).toEqual([undefined, undefined])
})

test('a stock register comes in with what is left, its only price being the MRP', async () => {
  const { shop, checked, send } = open('pharmacy')
  // Opening stock and sales stand beside the closing stock, and 50 − 40 leaves the 10 that counts.
  // The unit inside that cell, Kg, gives the item its unit.
  const { check, commit } = await checked(
    'products',
    `Item,HSN,CGST %,GST%,M.R.P.,Exp,Unit,Opening stock,Sold,Closing stock
Crocin,3004 90 99,2.5,0.05,33,May-27,,50,40,10.0000 Kg
Soap,3401,9,18% GST,40,2027-05,Pcs.,50,47,3
`,
  )
  expect(check).toMatchObject({
    errors: [],
    rateReview: { shared: [{ items: [{ name: 'Soap' }] }] },
  })
  await commit()
  const [crocin, soap] = products(shop).list()
  // The MRP serves as the selling price for want of another, and then tax is included. The spaces
  // in the HSN code are dropped.
  const atMrp = { sellingPricePaise: 33_00, mrpPaise: 33_00, priceIncludesTax: true }
  expect(crocin).toMatchObject({ ...atMrp, hsnCode: '30049099', unit: 'KGS' })
  expect([crocin, soap].map((item) => onHand(shop).get(item?.id ?? ''))).toEqual([10_000, 3000])
  expect((await send(`GET /inventory/batches?productId=${soap?.id}`)).data).toMatchObject({
    items: [{ expDate: '2027-05-31' }],
  })
})

test('a list of suppliers alone is what the shop owes, and an advance is no debt', async () => {
  const { shop, checked } = open()
  const { commit } = await checked('contacts', 'Supplier name,Balance\nRavi Traders,800\n')
  await commit()
  expect(contacts(shop).list()).toMatchObject([{ type: 'VENDOR', openingBalancePaise: 800_00 }])
  // The line above the headings says who the parties are. In this summary a debt of the shop is a
  // negative `owedPaise` but a positive `payPaise`.
  const titled = await checked('contacts', 'Sundry Creditors\nName,Balance\nOm Mills,300\n')
  expect(titled.check.comingIn).toEqual({
    parties: [{ name: 'Om Mills', owedPaise: -300_00 }],
    receivePaise: 0,
    payPaise: 300_00,
    namesAlone: [],
    missing: [],
  })
  // Neither `Amount` nor `Balance points` is sure to be a balance. Ela comes in at nought, and the
  // unmatched field is reported under `missing`.
  const silent = await checked('contacts', 'Name,Amount,Balance points\nEla,900,45\n')
  expect(silent.check.comingIn).toMatchObject({
    parties: [{ name: 'Ela', owedPaise: 0 }],
    missing: ['openingBalanceRupees'],
  })
  // Another list has been checked in between, which shows that a pending import is not disturbed
  // by a later one.
  await titled.commit()
  expect(contacts(shop).first({ displayName: 'Om Mills' })).toMatchObject({
    type: 'VENDOR',
    openingBalancePaise: 300_00,
  })
  // Five ways to say that a customer is 200 ahead: by a word, by `Cr`, by the credit column, by a
  // sign in a column without heading, and by an advance under `To pay`. All must give −200_00.
  for (const list of [
    'Name,Balance\nAsha,200 Advance\n',
    'Customer name,Balance\nBina,200 Cr\n',
    'Sundry Debtors\nParticulars,Debit,Credit\nDevi,,200\n',
    'Customer name,Balance,\nSita,0,-\nEsha,Rs.200,Cr\n',
    'Customer name,To receive,To pay\nFarah,,200 Advance\n',
  ]) {
    await checked('contacts', list).then((one) => one.commit())
    const customer = contacts(shop).list().at(-1)
    expect(customer).toMatchObject({ type: 'CUSTOMER', openingBalancePaise: -200_00 })
  }
  // A supplier, or a customer who has paid ahead: nobody says, and either has to find his money.
  await checked('contacts', 'Name,Balance\nGita,500\nHari,-200\n').then((one) => one.commit())
  expect(contacts(shop).list().slice(-2)).toMatchObject([
    { type: 'CUSTOMER', openingBalancePaise: 500_00 },
    { type: 'BOTH', openingBalancePaise: -200_00 },
  ])
  // The second list of a workbook, put first as the page says, still goes by the name of its sheet.
  const book = utils.book_new()
  // Suppliers come first in the workbook. Nothing in the rows says who they are, so the side of
  // the balance rests on the name of the sheet.
  for (const name of ['Suppliers', 'Customers']) {
    const rows = [
      ['Name', 'Balance'],
      [`One of the ${name}`, 300],
    ]
    utils.book_append_sheet(book, utils.aoa_to_sheet(rows), name)
  }
  const second = await checked('contacts', new Uint8Array(write(book, { type: 'array' })))
  expect(second.check.comingIn).toMatchObject({ receivePaise: 0, payPaise: 300_00 })
  // An advance to a supplier, or a debit, is the reverse of a debt. It is negative for a vendor,
  // as it is for a customer who is ahead.
  const ahead = await checked('contacts', 'Supplier name,To pay\nUma,200 Advance\nVed,200 Dr\n')
  await ahead.commit()
  const paidAhead = { type: 'VENDOR', openingBalancePaise: -200_00 }
  expect(contacts(shop).list().slice(-2)).toMatchObject([paidAhead, paidAhead])
})

test('undoing an import leaves what is on a bill or was changed, and takes the rest out of the books', async () => {
  const { shop, checked, send, make, clock, join } = open()
  // Three equal items that differ just in name, so what is done to each of them below is the only
  // reason for its fate.
  const { commit, undo } = await checked(
    'products',
    `Name,HSN,Price,Tax,Stock\n${['Sold', 'Changed', 'Spare']
      .map((name) => `${name},8516,900,18,7\n`)
      .join('')}`,
  )
  await commit()
  const [sold, changed, spare] = products(shop).list()
  const asha = await make('/contacts', { displayName: 'Asha' })
  const lines = [{ productId: sold!.id, quantity: '1' }]
  await make('/invoices', { contactId: asha.id, invoiceDate: '2026-12-22T06:00:00Z', lines })
  await send(`PATCH /products/${changed!.id}`, { sellingPricePaise: 1 })
  // Asking first removes nothing and tells both sides: Sold is on an invoice, Changed has a new
  // price, and Spare can go.
  expect((await send(`GET ${undo}`)).data).toEqual({
    removable: [{ id: spare!.id, name: 'Spare' }],
    kept: [
      { id: sold!.id, name: 'Sold', reason: 'used' },
      { id: changed!.id, name: 'Changed', reason: 'changed' },
    ],
  })
  expect((await send(`POST ${undo}`, {})).data).toEqual({ removed: 1 })
  // Repeating the undo gives the same answer and removes nothing more.
  expect((await send(`POST ${undo}`, {})).data).toEqual({ removed: 1 })
  expect(onHand(shop).get(spare!.id)).toBe(0)
  await send(`POST /data/recycle-bin/products/${spare!.id}/restore`, {})
  // The opening stock of 7 comes back with the item. Without it, a restored item would be missing
  // from the value of the stock.
  expect(onHand(shop).get(spare!.id)).toBe(7000)

  const parties = await checked('contacts', 'Name,Opening balance\nOwing,500\n')
  await parties.commit()
  // Reads the vouchers anew at each call. An opening balance is a voucher of its own and has to
  // leave the books and return to them with its party.
  const owing = () => vouchersOf(shop, ALL_DAYS).filter(({ partyName }) => partyName === 'Owing')
  expect(owing()).toMatchObject([{ amountPaise: 500_00 }])
  await send(`POST ${parties.undo}`, {})
  expect(owing()).toEqual([])
  // The party is still found by name after the undo, since it lies in the recycle bin. Its id is
  // needed to restore it.
  const { id } = contacts(shop).first({ displayName: 'Owing' })!
  await send(`POST /data/recycle-bin/contacts/${id}/restore`, {})
  expect(owing()).toMatchObject([{ amountPaise: 500_00 }])

  const later = await checked('products', 'Name,HSN,Price,Tax\nLate,8516,900,18\n')
  await later.commit()
  // After seven days the undo is refused, even though the item is neither used nor changed.
  clock.now += 7 * DAY
  const again = join(shop).send
  expect((await again(`POST ${later.undo}`, {})).details?.code).toBe('UNDO_OVER')
})

test('whoever may not add an item brings none in, and no column is read twice', async () => {
  const { shop, upload, join, send } = open()
  const cashier = join(shop, 'staff')
  // The right to add items is already tested at the upload, so no preview is made for the cashier.
  expect(await upload('products', LIST, cashier.token)).toEqual({ refused: 'NOT_ALLOWED' })
  expect(await upload('products', 'Name,HSN\n')).toEqual({ refused: 'NO_ROWS' })
  const rows = 'Tea,0902\n'.repeat(5001)
  expect(await upload('products', `Name,HSN\n${rows}`)).toEqual({ refused: 'TOO_MANY_ROWS' })
  const preview = await upload('products', 'Name,Name,HSN,Price\nTea,Green,0902,9\n')
  if ('refused' in preview) throw new Error(preview.refused)
  // The mapping is an object keyed by heading. Without the added number the second `Name` would
  // overwrite the first.
  expect(preview.columns).toEqual(['Name', 'Name (2)', 'HSN', 'Price'])
  // Points both columns at the same field. The check refuses this and names the field rather than
  // letting one column win.
  const mapping = { ...preview.suggestedMapping, 'Name (2)': 'name' }
  const twice = await send(`PUT /data/imports/${preview.id}/mapping`, { mapping })
  expect(twice.details).toMatchObject({ code: 'FIELD_TWICE', field: 'name' })
})

test('a shop without GST brings in a list without codes and rates', async () => {
  const { shop, checked, send } = open()
  // The registration has to be changed before the upload, because the check depends on it: in a
  // registered shop a row without an HSN code is an error, as Jaggery shows in the first test.
  shop.records<Business>('business').change(shop.id, { registrationType: 'unregistered' })
  const { check, commit } = await checked('products', 'Item name,Price\nRice,50\nDal,0\n')
  expect(check).toMatchObject({ validRows: 1, errors: [{ row: 2 }] })
  await commit({ skipInvalid: true })
  expect(products(shop).list()).toMatchObject([{ name: 'Rice', sellingPricePaise: 50_00 }])
  // Its code may come with its registration.
  expect((await send('GET /data/verify')).data).toEqual({ findings: [] })
})
