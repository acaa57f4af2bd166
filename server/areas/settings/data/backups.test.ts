/*
 * Runs backups and restores through a shop's own routes and, where two shops are compared, by
 * handing the records of one straight to restore in the other. The usual path is to fill a shop,
 * take its records as a snapshot, a Drive file or recordsOfShop, change something or open a second
 * shop, restore, and compare both sides. A restore by route needs the id and token of a preview
 * first, then a password or a code. Time comes from the fixture's clock, so schedules and daily
 * copies are driven by moving it. Amounts are in paise: 100_00 is ₹100.
 */
import { expect, test } from 'vitest'
import type { Business } from '#server/core/business/business'
import { backUpDaily } from '#server/core/backups/drive'
import { planRestore, restore } from '#server/core/backups/restore'
import { recordsOfShop } from '#server/core/backups/snapshots'
import { openBills } from '#server/core/figures/dues'
import { owedBy } from '#server/core/figures/figures'
import { folders } from '#server/core/backups/folders'
import { keepNumbersGiven } from '#server/core/older/numbersGiven'
import { setOutbox } from '#server/core/alerts/outbox'
import { products } from '#server/core/items/items'
import { listedPrices } from '#server/core/prices/priceLists'
import { preferencesOf, savePreferences } from '#server/core/settings/preferences'
import { printSettingsOf, savePrintSettings } from '#server/core/settings/printSettings'
import { batchesOf, serialsInStock } from '#server/core/stock/pieces'
import { onHand } from '#server/core/stock/stock'
import { stockWorth } from '#server/core/stock/stockWorth'
import { testShop } from '#server/demo/testShop'
import { runClockwork } from '#server/frame/clockwork'
import { hashPassword } from '#server/frame/hashes'
import { Shop } from '#server/frame/shop'
import { AREAS } from '../../table'

type Server = ReturnType<typeof testShop>

/**
 * The parts of a preview's answer that the tests read. `bills` is null when the plan would create
 * no bill.
 */
interface Preview {
  restoreJobId: string
  confirmationToken: string
  plan: { totalToCreate: number; bills: object | null; notRestorable: object[] }
}

/** A shop with a customer, an item, a bill of ₹118 and ₹100 paid on it. */
async function sellingShop() {
  const server = testShop()
  const { make, send } = server
  const asha = await make('/contacts', { displayName: 'Asha', phone: '9800000001' })
  const soap = await make('/products', {
    name: 'Soap',
    hsnCode: '3401',
    defaultGstRateBps: 1800,
    sellingPricePaise: 100_00,
  })
  // The unit price is without GST, so at 18% the bill comes to ₹100 + ₹18 = ₹118.
  const draft = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId: soap.id, quantity: '1', unitPricePaise: 100_00 }],
  })
  await make(`/invoices/${draft.id}/issue`, {})
  // ₹150 is paid but ₹100 of it is allocated below. That leaves ₹18 owed on the bill and ₹50 lying
  // with the shop, and later tests count on both remainders.
  const paid = await make('/payments', {
    source: 'CASH',
    amountPaise: 150_00,
    contactId: asha.id,
  })
  const part = [{ invoiceId: draft.id, amountPaise: 100_00 }]
  expect((await send(`POST /payments/${paid.id}/allocate`, { allocations: part })).status).toBe(200)
  return { ...server, asha, soap, bill: draft }
}

/**
 * Sets the email together with the password hash, because a shop's Drive account and mailed
 * backups go by the address. One test calls this for the address alone.
 */
const withPassword = ({ database, owner }: Server, password = 'right one') =>
  database.run('UPDATE users SET password = :hash, email = :email WHERE id = :id', {
    hash: hashPassword(password),
    email: 'owner@example.in',
    id: owner.id,
  })

