/*
 * Sends requests through a server put together for the test and compares statuses, bodies and
 * headers with what app.ts promises. The small notes area stands in for a real one: it has reads,
 * a create that can refuse, and a delete for fewer roles. Several tests start from open, which
 * puts two shops on one database; the rest build areas of their own to reach pages, modules, costs
 * or the log. Within a test the order of requests matters, because later lists and counts include
 * what earlier requests stored.
 */
import { expect, test } from 'vitest'
import { z } from 'zod'
import { activityOf } from './activity'
import { type Answer, area } from './area'
import { text } from './input'
import { refuse } from './refusal'
import { may, only } from './rights'
import { Shop } from './shop'
import { testServer } from './testServer'

interface Note {
  words: string
}

/**
 * The pattern with {id} is listed before /notes/newest on purpose: both fit that path, and a
 * lookup of a note called "newest" would end in 404. Whoever reads /notes/newest thus also proves
 * that the fixed path wins over the pattern.
 */
const notes = area({
  answers: {
    'GET /notes': may('billing.read', ({ shop }) => shop.records<Note>('shelfLabel').list()),
    'GET /notes/{id}': may('billing.read', ({ shop, params }) =>
      shop.records<Note>('shelfLabel', 'Note').get(params.id),
    ),
    'GET /notes/newest': may(
      'billing.read',
      ({ shop }) => shop.records<Note>('shelfLabel').list({ newestFirst: true })[0],
    ),
    'POST /notes': may('billing.write', ({ shop, body }) => {
      const note = shop.records<Note>('shelfLabel').add(body(z.object({ words: text(20) })))
      // Refuses only after the note was added, so that the test can see the transaction take the
      // note back. Checked before the add, a missing rollback would go unnoticed.
      if (note.words === 'no') refuse(409, 'SAID_NO', 'No.')
      return note
    }),
    'DELETE /notes/{id}': only(['owner', 'admin'], ({ shop, params }) => {
      // The lookup comes first because it is what turns an unknown id into a 404, before anything
      // is removed.
      const { id } = shop.records('shelfLabel', 'Note').get(params.id)
      shop.records('shelfLabel').remove(id)
    }),
  },
})

function open() {
  const server = testServer([notes])
  // Each business record gets the id of its shop, since changedAt in app.ts looks for the record
  // whose id equals the business.
  const shops = ['one', 'two'].map((id) => {
    const shop = new Shop(server.database, id)
    shop.records('business').add({ countryCode: 'IN' }, id)
    return shop
  })
  // Joined without a role, a member may delete notes, which staff may not.
  return { ...server, one: server.join(shops[0]!), two: server.join(shops[1]!) }
}

test('a success is replayed under its key; a refusal leaves nothing behind and can be tried again', async () => {
  const { one, two } = open()
  const key = { 'Idempotency-Key': 'k1' }
  // The answer is kept under business, user, route and key together with the contents sent, so the
  // repeat gets the stored body and the handler does not run again.
  const first = await one.send<{ id: string }>('POST /notes', { words: 'hello' }, key)
  const again = await one.send('POST /notes', { words: 'hello' }, key)
  expect(again.data).toEqual(first.data)
  expect(first.data).toMatchObject({ words: 'hello' })

  // The answer was lost and the form was changed: it hears what was booked, and nothing moves.
  expect(await one.send('POST /notes', { words: 'hallo' }, key)).toMatchObject({
    status: 409,
    details: { code: 'ALREADY_BOOKED', booked: first.data },
  })

  // The refusal throws inside the transaction, so neither the note nor an answer is kept under k2.
  // The same key is therefore free for "yes", and the list holds two notes, without "no".
  const refused = { 'Idempotency-Key': 'k2' }
  expect(await one.send('POST /notes', { words: 'no' }, refused)).toMatchObject({
    status: 409,
    error: 'No.',
    details: { code: 'SAID_NO' },
  })
  expect((await one.send('POST /notes', { words: 'yes' }, refused)).status).toBe(200)
  expect((await one.send('GET /notes')).data).toMatchObject([{ words: 'hello' }, { words: 'yes' }])

  // What is gone answers whoever asks again what became of the press, and nobody else.
  const gone = `DELETE /notes/${first.data.id}`
  const removed = await one.send(gone, undefined, { 'Idempotency-Key': 'k3' })
  expect(removed.status).toBe(200)
  // The handler returns nothing, which written stores as data null, so even a delete has an answer
  // to replay. Under k4 there is none, the handler runs, and the note is no longer found.
  expect((await one.send(gone, undefined, { 'Idempotency-Key': 'k3' })).data).toEqual(removed.data)
  expect((await one.send(gone, undefined, { 'Idempotency-Key': 'k4' })).status).toBe(404)

  // Key k1 again on the same path, but in another business: it must store "mine" and not replay
  // "hello" from the first shop.
  await two.send('POST /notes', { words: 'mine' }, key)
  expect((await two.send('GET /notes')).data).toMatchObject([{ words: 'mine' }])

  // The form's own key counts before the one that the phone draws for each request.
  const form = { words: 'form', idempotencyKey: 'f1' }
  const pressed = await two.send('POST /notes', form, { 'Idempotency-Key': 'a' })
  const pressedAgain = await two.send('POST /notes', form, { 'Idempotency-Key': 'b' })
  // The headers "a" and "b" differ, yet f1 in the body decides, so the second press adds nothing:
  // "mine" and one "form" make two.
  expect(pressedAgain.data).toEqual(pressed.data)
  expect((await two.send('GET /notes')).data).toHaveLength(2)
})

