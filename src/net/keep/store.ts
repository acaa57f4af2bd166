import { tr } from '#/i18n/tr'
import { inTurn } from '#/platform/inTurn'
import { ApiError } from '../errors'
import { isFinalRefusal } from '../refusals'
import { recordIn } from './effects'
import {
  emptyKeep,
  enqueue,
  keepRead,
  keptRead,
  overlayWaiting,
  pendingTotal,
  queuedAnswer,
  readKeep,
  recordPathOf,
  refusedFor,
  settleWrite,
  takeOut,
  waiting,
  whoseIs,
  withoutRefusals,
  type KeepDocument,
  type QueuedWrite,
  type RefusedWrite,
} from './model'
import { labelOfWrite } from './paths'

/** Where the document lives. A save that fails says so. */
export interface KeepBackend {
  /** The stored text, or null when there is none. */
  load: () => Promise<string | null>
  save: (text: string) => Promise<void>
  /** Puts away what cannot be read, so that no save overwrites it. */
  setAside: () => Promise<void>
  /** Large bodies lie beside the document. */
  saveBody: (file: string, text: string) => Promise<void>
  loadBody: (file: string) => Promise<string | null>
  removeBody: (file: string) => Promise<void>
}

/** In characters: a photo is larger, what somebody has typed is not. */
const BODY_IN_DOCUMENT = 20_000

/** Browsing must not rewrite the file on every answer. */
const READ_SAVE_MS = 2500

let backend: KeepBackend | null = null
let current: KeepDocument | null = null
let loading: Promise<KeepDocument> | null = null
let saving: Promise<unknown> = Promise.resolve()
let saveTimer: ReturnType<typeof setTimeout> | undefined
let flushing: Promise<{ sent: number; left: number }> | null = null
/** Goes up when the document is forgotten: work that began before must not bring it back. */
let life = 0
const listeners = new Set<() => void>()

export function setKeepBackend(next: KeepBackend): void {
  backend = next
}

export function onKeptChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const tellListeners = (): void => {
  for (const listener of listeners) listener()
}

async function load(): Promise<KeepDocument> {
  const text = (await backend?.load()) ?? null
  if (text === null) return emptyKeep()
  const doc = readKeep(text)
  if (!doc) await backend?.setAside()
  return doc ?? emptyKeep()
}

async function ready(): Promise<KeepDocument> {
  if (current) return current
  const startedIn = life
  loading ??= load().finally(() => {
    if (startedIn === life) loading = null
  })
  const doc = await loading
  if (startedIn !== life) return ready()
  return (current ??= doc)
}

/** One save at a time, each with the document as it is when its turn comes. */
function saveNow(): Promise<void> {
  clearTimeout(saveTimer)
  const startedIn = life
  const save = saving.then(async () => {
    if (startedIn === life && current) await backend?.save(JSON.stringify(current))
  })
  saving = save.catch(() => undefined)
  return save
}

function change(doc: KeepDocument): void {
  current = doc
  tellListeners()
}

function saveSoon(): void {
  clearTimeout(saveTimer)
  // A held answer that is not on file is only read again; the next save carries it.
  saveTimer = setTimeout(() => void saveNow().catch(() => undefined), READ_SAVE_MS)
}

export async function loadKept(): Promise<void> {
  await ready()
  tellListeners()
}

/** Lets go of the document; once it completes, nothing of it reaches the file any more. */
export async function forgetKept(): Promise<void> {
  life++
  current = null
  loading = null
  clearTimeout(saveTimer)
  tellListeners()
  await saving
}

export const keptPendingCount = async (): Promise<number> => pendingTotal(await ready())

export function keptWaitingNow(
  shop: string | null,
): { waiting: readonly QueuedWrite[]; refused: readonly RefusedWrite[] } | null {
  if (!current || !shop) return null
  return { waiting: waiting(current, shop), refused: refusedFor(current, shop) }
}

/** Lets go of what was refused, or of those that somebody has seen. */
export async function dismissKeptRefusals(
  shop: string | null,
  seen?: readonly RefusedWrite[],
): Promise<void> {
  if (!shop) return
  await ready()
  if (!current) return
  const gone = seen ?? refusedFor(current, shop)
  change(withoutRefusals(current, shop, gone))
  await saveNow()
  for (const write of gone) await dropBody(write)
}

/** Whether something older waits for the record that a path names. */
export async function hasKeptWrites(shop: string | null, path: string): Promise<boolean> {
  if (!shop) return false
  const record = recordPathOf(path)
  return waiting(await ready(), shop).some((write) => recordPathOf(write.path) === record)
}

/** The body of a write that waits or was refused. */
export const keptBody = async ({ body, file }: QueuedWrite): Promise<string | null> =>
  file === undefined ? body : ((await backend?.loadBody(file)) ?? null)

