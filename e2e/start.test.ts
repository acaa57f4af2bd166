import { expect } from 'vitest'
import { test } from './test'

test.for(['counter', 'full'] as const)(
  'the %s application shows its first screen',
  async (app, { open }) => {
    const device = await open(app)
    await device.page.locator('#root').getByText(/\p{L}/u).first().waitFor()
    expect(device.faults).toEqual([])
  },
)
