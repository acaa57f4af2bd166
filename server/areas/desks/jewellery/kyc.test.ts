/*
 * Six dated cash payments are put against a named customer and then against the walk-in contact,
 * and the KYC answer is read back for both.
 */
import { expect, test } from 'vitest'
import type { KycFacts } from '#/desks/jewellery/rates/client'
import { testShop } from '#server/demo/testShop'

test('a jeweller is told of a customer who has paid ten lakh in cash, and of no crowd of strangers', async () => {
  const { make, send } = testShop('jewellery', '2026-12-24T06:00:00Z')
  const told = async (displayName: string) => {
    const { id: contactId } = await make('/contacts', { displayName })
    for (const day of ['01', '02', '03', '04', '05', '06']) {
      const receivedAt = `2026-12-${day}T06:00:00.000Z`
      // Each payment is ₹1,90,000. Five come to ₹9,50,000, under the ten lakh, so it is the sixth
      // that takes the sum to ₹11,40,000.
      await make('/payments', { source: 'CASH', amountPaise: 19_000_000, contactId, receivedAt })
    }
    return (await send<KycFacts>(`GET /jewellery/kyc/${contactId}`)).data
  }
  expect(await told('Asha')).toEqual({
    reached: true,
    idOnFile: false,
    message: 'Asha has paid ₹11,40,000.00 in cash this year. Add their PAN before you bill more.',
  })
  expect(await told('Walk-in customer')).toMatchObject({ reached: false })
})
