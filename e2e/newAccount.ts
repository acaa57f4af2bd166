import type { Device } from './Device'

/** For an account that is made during a test. */
export const PASSWORD = 'long enough 1'

/** The newest code that was sent to the address. */
export const codeFor = (outbox: string[], address: string): string =>
  outbox
    .findLast((line) => line.includes(address))
    ?.split(' is ')[1]
    ?.slice(0, 6) ?? ''

export async function agree(device: Device): Promise<void> {
  await device.press('I am 18 years of age or older. *')
  // Beside the words that open the terms.
  await device.page.getByRole('switch', { name: /^I accept/ }).click({ position: { x: 4, y: 20 } })
}
