import { tr, trk } from '#/i18n/tr'
import { inTurn } from '#/platform/inTurn'
import { noteShown } from '../cache/shownAnswers'
import { ApiError, HeldUp } from '../errors'
import { isRecord } from '../isRecord'
import { isFinalRefusal, isNotFound } from '../refusals'
import { freeOf, heldUpNow, holdUp, isBehind, letGo } from './heldUp'
import { knownIn } from './knownIn'
import {
  asMade,
  briefOf,
  emptyKeep,
  enqueue,
  idsAnew,
  isQueued,
  type KeepDocument,
  keepRead,
  markTried,
  namesNew,
  pendingTotal,
  type QueuedWrite,
  readKeep,
  recordIn,
  type RefusedWrite,
  refusedFor,
  shopOf,
  waiting,
  withoutLongTexts,
  withoutRead,
  withoutRefusals,
  withShop,
} from './model'
import { aboutWrite, keptAnswer, queuedAnswer } from './overlay'
import { deskOf, labelOfWrite } from './paths'
import { afterDone, enteredAs, idsMade, type Outcome, settleWrite } from './settle'
import { leftUnderWay } from './underWay'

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

/**
 * One save at a time, each with the document as it is when its turn comes. What the step changes is known
 * only once it is on file: what somebody reads as saved outlives the application. False for a document
 * that was forgotten meanwhile.
 */
