/*
 * Checks that recovery codes which arrive after the connection is lost stay readable until the
 * person confirms having saved them.
 */
import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { SecurityScreen } from './SecurityScreen'

it('keeps new recovery codes on the screen when the line drops', async () => {
  const { app, goOffline } = await openShop()
  const answer = (data: object) => new Response(JSON.stringify({ success: true, data }))
  // Answers the two-step calls itself and passes the rest to the test app. The bare path gives the
  // status; a path that goes on after two-step/ gives new codes.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const { pathname } = new URL(url)
    if (pathname.endsWith('/auth/two-step')) return answer({ enabled: true, recoveryCodesLeft: 1 })
    if (pathname.includes('/auth/two-step/')) return answer({ recoveryCodes: ['abcd-1234'] })
    return app.request(pathname, init)
  })
  const person = showScreen(<SecurityScreen onBack={() => {}} onOpen={() => {}} />)
  await person.click(await screen.findByText('New recovery codes'))
  await person.type(screen.getByLabelText('Code from the app, or a recovery code'), '123456')
  await goOffline()
  await person.click(screen.getByText('Make new codes'))
  expect(await screen.findByText('abcd-1234')).toBeTruthy()
  await person.click(screen.getByText('I have saved them'))
  expect(screen.queryByText('abcd-1234')).toBeNull()
})
