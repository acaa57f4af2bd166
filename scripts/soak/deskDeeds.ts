import type { MandiLotBody } from '#/desks/mandi/types/lots'
import type { FridgeReading } from '#/desks/retail/pharmacy/client'
import type { LorryReceiptBody } from '#/desks/transport/rules/lorryReceipt'
import { lots } from '../../server/core/mandi/lots'
import { sales } from '../../server/core/mandi/sales'
import { lorryReceipts } from '../../server/core/transport/lorryReceipts'
import type { Shop } from '../../server/frame/shop'
import type { Phone } from './Phone'
import type { Random } from './random'

/** What a desk was asked to do once, known by a text or a number that nothing else has. */
interface Deed {
  kind: 'lot' | 'sale' | 'receipt' | 'reading'
  phone: string
  /** Whether somebody was told that it is saved. */
  isSaved: boolean
  /** What was typed last of what can be corrected, and what may have been since. */
  values: { value: number; isSaved: boolean }[]
}

export type Deeds = Map<string, Deed>

/** A farmer, a trader and his wheat: the people of the till leave them alone. */
export interface Yard {
  farmerId: string
  buyerId: string
  wheatId: string
}

/** What the form of a lot leaves empty while nobody fills it in. */
export const ONLY_WEIGHED = {
  moisturePct: '',
  sampleCut: '',
  grade: '',
  tarePerBagGm: 0,
  driverName: '',
  driverPhone: '',
}

export const isOfYard = ({ name }: { name: string }): boolean => name.startsWith('Yard')

export async function openYard(
  make: (path: string, body: object) => Promise<{ id: string }>,
): Promise<Yard> {
  const [farmer, buyer, wheat] = [
    await make('/contacts', { displayName: 'Yard farmer', type: 'VENDOR', phone: '9825000001' }),
    await make('/contacts', { displayName: 'Yard buyer', phone: '9825000002' }),
    await make('/products', {
      name: 'Yard wheat',
      hsnCode: '1001',
      unit: 'QTL',
      sellingPricePaise: 2000_00,
      defaultGstRateBps: 0,
    }),
  ]
  return { farmerId: farmer.id, buyerId: buyer.id, wheatId: wheat.id }
}

/** Sold while its form was open: whoever corrects it is told, at once or once the signal is back. */
const IS_SOLD = 'Part of this lot is sold'

/** The person reads that it is not saved, or that it is not known. */
const isTold = (error: unknown): boolean => {
  if (!(error instanceof Error)) return false
  const status = 'status' in error ? Number(error.status) : 0
  return (
    status >= 500 ||
    status === 401 ||
    status === 429 ||
    /^(Network|Timeout)Error$/.test(error.name) ||
    /not been saved on this phone yet/.test(error.message) ||
    error.message.startsWith(IS_SOLD)
  )
}

interface World {
  random: Random
  deeds: Deeds
  yard: Yard
  formIsOpen: () => Promise<void>
}