test('the same key while the first request is still arriving is told to wait', async () => {
  const { app, one } = open()
  // A body that stays open until the test writes to it holds the first request in the middle of
  // its reading.
  const arriving = new TransformStream<Uint8Array, Uint8Array>()
  const writer = arriving.writable.getWriter()
  const request = {
    method: 'POST',
    headers: {
      Authorization: `Bearer ${one.token}`,
      'Idempotency-Key': 'k',
      'Content-Length': '16',
    },
    body: arriving.readable,
    duplex: 'half',
  }
  // Not awaited: it cannot finish before the body below is written, and waiting here would hang
  // the test. It already holds its key by then, because kept.alone is entered before the body is
  // read.
  const first = app.request('/api/v1/notes', request)
  const second = await one.send('POST /notes', { words: 'slow' }, { 'Idempotency-Key': 'k' })
  expect([second.status, second.headers.get('Retry-After')]).toEqual([409, '1'])
  // These are the 16 bytes that Content-Length announced.
  void writer.write(new TextEncoder().encode('{"words":"slow"}'))
  void writer.close()
  expect((await first).status).toBe(200)
  expect((await one.send('GET /notes')).data).toHaveLength(1)
})

test('nobody reaches another business, does what the role forbids, or comes in with a changed token', async () => {
  const { one, two, join, send } = open()
  const { data } = await one.send<{ id: string }>('POST /notes', { words: 'private' })
  const staff = join(one.shop, 'staff')
  const viewer = join(one.shop, 'viewer')
  // Puts other claims in front of the middle part of the token and leaves the first part and the
  // signature as they were, so the signature no longer fits.
  const forged = one.token.replace(/\.[^.]+\./, (part) =>
    part.replace('.', `.${Buffer.from('{"sub":"x"}').toString('base64url')}`),
  )
  const bearer = { Authorization: `Bearer ${forged}` }
  // Another shop's note answers 404 and not 403, so the answer does not tell that it exists. The
  // viewer is stopped by the role before any box is looked at, but may still read.
  expect({
    otherShop: (await two.send(`GET /notes/${data.id}`)).status,
    staffDeletes: (await staff.send(`DELETE /notes/${data.id}`)).error,
    viewerWrites: (await viewer.send('POST /notes', { words: 'x' })).status,
    viewerReads: (await viewer.send('GET /notes/newest')).status,
    nobody: (await send('GET /notes')).status,
    forged: (await send('GET /notes', undefined, bearer)).status,
    badInput: (await one.send('POST /notes', { words: 5 })).details,
    unanswered: (await one.send('GET /nothing')).details,
  }).toEqual({
    otherShop: 404,
    staffDeletes: 'Only the owner or an admin can do this.',
    viewerWrites: 403,
    viewerReads: 200,
    nobody: 401,
    forged: 401,
    badInput: { code: 'BAD_INPUT', field: 'words', problem: expect.stringContaining('string') },
    unanswered: { code: 'NO_ANSWER' },
  })
})

test('an answer that does not say who gets it keeps the server from starting', () => {
  // It can begin but carries no right; the cast gets it past the type check, so that the check at
  // start has to find it.
  const forgotten = { begin: () => () => null } as unknown as Answer
  expect(() => testServer([{ ...notes, answers: { 'GET /secrets': forgotten } }])).toThrow(
    'GET /secrets does not say who may ask it',
  )
})