/** A file that stays is removed with the shop. */
async function dropBody({ file }: QueuedWrite): Promise<void> {
  if (file !== undefined) await backend?.removeBody(file).catch(() => undefined)
}

/** The answer of a read: live when it can be had, else the kept copy. */
export async function keepGet(
  shop: string | null,
  path: string,
  fetchAnswer: () => Promise<unknown>,
  offlineNow: boolean,
  missingError: () => Error,
): Promise<unknown> {
  await ready().catch(() => undefined)
  const startedIn = life
  const copy = (): unknown => {
    const held = current && shop ? keptRead(current, shop, path) : null
    return current && shop
      ? overlayWaiting(held?.data, waiting(current, shop), held?.at)
      : undefined
  }
  if (offlineNow) {
    const held = copy()
    if (held !== undefined) return held
  }
  let answer: unknown
  try {
    answer = await fetchAnswer()
  } catch (error) {
    if (error instanceof ApiError) throw error
    const held = copy()
    if (held === undefined) throw missingError()
    return held
  }
  if (shop && current && startedIn === life) {
    change(keepRead(current, shop, path, answer, Date.now()))
    saveSoon()
  }
  return answer
}

/** Writes made in the same moment: each starts from the document that the one before has left. */
const turn = inTurn()

/** Queues a write and gives what the screen shows meanwhile; null when no shop is known. */
export async function keepWrite(
  shop: string | null,
  method: string,
  path: string,
  body: string | null,
  key: string | null,
  at: number = Date.now(),
): Promise<(Record<string, unknown> & { queued: true }) | null> {
  if (!shop) return null
  return turn(async () => {
    const before = await ready()
    const held = keptRead(before, shop, recordPathOf(path))?.data
    const write: QueuedWrite = {
      key,
      method: method.toUpperCase(),
      path,
      body,
      label: labelOfWrite(method, path),
      whose: whoseIs(recordIn(body), held),
      at,
    }
    const queued = await store(shop, write)
    return queuedAnswer(method, path, held, waiting(queued, shop))
  })
}

/** Ends once the file holds the write: one that is not on file was not kept. */
async function store(shop: string, write: QueuedWrite): Promise<KeepDocument> {
  const { body } = write
  const isLarge = body !== null && body.length > BODY_IN_DOCUMENT
  const kept = isLarge ? { ...write, body: null, file: bodyFileFor(write) } : write
  try {
    if (isLarge) await backend?.saveBody(bodyFileFor(write), body)
  } catch (error) {
    throw noRoom(error)
  }
  const before = await ready()
  const queued = enqueue(before, shop, kept)
  if (!queued) {
    await dropBody(kept)
    throw new Error(
      tr(
        '500 changes on this phone are waiting for the internet. Connect once so that they are sent, then save this again.',
      ),
    )
  }
  change(queued)
  try {
    await saveNow()
  } catch (error) {
    if (current) change(takeOut(current, before, shop, kept))
    await dropBody(kept)
    throw noRoom(error)
  }
  return queued
}

const bodyFileFor = ({ key, at }: QueuedWrite): string =>
  `offline-keep.${(key ?? String(at)).replace(/[^\w.-]/g, '_')}.json`

const noRoom = (cause: unknown): Error =>
  new Error(tr('This phone could not keep the change. Free some space on it, then save again.'), {
    cause,
  })

async function flush(
  shop: string,
  sendOne: (write: QueuedWrite) => Promise<unknown>,
): Promise<{ sent: number; left: number }> {
  const startedIn = life
  let sent = 0
  await ready()
  // Read anew each time: what is made meanwhile goes out as well, and what was replaced does not.
  for (;;) {
    const [write] = current && startedIn === life ? waiting(current, shop) : []
    if (!write) break
    let outcome: 'sent' | { refused: string } = 'sent'
    try {
      await sendOne({ ...write, body: await keptBody(write) })
    } catch (error) {
      if (!isFinalRefusal(error)) break
      outcome = { refused: error.message || 'Refused' }
    }
    if (startedIn !== life || !current) break
    change(settleWrite(current, shop, write, outcome))
    if (outcome === 'sent') sent++
    // Sent again after a failed save, the write carries the same key and is done once.
    const isSaved = await saveNow().then(
      () => true,
      () => false,
    )
    if (isSaved && outcome === 'sent') await dropBody(write)
  }
  return { sent, left: current ? waiting(current, shop).length : 0 }
}

/** Sends what waits, oldest first, until the server is out of reach. */
export async function flushKept(
  shop: string | null,
  sendOne: (write: QueuedWrite) => Promise<unknown>,
): Promise<{ sent: number; left: number }> {
  if (!shop) return { sent: 0, left: 0 }
  flushing ??= flush(shop, sendOne).finally(() => {
    flushing = null
  })
  return flushing
}
