import { trk } from '#/i18n/tr'
import { HeldUp } from '#/net/errors'
import { pastTheFront } from '#/net/pastTheFront'
import { isFinalRefusal } from '#/net/refusals'
import { signedInShop } from '#/net/session'
import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import { eq } from '#/store/clauses'
import { invoices } from '#/store/database'
import { putPrescription } from './client'
import {
  dropRx,
  emptyRx,
  keepRx,
  parseRx,
  RX_FILE,
  type RxStore,
  rxKeepProblem,
  rxPending,
  rxReady,
  rxRefused,
  settleRx,
  withServerId,
} from './rules/rxPhotos'

const SIGN_IN = trk('Sign in again to keep the photo')
const NO_ROOM = trk('This phone could not keep the photo. Free some space and save again.')

const currentShop = (): Promise<string | null> => signedInShop().catch(() => null)

export const readRxStore = (): Promise<RxStore> =>
  documents.readText(RX_FILE).then(parseRx).catch(emptyRx)

const turn = inTurn()

const listeners = new Set<() => void>()

/** Told after each change of what is held. */
export function onRxPhotos(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Each change starts from the file as it is then. One that cannot be read is not written over. */
const change = (by: (store: RxStore) => RxStore): Promise<void> =>
  turn(async () => {
    const before = parseRx(await documents.readText(RX_FILE))
    const after = by(before)
    if (after === before) return
    await documents.write(RX_FILE, JSON.stringify(after))
    for (const listener of listeners) listener()
  })

/** What would keep the photo of a new bill from being kept, or null. */
export async function prescriptionPhotoProblem(dataUrl: string): Promise<string | null> {
  const shop = await currentShop()
  return shop ? rxKeepProblem(await readRxStore(), shop, dataUrl, '') : SIGN_IN
}

/** Keeps the photo until its bill is on the server; gives a sentence when it could not. */
export async function keepPrescriptionPhoto(
  localInvoiceId: string,
  serverInvoiceId: string | null,
  dataUrl: string,
): Promise<string | null> {
  const shop = await currentShop()
  if (!shop) return SIGN_IN
  let problem: string | null = null
  try {
    await change((store) => {
      problem = rxKeepProblem(store, shop, dataUrl, localInvoiceId)
      const photo = { localInvoiceId, serverInvoiceId, dataUrl, at: Date.now() }
      return problem === null ? keepRx(store, shop, photo) : store
    })
  } catch {
    return NO_ROOM
  }
  return problem
}

export async function forgetPrescriptionPhoto(localInvoiceId: string): Promise<void> {
  const shop = await currentShop()
  if (shop) await change((store) => dropRx(store, shop, localInvoiceId))
}

export interface HeldPrescription {
  photo: string | null
  /** Why the server would not take it. */
  refused: string | null
}

/** What this phone still holds of a bill's prescription. */
export async function heldPrescription(localInvoiceId: string): Promise<HeldPrescription> {
  const shop = await currentShop()
  const store = await readRxStore()
  const ofBill = <Kept extends { localInvoiceId: string }>(all: readonly Kept[]) =>
    all.find((one) => one.localInvoiceId === localInvoiceId)
  return {
    photo: (shop && ofBill(rxPending(store, shop))?.dataUrl) || null,
    refused: (shop && ofBill(rxRefused(store, shop))?.reason) || null,
  }
}

/** Finds the bills that have reached the server since, and lets go of the photos of bills that are gone. */
async function linkBills(shop: string): Promise<void> {
  for (const { localInvoiceId, serverInvoiceId } of rxPending(await readRxStore(), shop)) {
    if (serverInvoiceId) continue
    const [bill] = await invoices.query(eq('id', localInvoiceId)).fetch()
    const serverId = bill?.serverId
    if (!bill) await change((store) => dropRx(store, shop, localInvoiceId))
    else if (serverId) await change((store) => withServerId(store, shop, localInvoiceId, serverId))
  }
}

async function sendReady(shop: string): Promise<void> {
  for (const photo of rxReady(await readRxStore(), shop)) {
    try {
      await pastTheFront(() => putPrescription(photo.serverInvoiceId ?? '', photo.dataUrl))
    } catch (error) {
      if (error instanceof HeldUp) continue
      if (!isFinalRefusal(error)) return
      const refused = error.message || 'Refused'
      await change((store) => settleRx(store, shop, photo, { refused }))
      continue
    }
    await change((store) => settleRx(store, shop, photo, 'sent'))
  }
}

async function pass(): Promise<number> {
  const shop = await currentShop()
  if (!shop) return 0
  await linkBills(shop)
  await sendReady(shop)
  return rxPending(await readRxStore(), shop).length
}

let running: Promise<number> | null = null

/** Sends the photos whose bills are on the server, and gives how many still wait. */
export function pushRxPhotos(): Promise<number> {
  running ??= pass().finally(() => {
    running = null
  })
  return running
}
