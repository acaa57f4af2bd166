import { screen } from '@testing-library/react'
import { expect, it } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import { syncNow } from '#/store/sync/syncNow'
import { KarigarPanel } from './KarigarPanel'

it('pays no GST on the labour of a karigar without a GSTIN', async () => {
  const { make } = await openShop('jewellery')
  await make('/contacts', { type: 'VENDOR', displayName: 'Bhola' })
  await make('/contacts', { type: 'VENDOR', displayName: 'Sona Works', gstin: '24AAACC1206D1ZM' })
  await syncNow()
  const user = showScreen(<KarigarPanel />)
  await user.click(await screen.findByRole('button', { name: 'New karigar job' }))
  const isOn = (name: string) => screen.getByRole('radio', { name }).getAttribute('aria-checked')
  const choose = async (shown: string, name: string) => {
    await user.click(screen.getByText(shown))
    await user.click(await screen.findByRole('button', { name: new RegExp(name) }))
    await screen.findByText(name)
  }
  await choose('Choose supplier', 'Bhola')
  expect(isOn('Karigar not registered: no GST')).toBe('true')
  await choose('Bhola', 'Sona Works')
  expect(isOn('Gold, silver, platinum: 5 %')).toBe('true')
})
