import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'

interface BagBody {
  tagNo: string
  contactId?: string
  customerName: string
  customerPhone?: string
  express: boolean
  pickup: boolean
  delivery: boolean
  address?: string
  notes?: string
  lines: readonly { item: string; quantity: number; ratePaise?: number }[]
}

interface LaundrySettings {
  rates: readonly { name: string; ratePaise: number }[]
  expressBps: number
  handlingFeePaise: number
}

interface Bag extends Omit<BagBody, 'lines'> {
  id: string
  number: string
  receivedOn: string
  dueOn?: string | null
  status: 'RECEIVED' | 'READY' | 'DELIVERED' | 'CANCELLED'
  pieces: number
  lines: readonly { item: string; quantity: number; amountPaise: number }[]
  /** The server works out the rest of the price. */
  totalPaise: number
  invoiceId?: string | null
}

const isInShop = ({ status }: Bag): boolean => status === 'RECEIVED' || status === 'READY'

const bags = keptList<Bag>({
  route: '/laundry/tickets',
  fits: (bag, { status, search }) => {
    const isShown =
      status === 'open'
        ? isInShop(bag)
        : status === 'unbilled'
          ? bag.status !== 'CANCELLED' && !bag.invoiceId
          : status === 'all' || isAsked(status, bag.status)
    return isShown && hasWords(search, bag.number, bag.tagNo, bag.customerName, bag.customerPhone)
  },
})

export const laundry = deskKeep(['/laundry'], {
  'POST /laundry/tickets': does<BagBody>(({ body, day, answer }) => {
    const settings = answer<LaundrySettings>('/laundry/settings')
    const lines = body.lines.map(({ item, quantity, ratePaise }) => {
      const listed = settings?.rates.find(({ name }) => name === item)?.ratePaise
      return { item, quantity, amountPaise: quantity * (listed ?? ratePaise ?? 0) }
    })
    return adds(bags, {
      ...body,
      lines,
      number: '',
      receivedOn: day,
      status: 'RECEIVED',
      pieces: lines.reduce((sum, { quantity }) => sum + quantity, 0),
      totalPaise: lines.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
    })
  }),
  'POST /laundry/tickets/{id}/status': does<Pick<Bag, 'status'>>(({ id, body: { status } }) =>
    changes(bags, id, { status }),
  ),
  'PUT /laundry/settings': does<LaundrySettings>(({ body }) =>
    rewrites<LaundrySettings>('/laundry/settings', body),
  ),
})