/** What the people at the desks do, with a signal and without one. */
export function deskDeeds(phone: Phone, { random, deeds, yard, formIsOpen }: World) {
  const { app } = phone
  const day = () => new Date(app.now()).toISOString().slice(0, 10)
  const keyed = async () => ({ headers: app.idempotencyKey(await app.newIdempotencyKey()) })

  async function once(
    kind: Deed['kind'],
    mark: string,
    value: number,
    send: () => Promise<unknown>,
  ): Promise<void> {
    const typed = { value, isSaved: false }
    const deed = deeds.get(mark) ?? { kind, phone: phone.name, isSaved: false, values: [] }
    deeds.set(mark, { ...deed, values: [...deed.values, typed] })
    try {
      await send()
    } catch (error) {
      if (isTold(error)) return
      throw error
    }
    typed.isSaved = true
    deeds.set(mark, { ...deeds.get(mark)!, isSaved: true })
  }

  const lotOf = (notes: string, quintals: number) => ({
    contactId: yard.farmerId,
    productId: yard.wheatId,
    bags: 0,
    netQty: String(quintals),
    notes,
    ...ONLY_WEIGHED,
  })
  const receiptOf = (notes: string, freightPaise: number): LorryReceiptBody => ({
    lrDate: day(),
    consignorContactId: yard.farmerId,
    consigneeContactId: yard.buyerId,
    fromPlace: 'Anand',
    toPlace: 'Pune',
    goodsDescription: 'Wheat',
    freightPaise,
    paymentBasis: 'TO_BE_BILLED',
    billTo: 'CONSIGNOR',
    gstPaidBy: 'CONSIGNOR',
    notes,
  })
  /** Each corrects what was entered on his own phone. */
  const isOwn = ({ notes }: { notes?: string | null | undefined }) =>
    deeds.get(notes ?? '')?.phone === phone.name
  const ownOf = async <Row extends { notes?: string | null }>(
    read: () => Promise<{ items: readonly Row[] }>,
  ): Promise<Row | undefined> => {
    try {
      return random.pick((await read()).items.filter(isOwn))
    } catch (error) {
      if (isTold(error)) return undefined
      throw error
    }
  }

  return {
    async takeLot() {
      const [mark, quintals] = [random.uuid(), random.whole(10, 90)]
      await once('lot', mark, quintals, async () =>
        app.mandi.createMandiLot({ ...lotOf(mark, quintals), arrivalDate: '' }, await keyed()),
      )
    },
    async correctLot() {
      const lot = await ownOf(() => app.mandi.listMandiLots({}))
      await formIsOpen()
      const quintals = random.whole(10, 90)
      if (!lot?.canEdit || !lot.notes) return
      const mark = lot.notes
      await once('lot', mark, quintals, async () =>
        app.mandi.updateMandiLot(lot.id, lotOf(mark, quintals), await keyed(), lot.updatedAt),
      )
    },
    async auction() {
      const lot = await ownOf(() => app.mandi.listMandiLots({}))
      if (!lot?.canSell) return
      const ratePaise = random.whole(1, 99_999_999)
      const sale = { contactId: yard.buyerId, quantity: '1', bags: 0, ratePaise, saleDate: '' }
      await once('sale', String(ratePaise), 1, async () =>
        app.mandi.sellMandiLot(lot.id, sale, await keyed()),
      )
    },
    async writeReceipt() {
      const [mark, freight] = [random.uuid(), random.whole(1, 99_999)]
      await once('receipt', mark, freight, async () =>
        app.transport.createLorryReceipt(receiptOf(mark, freight), await keyed()),
      )
    },
    async correctReceipt() {
      const lr = await ownOf(() => app.transport.listLorryReceipts())
      await formIsOpen()
      const freight = random.whole(1, 99_999)
      if (!lr?.notes) return
      const { notes: mark } = lr
      await once('receipt', mark, freight, async () =>
        app.transport.updateLorryReceipt(
          lr.id,
          { ...receiptOf(mark, freight), lrDate: lr.lrDate },
          await keyed(),
          lr.updatedAt,
        ),
      )
    },
    async readFridge() {
      const note = random.uuid()
      const reading = { tempTenths: 40, note, readAt: new Date(app.now()).toISOString() }
      await once('reading', note, 40, async () =>
        app.pharmacy.addFridgeReading(reading, await keyed()),
      )
    },
  }
}

/** Everything that a desk called saved is in the books once, as it was typed last. */
export async function checkDeeds(
  phones: readonly Phone[],
  shop: Shop,
  deeds: Deeds,
  found: (problem: string) => void,
): Promise<void> {
  for (const { app, name } of phones) {
    await app.loadKept()
    const { waiting = [], refused = [] } = app.keptWaitingNow(shop.id) ?? {}
    if (waiting.length > 0) found(`${name}: ${waiting.length} changes of the desks still wait`)
    for (const write of refused) {
      const { notes, netQty } = JSON.parse(write.body ?? '{}') as Partial<MandiLotBody>
      const values = deeds.get(notes ?? '')?.values ?? []
      const at = values.findLastIndex(({ value }) => String(value) === netQty)
      if (at < 0 || !write.reason.startsWith(IS_SOLD)) found(`${name}: ${app.refusalLine(write)}`)
      // Of several corrections the phone had kept the last one alone.
      else for (const typed of values.slice(0, at + 1)) typed.isSaved = false
    }
  }
  const there: Record<Deed['kind'], [mark: string, value: number][]> = {
    lot: lots(shop)
      .list()
      .map(({ notes, netMilli }) => [notes ?? '', netMilli / 1000]),
    sale: sales(shop)
      .list()
      .map(({ ratePaise }) => [String(ratePaise), 1]),
    receipt: lorryReceipts(shop)
      .list()
      .map(({ notes, freightPaise }) => [notes ?? '', freightPaise]),
    reading: shop
      .records<FridgeReading>('fridgeReading')
      .list()
      .map(({ note, tempTenths }) => [note ?? '', tempTenths]),
  }
  for (const [mark, { kind, phone, isSaved, values }] of deeds) {
    const booked = there[kind].filter(([own]) => own === mark)
    const isRight = booked.length === 1 || (booked.length === 0 && !isSaved)
    if (!isRight) found(`${kind} ${mark} of ${phone} is in the books ${booked.length} times`)
    const last = values.findLastIndex((each) => each.isSaved)
    // What the phone died over may have been held up on its way, and arrive after all that came later.
    const mayBe = values.flatMap((each, at) => (at >= last || !each.isSaved ? each.value : []))
    const [, value] = booked[0] ?? []
    if (value !== undefined && !mayBe.includes(value)) {
      found(`${kind} ${mark} of ${phone} is ${value}, not ${mayBe.join(' or ')}`)
    }
  }
}