// Covers the whole life of one restore job: refused to an admin, refused on a wrong password,
// carried out once, then answered from memory.
test('a restore adds what is missing, once, for whoever knows the password', async () => {
  const server = await sellingShop()
  const { send, asha, soap, join, shop } = server
  withPassword(server)
  const { data: snapshot } = await send<{ id: string }>('POST /backups', {})
  // Deleting leaves the contact in place with isActive false, and the plan counts that as missing.
  // The renamed item still exists, so it is not missing and must keep its new name: one record to
  // create, not two.
  await send(`DELETE /contacts/${asha.id}`)
  await send(`PATCH /products/${soap.id}`, { name: 'Soap, new' })

  const at = `POST /backups/${snapshot.id}/restore`
  expect((await join(shop, 'admin').send(`${at}/preview`, {})).status).toBe(403)
  const { restoreJobId, confirmationToken, plan } = (await send<Preview>(`${at}/preview`, {})).data
  expect(plan).toMatchObject({ totalToCreate: 1, bills: null, notRestorable: [] })
  const restore = (password: string) =>
    send<{ created: object }>(at, { restoreJobId, confirmationToken, password })
  // A wrong password must not use up the job: the same id and token work on the next try.
  expect((await restore('wrong')).details?.code).toBe('WRONG_PASSWORD')
  const first = await restore('right one')
  expect(first.data.created).toEqual({ contacts: 1 })
  // The contact is deleted again so that a second run would show. If the repeated request restored
  // anew, she would be active; instead the first answer is told again and she stays deleted.
  await send(`DELETE /contacts/${asha.id}`)
  expect((await restore('right one')).data).toEqual(first.data)
  expect((await send(`GET /contacts/${asha.id}`)).data).toMatchObject({ isActive: false })
  expect((await send(`GET /products/${soap.id}`)).data).toMatchObject({ name: 'Soap, new' })
  // Matching an array also checks its length. Two entries, newest first, prove that neither the
  // wrong password nor the repeated request took a further pre_restore snapshot.
  expect((await send<{ data: object[] }>('GET /backups?pageSize=20')).data.data).toMatchObject([
    { kind: 'pre_restore' },
    { kind: 'manual', entityCounts: { contacts: 1, products: 1, invoices: 1, payments: 1 } },
  ])
})

// The snapshot is taken while both contacts exist and the merge comes after it. The removed one is
// gone from the shop but lives on in the kept one, so a restore must not bring the duplicate back.
test('a duplicate that was merged since is not missing', async () => {
  const server = await sellingShop()
  const { send, make, asha } = server
  withPassword(server)
  const old = await make('/contacts', { displayName: 'Asha (old)' })
  const { data: snapshot } = await send<{ id: string }>('POST /backups', {})
  await send('POST /merge', { kind: 'party', keepId: asha.id, removeId: old.id })
  const { data } = await send<Preview>(`POST /backups/${snapshot.id}/restore/preview`, {})
  expect(data.plan.totalToCreate).toBe(0)
})

test('whoever has no password types a code that is sent to them', async () => {
  const server = await sellingShop()
  const { send, owner, database } = server
  // The address is set without a password, which leaves a code as the way to confirm.
  database.run('UPDATE users SET email = :email WHERE id = :id', {
    email: 'owner@example.in',
    id: owner.id,
  })
  const sent: string[] = []
  // Messages land in an array instead of going out, each as the address followed by the text, so
  // that the code can be read back.
  setOutbox((to, text) => void sent.push(`${to} ${text}`))
  const { data: snapshot } = await send<{ id: string }>('POST /backups', {})
  const at = `POST /backups/${snapshot.id}/restore`
  const { restoreJobId, confirmationToken } = (await send<Preview>(`${at}/preview`, {})).data
  const restore = (password: string) => send(at, { restoreJobId, confirmationToken, password })
  // The password field may not be empty, so any filler asks for the code. The same field then
  // carries the code itself.
  expect((await restore('?')).details?.code).toBe('CODE_SENT')
  // Takes the first run of six digits after the owner's address. If no message had matched, the
  // empty string would fail the last expectation.
  const code = /owner@example.in .*?(\d{6})/.exec(sent.join())?.[1] ?? ''
  expect((await restore('000')).details?.code).toBe('WRONG_CODE')
  expect((await restore(code)).status).toBe(200)
})

