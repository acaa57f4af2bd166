/*
 * Seeds a data folder with two demo shops and an open invitation, then has the pharmacy's owner
 * accept it and join the kirana as staff. The `data` fixture writes the shop file, leaves the
 * invitation's token in the module variable `token`, and closes the database again. The test puts
 * that token into the link it types, so the fixture has to run before the test body does.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect } from 'vitest'
import { AREAS } from '../server/areas/table'
import { invite } from '../server/core/team/invitations'
import { seedShop } from '../server/demo/seedShop'
import { ownerOf, PASSWORD } from '../server/demo/signIn'
import type { Trade } from '../server/demo/trades'
import { createApp } from '../server/frame/app'
import { Database } from '../server/frame/database'
import { test } from './test'

const { email } = ownerOf('pharmacy')
let token = ''

const invited = test
  .extend('trade', 'kirana,pharmacy' as Trade)
  .extend('data', async ({}, { onCleanup }) => {
    const data = await mkdtemp(join(tmpdir(), 'till-'))
    onCleanup(() => rm(data, { recursive: true, force: true }))
    // Before the server has the file to itself.
    const database = new Database(join(data, 'shop.db'))
    // What it returns is not kept: the call is here for what it does with `database`, and it comes
    // before the seeding.
    createApp({ areas: AREAS, secret: '', database, origins: [] })
    // Only the kirana's record is needed, for its id. The pharmacy is seeded so that its owner has
    // an account to sign in with.
    const [kirana] = [seedShop(database, 'kirana'), seedShop(database, 'pharmacy')]
    token = invite(database, { business_id: kirana.id, email, role: 'staff' })
    database.close()
    return data
  })

invited(
  'who was invited signs in, finds the invitation waiting, and joins though an answer was lost',
  async ({ open }) => {
    const phone = await open('full')
    await phone.press('Open your invitation')
    await phone.type('Invitation link', `https://shop.example/join?token=${token}`)
    await phone.press('Open invitation')
    await phone.press('Sign in to accept')
    await phone.press('OK')
    await phone.type('Email or mobile number', email)
    await phone.type('Password', PASSWORD)
    await phone.press('Sign In')
    await phone.press('Open invitation')
    const accepting = '**/api/v1/auth/team-invitations/accept'
    // `route.fetch()` lets the request reach the server, and `route.abort()` then withholds the
    // reply. The server has acted, but the phone sees a failure.
    await phone.page.route(accepting, async (route) => {
      await route.fetch()
      await route.abort()
    })
    await phone.press('Join Mehta Kirana Store')
    await phone.sees('Could not join')
    await phone.page.unroute(accepting)
    await phone.press('OK')
    const shops = phone.page.waitForResponse('**/businesses/me')
    await phone.press('Join Mehta Kirana Store')
    // His own pharmacy and the kirana make two. A second try that failed, or joined him twice,
    // would give another number.
    expect((await (await shops).json()).data).toHaveLength(2)
    await phone.seesNo('Join a team')
  },
)