function saveNow(step?: (doc: KeepDocument) => KeepDocument): Promise<boolean> {
  clearTimeout(saveTimer)
  const startedIn = life
  const save = saving.then(async () => {
    if (startedIn !== life || !current) return false
    await backend?.save(JSON.stringify(step ? step(current) : current))
    if (startedIn !== life || !current) return false
    // An answer may have been held meanwhile.
    if (step) change(step(current))
    return true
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

/** What the server has not, or may not have. What is being sent right now is waited for. */
export async function keptPendingCount(): Promise<number> {
  const underWay = await leftUnderWay()
  return underWay + pendingTotal(await ready())
}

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

/**
 * What was refused along with something new goes out after all, once that was entered again. An answer that
 * waits itself has no id yet.
 */
export async function sendAlong(
  shop: string | null,
  write: RefusedWrite,
  answer: unknown,
): Promise<void> {
  if (!shop) return
  await ready()
  if (!current) return
  const before = shopOf(current, shop)
  const anew = before.queue.findLast(
    ({ method, path }) => method === write.method && path === write.path,
  )
  const ids = isQueued(answer)
    ? anew && idsAnew(before, write, anew)
    : idsMade(before, write, answer)
  if (!ids?.length) return
  change(withShop(current, shop, enteredAs(before, write, ids)))
  await saveNow()
}

/** Whether something of the same desk waits that has to go first: it may be what the path names. */
export async function hasKeptWrites(shop: string | null, path: string): Promise<boolean> {
  if (!shop) return false
  const desk = deskOf(path)
  const queue = waiting(await ready(), shop)
  return isBehind(
    path,
    queue.filter((write) => deskOf(write.path) === desk),
  )
}

/** What the server refused, of all desks or of the one that a path belongs to. */
export async function keptRefusals(
  shop: string | null,
  path?: string,
): Promise<readonly RefusedWrite[]> {
  const all = shop ? refusedFor(await ready(), shop) : []
  return path === undefined ? all : all.filter((write) => deskOf(write.path) === deskOf(path))
}

/** A path or a body with the server's ids of what was entered on this phone. */
export async function withMadeIds(shop: string | null, text: string): Promise<string> {
  return shop && namesNew(text) ? asMade(text, shopOf(await ready(), shop)) : text
}

/** The body of a write that waits or was refused. */
export const keptBody = async ({ body, file }: QueuedWrite): Promise<string | null> =>
  file === undefined ? body : ((await backend?.loadBody(file)) ?? null)

/** A file that stays is removed with the shop. */
async function dropBody({ file }: QueuedWrite): Promise<void> {
  if (file !== undefined) await backend?.removeBody(file).catch(() => undefined)
}

/** What the phone knows of a read by itself, without asking anybody. */
export async function keptCopy(shop: string | null, path: string): Promise<unknown> {
  await ready().catch(() => undefined)
  return current && shop ? keptAnswer(shopOf(current, shop), path) : undefined
}

/**
 * The answer of a read: live when it can be had, else the kept copy. What waits lies over both: a record
 * that was changed here is changed on from there, whether or not the line is back.
 */
export async function keepGet(
  shop: string | null,
  path: string,
  fetchAnswer: () => Promise<unknown>,
  offlineNow: boolean,
  missingError: () => Error,
): Promise<unknown> {
  await ready().catch(() => undefined)
  const startedIn = life
  const copy = (): unknown =>
    current && shop ? keptAnswer(shopOf(current, shop), path) : undefined
  if (shop) noteShown(`${shop} ${path}`, () => forgetRead(shop, path))
  // The server does not know what was entered here and still waits.
  if (offlineNow || namesNew(path)) {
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
  if (!shop || !current || startedIn !== life || !isWorthKeeping(answer)) return answer
  change(keepRead(current, shop, path, answer, Date.now()))
  saveSoon()
  return copy()
}

/** What says nothing is none of a desk's: kept, it would stand there whenever the line is down. */
const isWorthKeeping = (answer: unknown): boolean =>
  Array.isArray(answer) || (isRecord(answer) && Object.keys(answer).length > 0)

/** For a screen that such an answer broke. What waits to be sent stays. */
async function forgetRead(shop: string, path: string): Promise<void> {
  await ready()
  if (!current) return
  change(withoutRead(current, shop, path))
  saveSoon()
}

/** Writes made in the same moment: each starts from the document that the one before has left. */
const turn = inTurn()

/** A write as the client hands it over. */
export interface Kept {
  method: string
  path: string
  body: string | null
  key: string | null
  at?: number
  /** When it was sent, for one whose answer got lost. */
  triedAt?: number | undefined
  base?: string | undefined
}

async function writeOf(sent: Kept): Promise<QueuedWrite> {
  const { method, path, body, key, at = Date.now(), triedAt, base } = sent
  return {
    key,
    method: method.toUpperCase(),
    path,
    body,
    label: labelOfWrite(method, path),
    at,
    known: await knownIn(recordIn(body)).catch(() => ({})),
    ...(triedAt !== undefined && { triedAt }),
    ...(base && { base }),
  }
}

/** Lays over the held answers what the server has done at once: the next one may come without a signal. */
export async function keepDone(shop: string | null, sent: Kept, answer: unknown): Promise<void> {
  if (!shop) return
  const write = await writeOf(sent)
  await ready()
  if (!current) return
  change(withShop(current, shop, afterDone(shopOf(current, shop), write, answer)))
  saveSoon()
}

/** Queues a write and gives what the screen shows meanwhile; null when no shop is known. */
export async function keepWrite(
  shop: string | null,
  sent: Kept,
): Promise<(Record<string, unknown> & { queued: true }) | null> {
  if (!shop) return null
  return turn(async () => {
    const write = await writeOf(sent)
    const about = aboutWrite(shopOf(await ready(), shop), write)
    const queued = await store(shop, { ...write, ...about })
    return queuedAnswer(shopOf(queued, shop), write)
  })
}

/** Ends once the file holds the write: one that is not on file was not kept. */
async function store(shop: string, write: QueuedWrite): Promise<KeepDocument> {
  const { body } = write
  const isLarge = body !== null && body.length > BODY_IN_DOCUMENT
  const file = bodyFileFor(write)
  const kept = isLarge ? { ...write, body: null, file, brief: withoutLongTexts(body) } : write
  const before = await ready()
  if (!enqueue(before, shop, kept)) {
    throw new Error(
      tr(
        '500 changes on this phone are waiting for the internet. Connect once so that they are sent, then save this again.',
      ),
    )
  }
  try {
    if (isLarge) await backend?.saveBody(file, body)
    const isKept = await saveNow((doc) => enqueue(doc, shop, kept) ?? doc)
    if (!isKept || !current) throw new Error('The shop has left this phone.')
    return current
  } catch (error) {
    await dropBody(kept)
    throw noRoom(error)
  }
}

const bodyFileFor = ({ key, at }: QueuedWrite): string =>
  `offline-keep.${(key ?? String(at)).replace(/[^\w.-]/g, '_')}.json`

const noRoom = (cause: unknown): Error =>
  new Error(tr('This phone could not keep the change. Free some space on it, then save again.'), {
    cause,
  })

/**
 * Takes the next write, which the server may have done from here on.
 * @param again those that were held up before: they come last, each once more
 */
function next(shop: string, again: string[]): QueuedWrite | undefined {
  const first = () => (current ? freeOf(waiting(current, shop))[0] : undefined)
  while (!first() && again.length > 0) letGo(again.shift()!)
  const write = first()
  if (current && write && write.triedAt === undefined) {
    current = markTried(current, shop, write, Date.now())
  }
  return first()
}

const isStill = (startedIn: number): boolean => startedIn === life

function settle(shop: string, write: QueuedWrite, outcome: Outcome): void {
  if (current) change(settleWrite(current, shop, write, outcome))
}

type Sending = (write: QueuedWrite) => Promise<unknown>

const NOT_THERE = trk(
  'It belongs to something that the server did not take. Enter that again, and this goes along.',
)

/** What became of a write; null when the server could not be reached. */
async function sent(
  shop: string,
  write: QueuedWrite,
  sendOne: Sending,
): Promise<Outcome | 'heldUp' | null> {
  try {
    const body = await keptBody(write)
    return { answer: await sendOne({ ...write, body: body && (await withMadeIds(shop, body)) }) }
  } catch (error) {
    if (error instanceof HeldUp) return 'heldUp'
    if (!isFinalRefusal(error)) return null
    const isGone = write.method === 'PATCH' && isNotFound(error)
    return { refused: error.message || 'Refused', ...(isGone && { isGone }) }
  }
}

async function flush(shop: string, sendOne: Sending): Promise<{ sent: number; left: number }> {
  const startedIn = life
  let count = 0
  await ready()
  const again = heldUpNow()
  let write = next(shop, again)
  if (write) await saveNow().catch(() => undefined)
  // Read anew each time: what is made meanwhile goes out as well, and what was replaced does not.
  while (write) {
    const outcome: Outcome | 'heldUp' | null = namesNew(write.path + briefOf(write))
      ? { refused: tr(NOT_THERE) }
      : await sent(shop, write, sendOne)
    if (!outcome || !isStill(startedIn)) break
    if (outcome === 'heldUp') {
      holdUp(write)
      write = next(shop, again)
      continue
    }
    settle(shop, write, outcome)
    const done = write
    write = next(shop, again)
    // Sent again after a failed save, the write carries the same key and is done once.
    const isSaved = await saveNow().catch(() => false)
    if (!isStill(startedIn)) break
    if ('refused' in outcome) continue
    count++
    if (isSaved) await dropBody(done)
  }
  return { sent: count, left: current ? waiting(current, shop).length : 0 }
}

/** Sends what waits, oldest first, until the server is out of reach. */
export async function flushKept(
  shop: string | null,
  sendOne: Sending,
): Promise<{ sent: number; left: number }> {
  if (!shop) return { sent: 0, left: 0 }
  flushing ??= flush(shop, sendOne).finally(() => {
    flushing = null
  })
  return flushing
}
