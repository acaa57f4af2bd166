import { test } from './test'

test.for([
  ['counter', false],
  ['counter', true],
  ['full', false],
  ['full', true],
] as const)(
  '%s application, signed in: %s, shows its first screen',
  async ([app, signedIn], { open }) => {
    const device = await open(app, { signedIn })
    await device.page.locator('#root').getByText(/\p{L}/u).first().waitFor()
  },
)
