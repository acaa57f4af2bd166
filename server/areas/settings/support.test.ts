/*
 * Follows questions to support, and feedback on the guide, from both ends: members use the routes
 * of their shop, while support uses pages opened by a token in the X-Support header. The first
 * test is one long conversation in which each step needs the one before, since the status depends
 * on who wrote last and whether they asked something.
 */
import { expect, test } from 'vitest'
import type { SupportTicket, TicketSummary } from '#/settings/account/help/client'
import { addMessage, waitingQuestions } from '../../core/support/tickets'
import { testShop } from '../../demo/testShop'
import { derivedToken } from '../../frame/tokens'

test('a question waits, is answered, goes on and ends, within its shop', async () => {
  const { shop, send, app, join } = testShop('kirana')
  const question = { topic: 'printing', subject: 'No slip', message: 'Nothing comes out of it.' }
  const { data: asked } = await send<SupportTicket>('POST /support/tickets', question)
  expect(asked).toMatchObject({ reference: 'Q0001', status: 'OPEN' })
  // Matching an array also compares its length, so exactly one question is waiting.
  expect(waitingQuestions(shop.db)).toMatchObject([{ id: asked.id, businessId: shop.id }])
  expect((await app.request('/support/questions')).status).toBe(403)

  // Written through the core function rather than a request. The answer turns the question to
  // RESOLVED, and a colleague who did not ask it sees it in the list too.
  addMessage(shop, asked.id, 'SUPPORT', 'Switch it on.')
  const staff = join(shop, 'staff').send
  const { data: list } = await staff<{ data: TicketSummary[] }>('GET /support/tickets')
  expect(list.data).toMatchObject([{ id: asked.id, status: 'RESOLVED' }])
  const more = await app.request(`/support/questions/${asked.id}`, {
    method: 'POST',
    headers: { 'X-Support': derivedToken('support', 'for tests') },
    body: JSON.stringify({ businessId: shop.id, message: 'Which printer?', asks: true }),
  })
  // With asks set the page writes as SUPPORT_ASKS, which leaves the question waiting for the
  // customer; its author is still listed as SUPPORT below.
  expect(await more.json()).toMatchObject({ status: 'AWAITING_CUSTOMER' })
  const reply = { message: 'It is on.' }
  await send(`POST /support/tickets/${asked.id}/messages`, reply)
  const { data: closed } = await send<SupportTicket>(`POST /support/tickets/${asked.id}/close`, {})
  expect(closed.messages.map(({ authorKind }) => authorKind)).toEqual([
    'CUSTOMER',
    'SUPPORT',
    'SUPPORT',
    'CUSTOMER',
  ])
  // A closed question takes no further message.
  expect((await send(`POST /support/tickets/${asked.id}/messages`, reply)).status).toBe(409)
  // 'No' has two letters, and a subject needs four.
  expect((await send('POST /support/tickets', { ...question, subject: 'No' })).status).toBe(400)
})

test('what people tell the guide reaches whoever gives support, and nobody else', async () => {
  const { send, app } = testShop('kirana')
  const said = { helpful: false, kind: 'answer', via: 'ai', lang: 'gu', note: 'Wrong month' }
  await send('POST /agent/guide/feedback', { ...said, message: 'Sales of May?' })
  const read = (key: string) => app.request('/support/notes', { headers: { 'X-Support': key } })
  expect((await read('guess')).status).toBe(403)
  const notes = await read(derivedToken('support', 'for tests'))
  expect(await notes.json()).toMatchObject([{ message: 'Sales of May?', note: 'Wrong month' }])
})