// Follows a Drive file from one shop into another and checks three things there: the old bill
// attaches to the customer already present, its unpaid rest can be seen, and the tax return of the
// new shop stays as it was.
test('in another shop a file of the Drive brings back old bills that change no return', async () => {
  const server = await sellingShop()
  const { send, app, database, bill, join } = server
  withPassword(server)
  // The answer holds a URL to go to for consent. Its path alone is posted to the app itself, so
  // the connection is completed without leaving the process.
  const connect = async (by: Server['send']) => {
    const { data } = await by<{ url: string }>('POST /drive-backup/connect', {})
    await app.request(new URL(data.url).pathname, { method: 'POST' })
  }
  await connect(send)
  expect((await send('POST /drive-backup/backup-now', {})).status).toBe(200)

  // The second shop lives in the same database and starts from a copy of the first one's business
  // record, so both have the same name and tax details.
  const next = new Shop(database, 'shop-2')
  next.records('business').add(server.shop.records('business').get('shop-1'), next.id)
  next.run(`INSERT INTO members (business_id, user_id, role) VALUES (:business, :user, 'owner')`, {
    user: server.owner.id,
  })
  const later = join(next, 'owner', 'later')
  // The address moves from the first owner to the user of the second shop. It is cleared before it
  // is set, so that two users do not hold it at once. With it the second shop reaches the same
  // Drive account and finds the file there.
  database.run('UPDATE users SET email = NULL WHERE id = :id', { id: server.owner.id })
  database.run('UPDATE users SET email = :email, password = :hash WHERE id = :id', {
    email: 'owner@example.in',
    id: later.id,
    hash: hashPassword('right one'),
  })
  await connect(later.send)
  // Same name and phone as the customer in the file, but a new id. The restore has to recognise
  // her and point the old bill at this contact instead of adding another.
  const twin = await later.send<{ id: string }>('POST /contacts', {
    displayName: 'Asha',
    phone: '9800000001',
  })
  const { files } = (await later.send<{ files: { id: string }[] }>('GET /drive-backup/files')).data
  const brought = await later.send<{ id: string }>(
    `POST /drive-backup/files/${files[0]?.id}/import`,
    {},
  )
  const at = `POST /backups/${brought.data.id}/restore`
  const preview = (await later.send<Preview>(`${at}/preview`, {})).data
  // Two records are to be created, the item and the bill, since the customer is matched to the one
  // typed here. The bill is ₹118 with ₹100 paid, so ₹18 is still owed.
  expect(preview.plan).toMatchObject({
    totalToCreate: 2,
    bills: { count: 1, totalPaise: 118_00, stillOwedPaise: 18_00 },
    // She had ₹50 with the shop, and was typed anew.
    notRestorable: [{ entity: 'balances and stock of what is already here', rows: 1 }],
  })
  const { restoreJobId, confirmationToken } = preview
  const returns = () => later.send('GET /billing-reports/gstr-3b?from=2026-12-01&to=2026-12-31')
  // The return is taken before the restore and compared afterwards. The check that it has content
  // keeps two empty answers from passing as equal.
  const before = (await returns()).data
  expect(before).toBeTruthy()
  await later.send(at, { restoreJobId, confirmationToken, password: 'right one' })

  // The bill keeps its id across shops, which is why the id from the first shop finds it here.
  const old = await later.send(`GET /invoices/${bill.id}`)
  expect(old.data).toMatchObject({
    status: 'ISSUED',
    contactId: twin.data.id,
    balanceDuePaise: 18_00,
    editLock: { editable: false },
  })
  // A restored bill can be neither edited nor cancelled: it was declared by the shop that issued
  // it.
  expect((await later.send(`POST /invoices/${bill.id}/cancel`, {})).details?.code).toBe('OLD_BILL')
  const { changes } = (
    await later.send<{ changes: Record<string, { amountPaise: number }[]> }>('GET /sync/changes')
  ).data
  // The payment arrives as the ₹100 allocated to the bill, not as the ₹150 that was received.
  expect(changes['payments']).toMatchObject([{ amountPaise: 100_00 }])
  expect((await returns()).data).toEqual(before)
})

