/*
 * Follows the deletion of an account and of a business from the mailed code to what remains
 * afterwards. The first test looks for traces of the person in the whole database; the second goes
 * on to bring the books into a new shop. ownedShop supplies a named owner and a way to read mailed
 * codes. Order matters throughout, as later steps use codes, rights and archives left by earlier
 * ones.
 */
import { expect, test } from 'vitest'
import { setOutbox } from '#server/core/alerts/outbox'
import { toldChanges } from '#server/core/team/tellOwner'
import { testShop } from '#server/demo/testShop'
import { chooseAccess } from '#server/frame/access'
import { Shop } from '#server/frame/shop'
import { derivedToken } from '#server/frame/tokens'

const EMAIL = 'owner@example.in'

/** The owner's shop, and the codes that are mailed to them. */
function ownedShop() {
  const server = testShop()
  const { database, owner } = server
  const outbox: string[] = []
  // `void` drops the new length that push returns, so the outbox gets nothing back.
  setOutbox((to, text) => void outbox.push(`${to} ${text}`))
  // Writes the address straight into the table, without going through the app's own way of
  // changing it.
  const nameBy = (id: string, email: string) =>
    database.run('UPDATE users SET email = :email WHERE id = :id', { id, email })
  nameBy(owner.id, EMAIL)
  // Reads the latest message only, so the code has to be asked for and used before another mail
  // goes out.
  const codeFor = async (send: typeof owner.send, scope: string) => {
    await send('POST /auth/erasure/code', { scope })
    return /(\d{6})/.exec(outbox.at(-1) ?? '')?.[1] ?? ''
  }
  return { ...server, nameBy, codeFor }
}

test('an account goes with its name; what it made stays, and no shop is left without an owner', async () => {
  const { owner, join, shop, nameBy, codeFor, database, make } = ownedShop()
  const meena = join(shop, 'staff', 'meena')
  const invitation = {
    email: 'Meena@example.in',
    role: 'staff',
    accessPreset: 'x',
    accessBoxes: [],
  }
  // The invitation spells the address with a capital M and the account without, so removing it has
  // to work for both spellings.
  await make('/businesses/team-invitations', invitation)
  nameBy(meena.id, 'meena@example.in')
  const { data: party } = await meena.send<{ id: string }>('POST /contacts', {
    displayName: 'Asha',
  })
  // Kept under the user's id, which lets the alert below be checked for the new name.
  toldChanges(shop).add({
    did: 'changed bill 7',
    byUserId: meena.id,
    about: 'Asha',
    reason: null,
    changes: [],
    invoiceId: null,
  })
  // The code is right, and the shop has another member, but that one is staff: a shop must keep an
  // owner.
  const alone = await owner.send('DELETE /auth/users/me', {
    code: await codeFor(owner.send, 'account'),
  })
  expect(alone.details?.code).toBe('ONLY_OWNER')
  const code = await codeFor(meena.send, 'account')
  // One wrong try is refused and does not spoil the real code, which works on the next line.
  expect((await meena.send('DELETE /auth/users/me', { code: '1' })).status).toBe(401)
  expect((await meena.send('DELETE /auth/users/me', { code })).status).toBe(200)
  expect((await meena.send('GET /auth/me')).status).toBe(401)
  expect((await owner.send(`GET /contacts/${party.id}`)).status).toBe(200)
  // The member stays in the list as inactive, so that old entries still have somebody to point to.
  // The empty object stands for the owner, whose details do not matter here.
  expect((await owner.send('GET /businesses/team-members')).data).toMatchObject([
    {},
    { userId: meena.id, isActive: false, user: { name: 'Deleted User', email: null } },
  ])
  expect(database.row('SELECT name, email FROM users WHERE id = :id', { id: meena.id })).toEqual({
    name: 'Deleted User',
    email: null,
  })
  const { data: alerts } = await owner.send('GET /notifications')
  expect(JSON.stringify(alerts)).toContain('"Deleted User changed bill 7"')
  // Table names come from the schema itself, so a table added later is searched, too, without a
  // change here.
  const tables = database.rows<{ name: string }>(
    "SELECT name FROM sqlite_schema WHERE type = 'table'",
  )
  const told = tables.filter(({ name }) =>
    /meena@example\.in/i.test(JSON.stringify(database.rows(`SELECT * FROM ${name}`))),
  )
  expect(told).toEqual([])
})

