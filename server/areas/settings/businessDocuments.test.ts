/*
 * Takes licences through their life: adding, expiring, renewing, scanning and being read from a
 * file. The tests share one opening that fixes the clock and adds two helpers, one for a licence
 * and one for its file. Files go through the app directly, as form data with the owner's token,
 * and not through the usual send.
 */
import { expect, test } from 'vitest'
import type { BusinessDocument, RenewalAlert } from '#/settings/business/documents/client'
import { testShop } from '../../demo/testShop'

/**
 * The vehicle number is written untidily on purpose: it has to come back as GJ01AB1234, or a
 * renewal written in another way would not be matched.
 */
const LORRY = {
  category: 'VEHICLE_INSURANCE',
  name: 'Vehicle insurance - GJ01AB1234',
  vehicleNo: 'gj 01-ab 1234',
  remindDaysBefore: 30,
}
const on = (day: string) => `${day}T00:00:00.000Z`

async function open() {
  // A quarter to one at night in India is the day before by the clock of the world.
  const server = testShop('kirana', '2026-12-22T19:15:00Z')
  const add = async (body: object) =>
    (await server.send<BusinessDocument>('POST /documents', { ...LORRY, ...body })).data
  const attach = async (id: string, bytes: Uint8Array<ArrayBuffer>, name: string) => {
    const body = new FormData()
    body.append('file', new File([bytes], name))
    const answer = await server.app.request(`/api/v1/documents/${id}/file`, {
      method: 'PUT',
      headers: { Authorization: `Bearer ${server.owner.token}` },
      body,
    })
    return { status: answer.status, data: (await answer.json()) as { data: BusinessDocument } }
  }
  return { ...server, add, attach }
}

test('a licence says how long it holds, by the days of India, and names the one it renews', async () => {
  const { add, send } = await open()
  // The 22nd is yesterday in India, hence EXPIRED and -1. The licence of the 23rd still holds on
  // its last day, with 0 days left.
  const old = await add({ expiresOn: on('2026-12-22') })
  expect(old).toMatchObject({ status: 'EXPIRED', daysUntilExpiry: -1, vehicleNo: 'GJ01AB1234' })
  expect(old.duplicateOf).toBeNull()
  expect(await add({ expiresOn: on('2026-12-23'), vehicleNo: 'GJ02' })).toMatchObject({
    status: 'EXPIRING_SOON',
    daysUntilExpiry: 0,
    duplicateOf: null,
  })
  // Same category and same vehicle as the first one, so it names that one as what it renews. The
  // licence for GJ02 above names none.
  expect(await add({ expiresOn: on('2027-12-22') })).toMatchObject({
    status: 'VALID',
    duplicateOf: { name: LORRY.name, expiresOn: on('2026-12-22') },
  })

  const alerts = async () => (await send<RenewalAlert[]>('GET /documents/alerts')).data
  const [first] = await alerts()
  // An acknowledged alert leaves the list, and the other one stays.
  await send(`POST /documents/alerts/${first?.id}/acknowledge`, {})
  expect((await alerts()).map(({ stage }) => stage)).toEqual(['EXPIRING_SOON'])
  // Null takes the expiry date away. The licence is then deleted, and changing it afterwards gives
  // 404.
  await send(`PATCH /documents/${old.id}`, { expiresOn: null })
  await send(`DELETE /documents/${old.id}`)
  expect((await send('GET /documents/expiring')).data).toHaveLength(1)
  expect((await send(`PATCH /documents/${old.id}`, { name: 'x' })).status).toBe(404)
})

test('a scan opens for a short while, and only a real one is taken', async () => {
  const { add, attach, app, clock, send, join, shop } = await open()
  const { id } = await add({})
  const pdf = new TextEncoder().encode('%PDF-1.4 insurance')
  // The content decides, not the name: plain text called letter.pdf is refused, while a PDF called
  // scan.txt is taken and kept as application/pdf.
  expect((await attach(id, new TextEncoder().encode('Dear sir'), 'letter.pdf')).status).toBe(422)
  expect((await attach(id, pdf, 'scan.txt')).data.data.file).toMatchObject({
    mime: 'application/pdf',
    bytes: pdf.length,
  })
  const { url } = (await send<{ url: string }>(`GET /documents/${id}/file`)).data
  const look = async () => (await app.request(url)).status
  // The link is opened without a token, as a browser would open it.
  expect(await (await app.request(url)).text()).toContain('insurance')
  // Six minutes later the same link gives 404, so it has to run out sooner than that.
  clock.now += 6 * 60_000
  expect(await look()).toBe(404)
  expect((await join(shop, 'sales').send(`DELETE /documents/${id}`)).status).toBe(403)
})

/** A page with one line of text, set in pieces as a PDF sets it. */
function pdfWith(...pieces: string[]): Uint8Array<ArrayBuffer> {
  // Each piece gets its own Tj, so one word can be spread over several drawing steps. No pieces at
  // all make a valid page without text.
  const text = `BT /F 12 Tf 72 700 Td ${pieces.map((piece) => `(${piece}) Tj`).join(' ')} ET`
  const parts = [
    '%PDF-1.4',
    '1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj',
    '2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj',
    '3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 612 792]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj',
    `4 0 obj<</Length ${text.length}>>stream\n${text}\nendstream endobj`,
    '5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj',
    'trailer<</Root 1 0 R>>',
  ]
  return new TextEncoder().encode(parts.join('\n'))
}

test('a licence is read from its file, once the member has agreed to that', async () => {
  const { app, owner, send } = await open()
  const read = async (bytes: Uint8Array<ArrayBuffer>) => {
    const body = new FormData()
    body.append('file', new File([bytes], 'licence.pdf'))
    const headers = { Authorization: `Bearer ${owner.token}` }
    const answer = await app.request('/api/v1/documents/extract', { method: 'POST', headers, body })
    return answer.json()
  }
  // The word certificate comes in three pieces, which the reader has to join before it can find
  // the number behind it.
  const scan = pdfWith('Fire safety: certi', 'fi', 'cate No. GFS/0412')
  expect(await read(scan)).toMatchObject({ details: { code: 'AI_CONSENT' } })
  await send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  expect(await read(scan)).toMatchObject({
    data: { draft: { category: 'FIRE_NOC', documentNumber: 'GFS/0412' } },
  })
  // The consent is given by now, so this refusal is about the empty page alone.
  expect(await read(pdfWith())).toMatchObject({ details: { code: 'NO_TEXT' } })
})