// Numbers must run on after a restore, both the shop's own series and the one a phone gives while
// offline. A number used twice would leave two customers with the same bill number.
test('a shop that came back gives no number that its customers have from before', async () => {
  // Each shop has a fixture of its own. The first has already issued one bill, so its next number
  // is 0002.
  const shops = [await sellingShop(), testShop()] as const
  // Sells one item to a new customer and returns the number of the bill. With empty terms the
  // server picks the number; with offline terms the phone brings the one it has already given.
  const sell = async ({ make, send }: Pick<Server, 'make' | 'send'>, terms = {}) => {
    const { id: contactId } = await make('/contacts', { displayName: 'Bina', stateCode: '24' })
    const goods = { name: 'Tea', hsnCode: '0902', defaultGstRateBps: 500, sellingPricePaise: 100 }
    const lines = [{ productId: (await make('/products', goods)).id, quantity: '1' }]
    const draft = await make('/invoices', { contactId, invoiceDate: '2026-12-22T06:00:00Z', lines })
    return (await send<{ invoiceNumber: string }>(`POST /invoices/${draft.id}/issue`, terms)).data
      .invoiceNumber
  }
  const phone = { deviceId: 'phone-1', platform: 'MOB' }
  // The zeros are fixed, so this makes a four-digit number for sequences of one digit: 1 gives
  // 0001.
  const offline = (sequence: number) => ({
    offline: { sequence, number: `INVM1/26/000${sequence}` },
  })
  const [before, after] = shops
  await before.make('/devices/register', phone)
  expect([await sell(before), await sell(before, offline(1))]).toEqual([
    'INV/26-27/0002',
    'INVM1/26/0001',
  ])
  // The copy holds 0001 and 0002 of the shop's series and 0001 of the phone's. The next ones are
  // therefore 0003 and 0002, and the registered phone goes on with its own count.
  restore(after.shop, recordsOfShop(before.shop))
  await after.make('/devices/register', phone)
  expect([await sell(after), await sell(after, offline(2))]).toEqual([
    'INV/26-27/0003',
    'INVM1/26/0002',
  ])

  // One that came back before numbers were taken over has sold since.
  after.shop.run(`DELETE FROM document_numbers WHERE business_id = :business`)
  expect(await sell(after)).toBe('INV/26-27/0001')
  // With the counters gone the shop started at 0001 again, as the line above shows.
  // keepNumbersGiven moves the count past the 0002 that came with the restore, so the next sale
  // gets 0003.
  keepNumbersGiven(after.database)
  expect(await sell(after)).toBe('INV/26-27/0003')
})

// Two shops with equal business records save to one Drive account. Neither name nor account can
// tell their files apart, so what each person may see has to depend on the shop and on whose
// account it is.
test('two shops of one name and one account keep their files apart', async () => {
  const server = testShop()
  const { app, clock, database, shop, join, send: first } = server
  const legalName = 'શ્રી ગણેશ સ્ટોર'
  shop.records<Business>('business').change(shop.id, { legalName })
  const next = new Shop(database, 'shop-2')
  next.records('business').add({ ...shop.records('business').get(shop.id) }, next.id)
  // Both own the second shop. The first of them will also hold the shared Drive account, while the
  // partner has an address of their own.
  const [own, partner] = [join(next, 'owner', 'own'), join(next, 'owner', 'partner')]
  const setEmail = (id: string, email: string | null) =>
    database.run('UPDATE users SET email = :email WHERE id = :id', { id, email })
  const connect = async (by: Server['send']) => {
    const { data } = await by<{ url: string }>('POST /drive-backup/connect', {})
    await app.request(new URL(data.url).pathname, { method: 'POST' })
  }
  const filesOf = async (by: Server['send']) =>
    (await by<{ files: { id: string }[] }>('GET /drive-backup/files')).data.files
  const account = 'owner@twins.example.in'
  // The address is given to one user, used to connect, and cleared before the next user gets it.
  // The backup after that still goes to the connected account, as the connection outlives the
  // address on the user. The customers differ, so the two files differ too.
  for (const [by, person, customer] of [
    [first, server.owner.id, 'Asha'],
    [own.send, own.id, 'Bina'],
  ] as const) {
    // One person, who has a membership of their own in each.
    setEmail(person, account)
    await connect(by)
    setEmail(person, null)
    await by('POST /contacts', { displayName: customer })
    await by('POST /drive-backup/backup-now', {})
  }
  setEmail(partner.id, 'partner@example.in')
  // The account holds two files by now, but the partner is shown the one of the shop they both
  // own.
  const seen = await filesOf(partner.send)
  expect(seen).toHaveLength(1)
  // Imports a file and previews it. A refused import leaves no id to preview, which ends as the
  // text 'null', so any other text means that the file could be read.
  const restored = async (by: Server['send'], id?: string) => {
    const { data } = await by<{ id: string }>(`POST /drive-backup/files/${id}/import`, {})
    const preview = await by<Preview>(`POST /backups/${data?.id}/restore/preview`, {})
    return JSON.stringify(preview.data ?? null)
  }
  expect(await restored(partner.send, seen[0]?.id)).not.toBe('null')

  setEmail(own.id, account)
  // The holder of the account sees both files, with the one of the current shop first. Nothing is
  // left over after these two.
  const [mine, others, ...more] = await filesOf(own.send)
  expect([mine?.id, more]).toEqual([seen[0]?.id, []])
  expect(others?.id).not.toBe(mine?.id)
  // The same file id is answered by who asks: 404 for the partner, as if it did not exist, and 200
  // for the holder of the account.
  const foreign = `POST /drive-backup/files/${others?.id}/import`
  expect((await partner.send(foreign, {})).status).toBe(404)
  expect((await own.send(foreign, {})).status).toBe(200)

  // Whose account it is no longer owns the second shop: its customers go there no more.
  const setRole = (role: string) =>
    next.run('UPDATE members SET role = :role WHERE business_id = :business AND user_id = :id', {
      role,
      id: own.id,
    })
  setRole('staff')
  // One day on, so that a daily copy is due while the holder of the account is mere staff. It must
  // not be saved, and the reason has to show in lastError.
  clock.now += 86_400_000
  backUpDaily(next)
  // Joins again, because sessions end when the clock moves on by days.
  const { send: asPartner } = join(next, 'owner', 'partner')
  expect((await asPartner('POST /drive-backup/backup-now', {})).status).toBe(409)
  expect((await asPartner('GET /drive-backup')).data).toMatchObject({
    lastError: expect.stringContaining('no longer owns'),
  })
  // Files saved earlier can still be listed although new ones are refused.
  expect(await filesOf(asPartner)).toHaveLength(1)
  setRole('owner')

  // Every day a copy: the newest stay, and one of each month.
  for (let day = 0; day < 70; day++) {
    clock.now += 86_400_000
    backUpDaily(next)
  }
  // Without thinning there would be 71 files: the first and 70 daily ones. The list has the newest
  // first, so its last entry is the very first file, kept as the one of its month.
  const left = await filesOf(join(next, 'owner', 'partner').send)
  expect(left.length).toBeLessThan(34)
  expect(left.at(-1)?.id).toBe(mine?.id)
})