// The async function runs in begin, outside the transaction, and its result reaches the second
// function as read. That one has to answer at once, since written throws on a promise. Pages are
// reached without /api/v1, and their Response goes out unwrapped.
test('slow work comes before the transaction, and pages and modules stand where they belong', async () => {
  const extras = area({
    module: 'loyalty',
    answers: {
      'POST /pictures': may(
        'billing.write',
        async ({ body }) => `read ${body(z.object({ name: text() })).name}`,
        ({ shop }, read) => shop.records<Note>('shelfLabel').add({ words: read }),
      ),
    },
    pages: { 'GET /shops/{name}': ({ params }) => new Response(`Welcome to ${params.name}`) },
  })
  const { app, database, join } = testServer([extras])
  const shop = new Shop(database, 'one')
  const business = { countryCode: 'IN', industryType: 'kirana', tradeSections: [] }
  shop.records('business').add(business, 'one')
  const owner = join(shop)
  const send = () => owner.send('POST /pictures', { name: 'bill.jpg' })
  expect((await send()).data).toMatchObject({ words: 'read bill.jpg' })
  expect(await (await app.request('/shops/asha')).text()).toBe('Welcome to asha')
  shop
    .records<{ hiddenModules: string[] }>('business')
    .change('one', { hiddenModules: ['loyalty'] })
  expect(await send()).toMatchObject({ status: 403, error: 'Module is disabled' })
})

test('a broken request is refused as one, and no cache keeps an answer', async () => {
  const { app, one } = open()
  const post = (type: string, body: string) =>
    app.request('/api/v1/notes', {
      method: 'POST',
      headers: { Authorization: `Bearer ${one.token}`, 'Content-Type': type },
      body,
    })
  // 400,000 characters, far below the 20 MB limit, so it is the nesting and not the size that has
  // to be refused.
  const deep = '['.repeat(200_000) + ']'.repeat(200_000)
  const answers = await Promise.all([
    post('multipart/form-data; boundary=x', '--x\r\nnothing'),
    post('multipart/form-data', 'no boundary'),
    post('application/json', deep),
    post('application/json', `{"words":"hello","more":${deep}}`),
    post('application/json', '{"words"'),
  ])
  expect(answers.map(({ status }) => status)).toEqual([400, 400, 400, 400, 400])
  const ok = await one.send('GET /notes')
  // The header is set after the rest has run, so the five refusals carry it as well as the one
  // success.
  expect([...answers, ok].map(({ headers }) => headers.get('Cache-Control'))).toEqual(
    Array.from({ length: 6 }, () => 'no-store'),
  )
})

test('a stranger sends 100 KB at most, and every refusal is marked as the server’s own', async () => {
  const said = area({
    openAnswers: { 'POST /said': ({ body }) => body(z.object({ words: text(20) })) },
    pages: { 'POST /page': () => new Response('Thank you') },
  })
  const { app, database, join, clock } = testServer([notes, said])
  const shop = new Shop(database, 'one')
  shop.records('business').add({ countryCode: 'IN' }, 'one')
  const { token } = join(shop)
  const post = async (path: string, bytes: number, bearer = '', told = true) => {
    const body = `{"words":"hello","more":"${'x'.repeat(bytes)}"}`
    const headers = {
      ...(bearer && { Authorization: `Bearer ${bearer}` }),
      // Without it, as when it is sent in pieces, it is counted on its way in.
      ...(told && { 'Content-Length': `${body.length}` }),
    }
    const answer = await app.request(path, { method: 'POST', headers, body })
    // A refusal counts only if its JSON says success false; one in another shape shows up as "not
    // marked" in place of its status.
    const isOwn = answer.ok || (await answer.json()).success === false
    return isOwn ? answer.status : 'not marked'
  }
  const [open, page, members] = ['/api/v1/said', '/page', '/api/v1/notes']
  // The wrapping adds 27 bytes: 90,027 is under the stranger's 102,400 and 110,027 over it, while
  // 21,000,027 is over the 20,971,520 of somebody signed in.
  const [small, large, larger] = [90_000, 110_000, 21_000_000]
  expect([
    await post(open, small),
    await post(open, large),
    await post(open, large, '', false),
    await post(page, large),
    await post(open, large, token),
    await post(members, large, token),
    await post(members, larger, token),
    await post('/api/v1/nothing', large),
    await post('/nothing', small),
  ]).toEqual([200, 413, 413, 413, 200, 200, 413, 404, 404])
  // The phone renews its session and sends its photo again; it would give up on one that is too large.
  clock.now += 86_400_000
  // The session is checked before the body is read, so even the larger one gets 401 here and not
  // 413.
  expect([await post(members, large, token), await post(members, larger, token)]).toEqual([
    401, 401,
  ])
})

