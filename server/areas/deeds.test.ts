/*
 * Checks what the team's activity log says and what it leaves out. The first test walks the whole
 * route table without sending a request, works out the words for each change and looks them up in
 * the Hindi and Gujarati dictionaries. The second sends real requests as a viewer and then reads
 * the log as the owner.
 */
import { expect, test } from 'vitest'
import { loadDictionary } from '#/i18n/dictionary'
import { activityPhrase } from '#/settings/team/rules/activityWords'
import { testShop } from '../demo/testShop'
import { deedOf } from '../frame/activity'
import { CHANGES_NOTHING } from '../frame/app'
import { routesOf } from '../frame/routes'
import { AREAS } from './table'

/** These say in their answer what was done, in words of their own. */
const TOLD_THERE = [
  'POST /backup-schedule/device-saved',
  'PATCH /compliance-centre/requests/{id}',
  'POST /businesses/team-activity/exports',
  'PUT /businesses/team-members/{id}/record-scope',
  'PUT /businesses/team-members/{id}/can-delete-business',
  'POST /businesses/team-members/{id}/deactivate',
]

test('the log tells every change in the language of whoever reads it', async () => {
  const languages = await Promise.all([loadDictionary('hi'), loadDictionary('gu')])
  const untold = routesOf(AREAS).flatMap((route) => {
    // Routes open to anyone, reads, and changes that every member may make need no words here.
    if (route.open || route.method === 'GET' || route.answer.right.to === 'everyMember') return []
    const path = route.path.replace('/api/v1', '')
    const at = `${route.method} ${path}`
    if (CHANGES_NOTHING.test(path) || TOLD_THERE.includes(at)) return []
    const { type, detail, summary } = deedOf(route.method, path, {}, route.deed)
    // The summary of the deed stands in where no phrase exists for its type, and then it is the
    // summary that both dictionaries must hold.
    const words = activityPhrase(type, detail) ?? summary
    return languages.every((texts) => texts.has(words)) ? [] : `${at}: ${words}`
  })
  expect(untold).toEqual([])
})

test('whoever only looks may ask the assistant, which stands in no log', async () => {
  const { shop, send, join } = testShop()
  const viewer = join(shop, 'viewer')
  const access = {
    preset: 'custom',
    role: 'viewer',
    boxes: ['billing.read', 'payments.read', 'ai.read'],
  }
  await send(`PUT /businesses/team-members/${viewer.id}/access`, access)
  // The viewer consents for himself before he asks the assistant.
  await viewer.send('PUT /consent', { purposeCode: 'AI_PROCESSING', granted: true })
  const { status } = await viewer.send('POST /agent/guide/ask', {
    message: 'How many bills did we make today?',
    lang: 'en',
    can: [],
  })
  expect(status).toBe(200)
  expect((await viewer.send('POST /notifications/read-all', {})).status).toBe(200)
  const { data: log } = await send<{ type: string }[]>('GET /businesses/team-activity')
  // The newest entry comes first: both logins came before the change of access. The viewer's
  // consent, question and reading of notifications left no entry.
  expect(log.map(({ type }) => type)).toEqual(['MEMBER_ACCESS_CHANGED', 'LOGIN', 'LOGIN'])
})