// Debts must come over even where the records behind them do not. Opening balances, part-paid
// bills and the bill of a deleted customer are each checked through owedBy, and then one bill is
// paid off in the new shop.
test('what customers owed is owed in the next shop too, and is paid there', async () => {
  const { send, make, asha, soap, bill, shop, database, join } = await sellingShop()
  // ₹50 of the ₹150 that she paid were for this.
  await send(`PATCH /contacts/${asha.id}`, {
    openingBalancePaise: 500_00,
    openingBalanceDate: '2026-04-01',
  })
  const ravi = await make('/contacts', { displayName: 'Ravi' })
  const lines = [{ productId: soap.id, quantity: '1', unitPricePaise: 100_00 }]
  const his = await make('/invoices', {
    contactId: ravi.id,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines,
  })
  await make(`/invoices/${his.id}/issue`, {})
  await send(`DELETE /contacts/${ravi.id}`)

  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get('shop-1'), next.id)
  const owner = join(next, 'owner', 'later')
  // The deleted customer is missing from the count of contacts, yet both bills are created. He
  // comes along inactive, as the request for him below shows, because his bill needs someone who
  // owes it.
  expect(database.transaction(() => restore(next, recordsOfShop(shop)))).toMatchObject({
    created: { contacts: 1, products: 1, invoices: 2 },
  })
  const owed = () => [asha.id, ravi.id].map((id) => owedBy(next, id))
  // For the first customer the opening ₹500 less the unallocated ₹50 gives ₹450, and ₹118 less
  // ₹100 gives ₹18. The advance is used up in the opening balance, so it must not appear a second
  // time. The other customer owes his whole bill of ₹118.
  expect(owed()).toEqual([
    { openingPaise: 450_00, receivablePaise: 18_00, advancesPaise: 0 },
    { openingPaise: 0, receivablePaise: 118_00, advancesPaise: 0 },
  ])
  expect((await owner.send(`GET /contacts/${ravi.id}`)).data).toMatchObject({ isActive: false })
  // This payment names no customer. Allocating it to the old bill is what lowers her debt from ₹18
  // to 0.
  const paid = await owner.send<{ id: string }>('POST /payments', {
    source: 'CASH',
    amountPaise: 18_00,
  })
  const allocations = [{ invoiceId: bill.id, amountPaise: 18_00 }]
  expect(
    (await owner.send(`POST /payments/${paid.data.id}/allocate`, { allocations })).status,
  ).toBe(200)
  expect(owed()[0]).toEqual({ openingPaise: 450_00, receivablePaise: 0, advancesPaise: 0 })
  expect(openBills(next).map(({ id }) => id)).toEqual([his.id])
})

