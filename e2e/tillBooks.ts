/*
 * Helps tests compare a till with its server: one function signs in to the demo shop over HTTP and
 * returns its bills and payments as bare tuples of paise, the other gets a till past its PIN.
 */
import { signInToDemo } from '../scripts/lib/demo'
import type { Device } from './Device'

interface Booked {
  id: string
  totalPaise: number
  balanceDuePaise: number
}

interface Taken {
  source: string
  amountPaise: number
  unappliedAmountPaise: number
}

/** What the server's books hold, the oldest first. */
export async function books(server: string) {
  const { accessToken } = await signInToDemo(server)
  const read = async <T>(path: string): Promise<T[]> => {
    const reply = await fetch(`${server}/api/v1${path}?limit=100`, {
      headers: { authorization: `Bearer ${accessToken}` },
    })
    const { data } = (await reply.json()) as { data: { items: T[] } }
    // The reply is turned round, so a sale just made stands last in its list.
    return data.items.toReversed()
  }
  const [bills, payments] = await Promise.all([read<Booked>('/invoices'), read<Taken>('/payments')])
  return {
    bills: bills.map(({ totalPaise, balanceDuePaise }) => [totalPaise, balanceDuePaise]),
    payments: payments.map(({ source, amountPaise, unappliedAmountPaise }) => [
      source,
      amountPaise,
      unappliedAmountPaise,
    ]),
  }
}

/**
 * Waits for 'New sale', so a test can go on at once.
 */
export async function unlock(till: Device): Promise<void> {
  await till.press(/^Meena/)
  await till.type('PIN', '4826')
  await till.press('Unlock')
  await till.sees('New sale')
}
