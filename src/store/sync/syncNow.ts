import { getToken } from '#/net/session'
import { sendKeptWrites } from '#/net/client'
import { networkState } from '#/platform/network'
import { noteSlowLine } from '#/net/slowLine'
import { wait } from '#/platform/wait'
import { claimThisDevice } from '../device/claimThisDevice'
import { refreshGstQuestions } from '#/billing/gstAnswers'
import { preferences } from '#/billing/preferences'
import { refreshSeller } from '#/billing/seller'
import { ownerOf } from '../ownerOf'
import { refreshServices } from '#/billing/services'
import { setSyncBlocked } from './blocked'
import { businessStateCode, heldBusiness, refreshBusiness } from './business'
import { isSyncBusy, setSyncBusy } from './busy'
import { deskSteps } from './deskSteps'
import { isLeftWaiting, isRefusal, serverUnreachable } from './failures'
import { numberLate } from './numberLate'
import { numberStranded } from './numberStranded'
import { beginFor } from './passShop'
import { endTrouble, pastTrouble } from './pastTrouble'
import { pullChanges, readOnAgain } from './pullChanges'
import { readAgainFrom } from './pullState'
import { pushCustomers, pushDeletedCustomers } from './pushCustomers'
import { pushInvoices } from './pushInvoices'
import { pushPayments } from './pushPayments'
import { pushProductImages } from './pushProductImages'
import { pushDeletedProducts, pushProducts } from './pushProducts'
import { pushStockPending } from './pushStockPending'
import { releaseHeldBills } from './releaseHeldBills'
import { retryForChangedShop } from './retryForChangedShop'
import { unsentNeeds } from './unsentNeeds'
import { messageOf, warn } from './warn'

const POLL_MS = 100
const MOST_POLLS = 1200
/** After so many pages that are read again a whole pass comes first. */
const MOST_PAGES_AGAIN = 40
/** A table that is paid needs one more pass right after the first. */
const READ_ON_AFTER_MS = 3000

/** One more pass has to follow: what was saved while this one ran may have been missed. */
let isOwed = false
/** Something was saved since this pass sent what there was. */
let isNewSaved = false
/** Something was saved since the bills went out, which may be one more. */
let areBillsOwed = false
/** Whether the last pass went through every step. */
let isComplete = false
/** Whether the last pass broke off, with the phone connected. */
let isCutOff = false

/** How many wait for a pass to end. */
let waiting = 0
/** Whether the reading of older records stands still for their sake. */
let isReadingPutOff = false

export const wasCutOff = (): boolean => isCutOff

/** A state that cannot be read counts as connected: the requests will tell. */
async function isConnected(): Promise<boolean> {
  const state = await networkState().catch(() => null)
  return state === null || state.connected === true
}

/** Work beside the shop's records: it fails by itself. */
async function besides(what: string, step: (() => Promise<unknown>) | undefined): Promise<void> {
  try {
    await step?.()
  } catch (error) {
    warn(`${what} have to wait: ${messageOf(error)}`)
  }
}

/** One order that the server will not take must not keep every bill on the phone. */
async function pushRestaurant(): Promise<void> {
  try {
    await pastTrouble('restaurant', async () => deskSteps.pushRestaurant?.())
  } catch (error) {
    if (!isRefusal(error) && !isLeftWaiting(error)) throw error
    warn(`restaurant not sent: ${error.message}`)
  }
}

/** Gives false when the phone holds another account's unsent work. */
async function claim(businessId: string | null): Promise<boolean> {
  const held = heldBusiness()
  const business = held?.id === businessId ? held : null
  try {
    await claimThisDevice(business?.tradeName || business?.legalName || null)
  } catch (error) {
    if (!(error instanceof Error) || error.name !== 'OwnerMismatch') throw error
    warn(`run refused — ${error.message}`)
    setSyncBlocked(error.message)
    return false
  }
  setSyncBlocked(null)
  return true
}

/**
 * Sends the bills that wait now, after whatever they name, and the payments. A bill that is saved meanwhile comes with
 * the next call: the opening stock of its goods may still wait, and it would be refused.
 */