// Settings merge field by field: what the next shop has chosen wins, and what it has not chosen
// comes from the copy. Trade preferences merge one level deeper, so both payment switches survive.
test('settings come back beside those that somebody has chosen in the next shop', async () => {
  const { shop, soap, database, make } = await sellingShop()
  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get('shop-1'), next.id)
  savePreferences(shop, { creditLimitAction: 'BLOCK', tradePrefs: { 'pay.CARD': false } })
  savePrintSettings(shop, { bankUpiId: 'old@upi', bankName: 'SBI' })
  savePreferences(next, { priceIncludesTaxDefault: true, tradePrefs: { 'pay.CHEQUE': false } })
  savePrintSettings(next, { bankUpiId: 'new@upi' })

  database.transaction(() => restore(next, recordsOfShop(shop)))
  expect(preferencesOf(next)).toMatchObject({
    creditLimitAction: 'BLOCK',
    priceIncludesTaxDefault: true,
    tradePrefs: { 'pay.CARD': false, 'pay.CHEQUE': false },
  })
  expect(printSettingsOf(next)).toMatchObject({ bankUpiId: 'new@upi', bankName: 'SBI' })
  // The two shops differ in whether prices include GST. The item therefore carries an explicit
  // false, since the next shop's default of true would otherwise turn ₹100 plus GST into ₹100 with
  // GST inside.
  expect(products(next).get(soap.id).priceIncludesTax).toBe(false)
  // A second restore would find nothing to create, so repeating one is harmless.
  expect(planRestore(next, recordsOfShop(shop)).totalToCreate).toBe(0)

  // Of a shop without GST the price is what customers pay: the next one's GST is in it.
  const { id: priceListId } = await make('/price-lists', { name: 'Wholesale' })
  const listed = { productId: soap.id, pricePaise: 59_00, minQuantity: 1 }
  await make(`/price-lists/${priceListId}/items`, { items: [listed] })
  const third = new Shop(database, 'shop-3')
  // The business record is copied before the old shop is made unregistered below. In the other
  // order the third shop would have no GST either.
  third.records('business').add(shop.records('business').get('shop-1'), third.id)
  savePreferences(third, { priceIncludesTaxDefault: true })
  shop
    .records<Business>('business')
    .change('shop-1', { registrationType: 'unregistered', gstin: null })
  database.transaction(() => restore(third, recordsOfShop(shop)))
  // Undefined means that the item follows the shop's default, which here is that GST is inside the
  // price. The price list holds amounts without GST, so ₹59 becomes 59 / 1.18 = ₹50.
  expect(products(third).get(soap.id).priceIncludesTax).toBeUndefined()
  expect(listedPrices(third).list()).toMatchObject([{ pricePaise: 50_00 }])
})

// Both rows keep the meaning of the old price, ₹100 plus GST, in different ways. An empty shop
// takes the copy's default of false and the item follows it. A shop with an item keeps true, as
// switching would change the price of that item, and the restored one is marked false by itself.
test.each([
  ['a new shop that has nothing yet takes over', false, { isInside: false, soap: undefined }],
  ['one with an item of its own keeps its own', true, { isInside: true, soap: false }],
])('%s how a copy has its GST in prices', async (_, hasItem, then) => {
  const { shop, soap, database, join } = await sellingShop()
  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get('shop-1'), next.id)
  // As signing up leaves it.
  savePreferences(next, { priceIncludesTaxDefault: true, startedAtMrp: true })
  const pen = { name: 'Pen', hsnCode: '9608', defaultGstRateBps: 1800, sellingPricePaise: 10_00 }
  if (hasItem) await join(next, 'owner', 'later').send('POST /products', pen)

  database.transaction(() => restore(next, recordsOfShop(shop)))
  expect({
    isInside: preferencesOf(next).priceIncludesTaxDefault,
    soap: products(next).get(soap.id).priceIncludesTax,
  }).toEqual(then)
})

