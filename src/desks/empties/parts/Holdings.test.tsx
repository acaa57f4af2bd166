import { screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { EmptiesHolding } from '../rules/move'
import { Holdings } from './Holdings'

it('gives back what is left of a deposit after the last container came home', async () => {
  const { make, send } = await openShop('retail', new Date().toISOString())
  const { id: contactId } = await make('/contacts', { displayName: 'Kavita' })
  const can = { contactId, containerName: 'Water can', onDate: '2026-12-22', qty: 1 }
  await make('/empties/moves', { ...can, kind: 'GIVE', depositPaise: 500_00 })
  await make('/empties/moves', { ...can, kind: 'RETURN', depositPaise: 300_00 })
  const user = showScreen(<Holdings />)
  await user.click(await screen.findByRole('button', { name: 'Give the deposit back' }))
  await user.click(await screen.findByRole('button', { name: 'Save the entry' }))
  const held = async () =>
    (await send<{ items: EmptiesHolding[] }>('GET /empties/holdings')).data.items
  await vi.waitFor(async () => expect(await held()).toEqual([]))
})