async function sendBills(): Promise<void> {
  if (!areBillsOwed) return
  areBillsOwed = false
  await releaseHeldBills()
  const { bills, parties, items } = await unsentNeeds()
  await pushCustomers({ only: parties })
  await pushProducts({ only: items })
  await pushStockPending({ only: items })
  await pushRestaurant()
  if (businessStateCode()) await pushInvoices(bills)
  else warn('pushInvoices SKIPPED — no businessStateCode (GET /businesses/me gave none)')
  await pushPayments()
}

/**
 * Of a shop that was just brought in, thousands of records take many minutes: no bill waits for more than one of them.
 */
async function send(): Promise<void> {
  isNewSaved = false
  areBillsOwed = true
  await pushCustomers({ before: sendBills })
  await pushProducts({ before: sendBills })
  await pushStockPending({ before: sendBills })
  await sendBills()
}

/** Called before each read: on a slow line the books would hear of a sale a minute late. */
async function sendNew(): Promise<void> {
  if (isNewSaved) await send()
}

/**
 * An update has the phone read its whole shop once more, which takes minutes: new changes come first after each page,
 * and whoever waits for the pass waits for one page at most.
 */
async function readAgain(): Promise<void> {
  for (let pages = 0; ; pages++) {
    isReadingPutOff = waiting > 0 && (await readAgainFrom()) !== null
    if (waiting > 0) return
    if (pages === MOST_PAGES_AGAIN || (pages > 0 && (await pullChanges(sendNew)).hasMore)) {
      isOwed = true
      return
    }
    if (!(await readOnAgain(sendNew))) return
  }
}

async function pass(): Promise<void> {
  const token = await getToken()
  if (!token) return
  const owner = ownerOf(token)
  if (!(await claim(owner.businessId))) return
  await beginFor(owner)
  if (!(await isConnected())) return numberStranded()
  await refreshBusiness()
  if (heldBusiness()) {
    await refreshSeller()
    await retryForChangedShop()
  }

  await send()
  await besides('withdrawn bills', deskSteps.withdrawBills)
  // After the bills that may still name them.
  await pushDeletedProducts()
  await pushDeletedCustomers()

  await besides('delivery marks', deskSteps.pushDeliveryMarks)
  await besides('prescription photos', deskSteps.pushRxPhotos)
  await besides('saved changes', sendKeptWrites)
  const { hasMore } = await pullChanges(sendNew)
  if (hasMore) isOwed = true
  await sendNew()
  await refreshGstQuestions()
  await sendNew()
  await refreshServices()
  await sendNew()
  // Rounding, the stock rule and the price mode reach a till that is never closed.
  await preferences.refresh()
  isComplete = true
  if (endTrouble()) isOwed = true
  // Last of all: a picture that is too big for a slow line holds nothing else up, nor does what never gets through it.
  await besides('pictures', pushProductImages)
  if (!hasMore) await besides('records to read again', readAgain)
}

/** Brings the phone and the shop's books together; during a pass it asks for one more. Never fails. */
export async function syncNow(): Promise<void> {
  void numberLate().catch(() => undefined)
  if (isSyncBusy()) {
    isOwed = true
    isNewSaved = true
    areBillsOwed = true
    return
  }
  setSyncBusy(true)
  isComplete = false
  isCutOff = false
  try {
    await pass()
  } catch (error) {
    isCutOff = true
    warn(`run aborted: ${messageOf(error)}`)
    if (serverUnreachable(error)) {
      noteSlowLine()
      await numberStranded().catch(() => undefined)
    }
  } finally {
    setSyncBusy(false)
    if (isOwed) {
      isOwed = false
      void syncNow()
    }
  }
}

async function waitForPass(): Promise<void> {
  for (let polls = 0; isSyncBusy() && polls < MOST_POLLS; polls++) {
    await wait(POLL_MS)
  }
}

/** For leaving the phone: whether everything could be sent and read just now. */
export async function pushNowAndWait(): Promise<boolean> {
  waiting++
  try {
    await waitForPass()
    if (!(await isConnected())) return false
    await syncNow()
    await waitForPass()
    return isComplete
  } finally {
    waiting--
    if (waiting === 0 && isReadingPutOff) {
      void wait(READ_ON_AFTER_MS).then(() => (isReadingPutOff ? syncNow() : undefined))
    }
  }
}