// The same five questions are put to both shops and the answers must be equal. This holds only if
// bills keep their ids, dates, trade fields and the refill days of each line.
test('what customers bought before is known in the next shop: for their warranty, and to ask them again', async () => {
  const { send, make, asha, shop, database, join } = await sellingShop()
  const item = async (name: string, tradeFields: object) =>
    make('/products', {
      name,
      hsnCode: '8414',
      defaultGstRateBps: 1800,
      sellingPricePaise: 100_00,
      tradeFields,
    })
  const fan = await item('Fan', { warrantyMonths: 12 })
  const lens = await item('Lens', { replaceDays: 30 })
  const draft = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: '2026-12-22T06:00:00Z',
    tradeFields: { vehicleRegNo: 'GJ01AB1234' },
    lines: [
      { productId: fan.id, quantity: '1' },
      { productId: lens.id, quantity: '1', refillDays: 30 },
    ],
  })
  await make(`/invoices/${draft.id}/issue`, {})
  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get('shop-1'), next.id)
  database.transaction(() => restore(next, recordsOfShop(shop)))

  const later = join(next, 'owner', 'later')
  const asked = [
    '/insights/trade/warrantyRegister',
    '/insights/trade/lensDue',
    '/insights/customer-activity?days=90',
    '/auto/vehicle-history?regNo=GJ01AB1234',
    '/pharmacy/refills?from=2026-12-01&to=2027-02-28',
  ]
  const answers = async (by: Server['send']) =>
    Promise.all(asked.map(async (path) => (await by(`GET ${path}`)).data))
  const before = await answers(send)
  // Pins the answers of the first shop before comparing, so that empty lists on both sides cannot
  // pass. Twelve months from 22 December 2026 is 22 December 2027, and 30 refill days lead to 21
  // January 2027.
  expect(before).toMatchObject([
    { rows: [{ item: 'Fan', warrantyTill: '2027-12-22' }] },
    { rows: [{ item: 'Lens' }] },
    { rows: [{ status: 'active' }] },
    { bills: [{ id: draft.id }] },
    { items: [{ item: 'Lens', dueOn: '2027-01-21' }] },
  ])
  expect(await answers(later.send)).toEqual(before)
})

// Walks the clock past two weekly times, one slept through and one met exactly. The copy waits for
// a device while the owner has no address, and is mailed once there is one.
test('the scheduled backup goes to the owner, also when the server was off at its time', async () => {
  const server = await sellingShop()
  const { clock, database, join, shop } = server
  // Sessions end while the days pass.
  const owner = () => join(shop).send
  // This is a Friday at 03:00 Indian time, an hour after the weekly time of Friday 02:00. The
  // first run is thus a week away: 22 January 02:00 in India, which is 20:30 UTC on the 21st.
  clock.now = Date.parse('2027-01-15T03:00:00+05:30')
  const weekly = { enabled: true, frequency: 'WEEKLY', dayOfWeek: 5, hour: 2 }
  const cashier = join(shop, 'staff')
  expect((await cashier.send('PUT /backup-schedule', weekly)).status).toBe(403)
  expect((await owner()('PUT /backup-schedule', weekly)).data).toMatchObject({
    nextRunAt: '2027-01-21T20:30:00.000Z',
    delivery: 'DEVICE',
  })
  // Runs the clockwork twice at the same moment, since a second tick must leave the outcome as it
  // is.
  const runAt = async (time: string) => {
    clock.now = Date.parse(time)
    runClockwork(database, AREAS)
    runClockwork(database, AREAS)
    return (await owner()('GET /backup-schedule')).data
  }
  // One minute early nothing runs. The next step is Monday the 25th: the missed run is made up
  // for, and the one after it returns to Friday instead of counting a week from the late run.
  expect(await runAt('2027-01-22T01:59:00+05:30')).toMatchObject({ lastRunAt: null })
  expect(await runAt('2027-01-25T09:00:00+05:30')).toMatchObject({
    lastStatus: 'READY_FOR_DEVICE',
    devicePending: true,
    nextRunAt: '2027-01-28T20:30:00.000Z',
  })
  withPassword(server)
  expect(await runAt('2027-01-29T02:00:00+05:30')).toMatchObject({
    lastStatus: 'EMAILED',
    devicePending: false,
  })
  const [file] = folders().list('outbox/owner@example.in')
  const text = new TextDecoder().decode(
    folders().read('outbox/owner@example.in', file?.name ?? '') ?? undefined,
  )
  expect(JSON.parse(text)).toMatchObject({ counts: { items: 1, customers: 1, invoices: 1 } })
})

