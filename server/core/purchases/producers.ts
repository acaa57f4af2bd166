import { settledCycles, milkDues } from '../dairy/owedForMilk'
import type { Shop } from '../../frame/shop'
import { farmerDues, settledWith } from '../mandi/owedToFarmers'

/** What is owed to somebody without a purchase bill. */
export interface ProducerDue {
  contactId: string
  number: string | null
  dueDay: string
  duePaise: number
}

/** Farmers bring no bill: a patti says what their produce comes to, and a payment cycle their milk. */
export const producerDues = (shop: Shop): ProducerDue[] => [...farmerDues(shop), ...milkDues(shop)]

/** What all that comes to which one of them has brought, and what he was paid of it. */
export function settledWithProducer(shop: Shop, contactId: string) {
  const [produce, milk] = [settledWith(shop, contactId), settledCycles(shop, contactId)]
  return {
    billedPaise: produce.billedPaise + milk.billedPaise,
    paidPaise: produce.paidPaise + milk.paidPaise,
  }
}
