/*
 * Compares two judgements of the same right: maySend, which the desks use, and the server's own
 * answer. The requests are gathered by searching the desks' source text and keeping the server
 * routes it names. Each is then sent by a member of every access preset and by an admin, and any
 * disagreement is listed.
 */
import { globSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { maySend } from '#/desks/kit/maySend'
import { isAt } from '#/net/keep/paths'
import { onlyLooks, runsBusiness } from '#/settings/business/rules/roles'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import { testShop } from '../demo/testShop'
import { accessOf, chooseAccess } from '../frame/access'
import { routesOf } from '../frame/routes'
import { AREAS } from './table'

/** What the desks name in their code as sent, with "{id}" for whatever is filled in there. */
const NAMED = globSync('src/desks/**/*.{ts,tsx}')
  .filter((file) => !file.includes('.test.'))
  .flatMap((file) => [
    ...readFileSync(file, 'utf8').matchAll(/(["'`])(POST|PUT|PATCH|DELETE) (\/.*?\w.*?)\1/g),
  ])
  .filter(([text]) => !text.includes('${string}'))
  .map(([, , method, path = '']) => ({ method, path: path.replace(/\$?\{[^}]*\}/g, '{id}') }))

/**
 * A parameter becomes the word "none", so "/care/plans/{id}/bill" is sent as
 * "/care/plans/none/bill".
 */
const SENT = routesOf(AREAS).flatMap(({ method, path }) => {
  const plain = path.replace('/api/v1', '').replace(/\{\w+\}/g, 'none')
  const isNamed = NAMED.some((one) => one.method === method && isAt(one.path, plain))
  return isNamed ? [`${method} ${plain}`] : []
})

test('a form of a desk tells each member at its top what the server would answer at its end', async () => {
  const { shop, join } = testShop()
  const wrong: string[] = []
  for (const { id, role, boxes } of [
    ...ACCESS_PRESETS,
    { id: 'admin', role: 'admin', boxes: [] } as const,
  ]) {
    const member = join(shop, role, `job-${id}`)
    chooseAccess(shop, member.id, { preset: id, boxes })
    // The boxes are read back from the server, so both sides judge by what the member really
    // holds.
    const held = accessOf(shop, member.id, role).boxes
    const may = {
      can: (box: (typeof held)[number]) => held.includes(box),
      runsIt: runsBusiness({ role }),
      onlyLooks: onlyLooks({ role }),
    }
    for (const sends of SENT) {
      // The empty body and the id "none" may fail for other reasons, so just these two codes count
      // as a refusal of the right.
      const { details } = await member.send(sends, {})
      const isRefused = ['NOT_ALLOWED', 'LOOK_ONLY'].includes(String(details?.code))
      // Equal values mean disagreement: both true is a form offered but refused, both false a form
      // withheld that the server would have taken.
      if (isRefused === maySend(sends, may)) wrong.push(`${id}: ${sends}`)
    }
  }
  // Without this floor, a search that found nothing would pass with an empty list.
  expect(SENT.length).toBeGreaterThan(300)
  expect(wrong).toEqual([])
})
