/*
 * Makes requests that write many rows fail at their first write, then at their second, and so on
 * until one gets through. STEPS prepares the shop and names the request; the test copies all
 * tables, swaps database.run for one that throws at a chosen call, and compares the tables after
 * each failure.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { businessOf } from '#server/core/business/business'
import { setOutbox } from '#server/core/alerts/outbox'
import { testShop } from '#server/demo/testShop'
import type { Database } from '#server/frame/database'
import { hashPassword } from '#server/frame/hashes'

type Server = ReturnType<typeof testShop>

const PASSWORD = 'right one'

/** Every row of every table. */
const allOf = (database: Database) =>
  database
    .rows<{ name: string }>("SELECT name FROM sqlite_schema WHERE type = 'table' ORDER BY name")
    .map(({ name }) => [name, database.rows(`SELECT * FROM ${name}`)])

/**
 * The outbox is replaced before the code is asked for, so the message is caught as it is sent. A
 * text without six digits in a row leaves the code empty.
 */
async function codeFor({ send }: Server, scope: string): Promise<string> {
  let code = ''
  setOutbox((_, text) => {
    code = /\d{6}/.exec(text)?.[0] ?? ''
  })
  await send('POST /auth/erasure/code', { scope })
  return code
}

/**
 * Stops short of the commit: the file is uploaded and its suggested mapping accepted, so that
 * committing is left to the caller.
 */
async function fileWith({ app, owner, send }: Server, text: string): Promise<string> {
  const form = new FormData()
  form.append('entity', 'products')
  form.append('file', new Blob([text]), 'list.csv')
  const answer = await app.request('/api/v1/data/imports', {
    method: 'POST',
    body: form,
    headers: { Authorization: `Bearer ${owner.token}` },
  })
  const { id } = (await answer.json()).data
  const { data } = await send<{ suggestedMapping: object }>(`GET /data/imports/${id}/preview`)
  await send(`PUT /data/imports/${id}/mapping`, { mapping: data.suggestedMapping })
  return `/data/imports/${id}`
}

const LIST = 'Name,HSN,Price,GST,Stock\nKettle,8516,900,18,7\nGhee,0405,600,5,3\n'

/** Each gets everything ready, and gives the request that then does it. */
const STEPS = {
  'an import': async (server) => [`POST ${await fileWith(server, LIST)}/commit`, {}],
  'the undoing of an import': async (server) => {
    const file = await fileWith(server, LIST)
    await server.send(`POST ${file}/commit`, {})
    return [`POST ${file}/undo`, {}]
  },
  'a restore': async ({ send, make }) => {
    const parties = [
      await make('/contacts', { displayName: 'Ravi' }),
      await make('/contacts', { displayName: 'Meena' }),
    ]
    const { id } = await make('/backups', {})
    // Both contacts are in the backup and gone from the shop, which gives the restore something to
    // write.
    for (const party of parties) await send(`DELETE /contacts/${party.id}`)
    const { data } = await send(`POST /backups/${id}/restore/preview`, {})
    return [`POST /backups/${id}/restore`, { ...data, plan: undefined, password: PASSWORD }]
  },
  'the deletion of an account': async (server) => {
    // A shop's only owner is refused, so a second one has to join first.
    server.join(server.shop, 'owner', 'second')
    return ['DELETE /auth/users/me', { code: await codeFor(server, 'account') }]
  },
  'the deletion of a business': async (server) => [
    `DELETE /auth/businesses/${server.shop.id}/data`,
    { code: await codeFor(server, 'business'), confirmName: businessOf(server.shop).legalName },
  ],
} satisfies Record<string, (server: Server) => Promise<[string, object]>>

afterEach(() => vi.restoreAllMocks())

test.for(Object.entries(STEPS))(
  '%s that breaks off at any point has changed nothing, and is done when asked again',
  async ([, prepare]) => {
    const server = testShop()
    const { database, owner, send, make } = server
    // The deletions mail a code to this address, and the restore asks for this password.
    database.run('UPDATE users SET email = :email, password = :hash WHERE id = :id', {
      id: owner.id,
      email: 'owner@example.in',
      hash: hashPassword(PASSWORD),
    })
    await make('/contacts', { displayName: 'Asha' })
    const [route, body] = await prepare(server)
    // Copied after the preparation, so that a difference can come only from the request under
    // test.
    const before = allOf(database)
    vi.spyOn(console, 'error').mockImplementation(() => {})
    // Bound before the spy goes in; taken later, it would be the spy calling itself.
    const run = database.run.bind(database)
    let writes = 0
    let breaksAt = 1
    vi.spyOn(database, 'run').mockImplementation((...statement) => {
      // Throws before the statement runs. With breaksAt at 3, two writes go through and the third
      // fails, and the tables must show neither of the two.
      if (++writes === breaksAt) throw new Error('the disk is full')
      return run(...statement)
    })
    let answer = await send(route, body)
    while (answer.status === 500) {
      expect(allOf(database)).toEqual(before)
      // Each attempt counts its own writes from zero, while breaksAt moves one further.
      writes = 0
      breaksAt++
      answer = await send(route, body)
    }
    expect(answer.status).toBe(200)
    // It starts at 1 and grows with each failure, so 5 means four attempts broke off. Without
    // this, a request that never met the fault would pass.
    expect(breaksAt).toBeGreaterThan(4)
    expect(allOf(database)).not.toEqual(before)
  },
)