// Purchases are not restored, so the stock has to come over as quantities, batches, serials and
// cost. The items cover a fraction, two batches, serial numbers, one sold beyond its stock and one
// that was never bought.
test('a lost shop comes back with what lay on its shelves, and says what stays behind', async () => {
  const { shop, database, make, send } = testShop()
  const group = await make('/contact-groups', { name: 'Hotels' })
  const asha = await make('/contacts', { displayName: 'Asha', groupIds: [group.id] })
  const goods = {
    hsnCode: '3004',
    defaultGstRateBps: 500,
    sellingPricePaise: 100_00,
    purchasePricePaise: 60_00,
  }
  const soap = await make('/products', { ...goods, name: 'Soap' })
  const syrup = await make('/products', { ...goods, name: 'Syrup', tracksBatches: true })
  const phone = await make('/products', { ...goods, name: 'Phone', tracksSerials: true })
  const soldAhead = await make('/products', { ...goods, name: 'Tape' })
  const neverBought = await make('/products', { ...goods, name: 'Tea' })
  // One piece is bought and three are sold below, so the stock stands at -2. That shortfall is
  // carried over, because this item does have a purchase behind it.
  const tape = { description: 'Tape', productId: soldAhead.id, unitCostPaise: 60_00 }
  const bought = await make('/purchases/bills', {
    billDate: '2026-12-22',
    vendorName: 'Mill',
    lines: [{ ...tape, quantity: '1', gstRateBps: 0 }],
  })
  await make(`/purchases/bills/${bought.id}/receive`, {})
  const packs = [
    { productId: soap.id, quantity: '7.5' },
    { productId: syrup.id, quantity: '3', batchNo: 'B1', expDate: '2027-03-31', mrpPaise: 120_00 },
    { productId: syrup.id, quantity: '4', batchNo: 'B2', expDate: '2028-03-31' },
    { productId: phone.id, quantity: '2', serials: ['S1', 'S2'] },
  ]
  await make('/inventory/stock-entries', { direction: 'IN', reason: 'OTHER', lines: packs })
  const sold = { productId: phone.id, quantity: '1', unitPricePaise: 100_00, serialNumbers: ['S1'] }
  const bill = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [
      sold,
      { productId: soap.id, quantity: '1', unitPricePaise: 100_00 },
      { productId: soldAhead.id, quantity: '3', unitPricePaise: 100_00 },
      { productId: neverBought.id, quantity: '500', unitPricePaise: 10_00 },
    ],
  })
  expect((await send(`POST /invoices/${bill.id}/issue`, {})).error).toBeUndefined()

  const next = new Shop(database, 'shop-2')
  next.records('business').add(shop.records('business').get('shop-1'), next.id)
  const { plan } = database.transaction(() => restore(next, recordsOfShop(shop)))
  expect(plan.notRestorable).toMatchObject([
    { entity: 'purchases, expenses and bank', rows: 1 },
    { entity: 'other records', rows: 1 },
  ])
  // What the shop never buys is no debt of 500 pieces.
  const there = [...onHand(shop)].filter(([id]) => id !== neverBought.id)
  // Soap, for instance, must be at 7.5 - 1 = 6.5 in both shops. The item that was never bought is
  // left out of the expectation, and the comparison of whole maps also proves that the new shop
  // has no entry for it.
  expect(onHand(next)).toEqual(new Map(there))
  // Batch ids are dropped before comparing, so number, expiry, price and quantity have to agree
  // while the ids may differ.
  const batches = (of: Shop) => batchesOf(of, syrup.id).map(({ batchId: _id, ...batch }) => batch)
  expect(batches(next)).toEqual(batches(shop))
  expect(serialsInStock(next, phone.id)).toMatchObject([{ serialNo: 'S2' }])
  // The worth at cost agrees although the purchase bill stayed behind, so the cost of the pieces
  // must have come with them.
  expect(stockWorth(next, { basis: 'purchase', withGst: false }).stockValuePaise).toBe(
    stockWorth(shop, { basis: 'purchase', withGst: false }).stockValuePaise,
  )
})