test('millions of small values are refused like a file that is too large, before they are unpacked', async () => {
  const { one } = open()
  // 501,000 zeros with their commas are only about 1 MB, so the refusal comes from the number of
  // values, not from the bytes.
  const list = (most: number) => ({ words: 'hello', more: Array.from({ length: most }, () => 0) })
  expect([
    (await one.send('POST /notes', list(499_000))).status,
    (await one.send('POST /notes', list(501_000))).status,
  ]).toEqual([200, 413])
})

test('a long answer travels compressed to whoever can read it, and a short one as it is', async () => {
  const { app, one } = open()
  const read = async (accepts: string) => {
    const headers = { Authorization: `Bearer ${one.token}`, 'Accept-Encoding': accepts }
    const answer = await app.request('/api/v1/notes', { headers })
    const encoding = answer.headers.get('Content-Encoding')
    // Nothing unpacks the answer on the way, as a browser would, so the test does it before
    // counting the notes.
    const body = encoding ? answer.body?.pipeThrough(new DecompressionStream('gzip')) : answer.body
    return [encoding, (await new Response(body).json()).data.length]
  }
  await one.send('POST /notes', { words: 'hello' })
  expect(await read('gzip')).toEqual([null, 1])
  for (let n = 0; n < 20; n++) await one.send('POST /notes', { words: 'hello' })
  expect([await read('gzip'), await read('identity')]).toEqual([
    ['gzip', 21],
    [null, 21],
  ])
})

test('an area brings its own costs, words of the log, and records that people name', async () => {
  const rooms = area({
    answers: {
      'POST /rooms': may('billing.write', ({ body }) => {
        const sent = body(z.object({ name: text(20), ratePaise: z.int().nullish() }))
        // Tells a rate that was left out from one sent as null, which the returned rate alone
        // would not show.
        return { ...sent, hasRate: 'ratePaise' in sent }
      }),
      'GET /rooms/asked': may('billing.read', ({ nameable }) => nameable('room_checkin')),
    },
    deeds: { 'furnished a room': ['POST /rooms'] },
    costs: ['ratePaise'],
    nameables: { room_checkin: () => [{ id: 'r1', label: '101', words: ['corner room'] }] },
  })
  const { database, join } = testServer([notes, rooms])
  const shop = new Shop(database, 'one')
  shop.records('business').add({ countryCode: 'IN' }, 'one')
  const owner = join(shop)
  const salesman = join(shop, 'sales')
  const room = { name: '101', ratePaise: 900_00 }
  expect((await owner.send('POST /rooms', room)).data).toMatchObject({ ratePaise: 900_00 })
  // The salesman sent the rate himself, and it is still blanked in the answer, because costs are
  // hidden as the JSON is written.
  expect((await salesman.send('POST /rooms', room)).data).toMatchObject({ ratePaise: null })
  // A form that was not shown it sends it back empty.
  const unseen = await salesman.send('POST /rooms', { ...room, ratePaise: null })
  expect(unseen.data).toMatchObject({ hasRate: false })
  // Without the area's own words, deedOf would have made "created a room" of POST and the path.
  // The subject comes from the name in the answer.
  expect(activityOf(shop)[0]?.deed).toMatchObject({ summary: 'furnished a room', subject: '101' })
  expect((await owner.send('GET /rooms/asked')).data).toMatchObject([{ id: 'r1' }])
})

test('a refusal that a shop in Gujarat would read in English fails the test that meets it', async () => {
  const answers = (sentence: string) =>
    area({ openAnswers: { 'GET /odd': () => refuse(409, 'ODD', sentence) } })
  const ask = (sentence: string) => testServer([answers(sentence)]).send('GET /odd')
  expect((await ask('Only ₹7.00 is owed on this bill.')).status).toBe(409)
  // Here the request itself fails instead of answering 409, which is why the promise is checked
  // and not a status.
  await expect(ask('Only ₹7.00 is blue on this moon.')).rejects.toThrow('Read in English')
})