test('a business goes for everybody, and its owner gets the books back into a new one', async () => {
  const { owner, join, shop, nameBy, codeFor, database, app, make, send } = ownedShop()
  const admin = join(shop, 'admin')
  nameBy(admin.id, 'admin@example.in')
  const asha = await make('/contacts', { displayName: 'Asha' })
  const soap = await make('/products', { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 500 })
  const bill = await make('/invoices', {
    contactId: asha.id,
    invoiceDate: '2026-12-22T06:00:00Z',
    lines: [{ productId: soap.id, quantity: '1', unitPricePaise: 10_00 }],
  })
  await make(`/invoices/${bill.id}/issue`, {})

  const at = `DELETE /auth/businesses/${shop.id}/data`
  // An admin without the owner's leave is stopped before a code is even mailed.
  expect((await admin.send('POST /auth/erasure/code', { scope: 'business' })).status).toBe(403)
  chooseAccess(shop, admin.id, { canDeleteBusiness: true })
  const { legalName } = (await send<{ legalName: string }[]>('GET /businesses/me')).data[0]!
  // A code mailed for deleting the account must not open the deletion of the business.
  const forAccount = await codeFor(admin.send, 'account')
  const other = { code: forAccount, confirmName: legalName }
  expect((await admin.send(at, other)).details?.code).toBe('WRONG_CODE')
  const code = await codeFor(admin.send, 'business')
  // The wrong name is refused without using up the code, which the next request sends again.
  expect((await admin.send(at, { code, confirmName: 'Other' })).details?.code).toBe('OTHER_NAME')
  // A space in front and capital letters are forgiven when the name is compared.
  expect((await admin.send(at, { code, confirmName: ` ${legalName.toUpperCase()}` })).status).toBe(
    200,
  )
  expect((await owner.send('GET /businesses/me')).status).toBe(401)
  expect(database.row('SELECT 1 FROM records WHERE business_id = :id', { id: shop.id })).toBe(
    undefined,
  )

  // A second shop in the same database, with a business record of its own, to receive the old
  // books.
  const next = new Shop(database, 'shop-2')
  next.records('business').add({ legalName, countryCode: 'IN', stateCode: '24' }, next.id)
  const back = join(next, 'owner', 'back')
  const mine = async () =>
    (await back.send<{ items: { id: string; request: object }[] }>('GET /business-archive/mine'))
      .data.items
  expect(await mine()).toEqual([])
  // The old shop's id is answered with 410, gone, and not with 404.
  expect((await back.send(`GET /businesses/${shop.id}`)).status).toBe(410)
  // `back` is a different account from the first owner's. Taking on the same address is enough to
  // find the archive.
  nameBy(back.id, EMAIL)
  const [archive] = await mine()
  // The bill of 22 December 2026 falls in the financial year that ends on 31 March 2027; the
  // expiry expected is seven years after that.
  expect(archive).toMatchObject({
    legalName,
    financialYears: ['2026-27'],
    expiresAt: '2034-03-31',
    request: null,
  })
  // Asked for twice in a row, and the list must still hold one archive with a single request.
  const ask = { targetBusinessId: next.id }
  await back.send(`POST /business-archive/${archive?.id}/restore-request`, ask)
  await back.send(`POST /business-archive/${archive?.id}/restore-request`, ask)
  const approve = (key: string) =>
    app.request(`/support/archives/${archive?.id}`, {
      method: 'POST',
      headers: { 'X-Support': key },
      body: '{"reason":null}',
    })
  // A wrong key is turned away, and the request is still there for the right key to answer.
  expect((await approve('guess')).status).toBe(403)
  expect((await approve(derivedToken('support', 'for tests'))).status).toBe(200)
  expect(await mine()).toMatchObject([
    { request: { status: 'DONE', imported: { parties: 1, items: 1, bills: 1 } } },
  ])
  // The bill keeps its old id in the new shop, but can no longer be edited.
  expect((await back.send(`GET /invoices/${bill.id}`)).data).toMatchObject({
    editLock: { editable: false },
  })
})
