import { hangsOn, nameOf, type QueuedWrite } from './model'
import { idIn, recordPathOf, withoutQuery } from './paths'

/** What stands before the server did not let these through, though the server itself answered. */
const heldUp = new Set<string>()

export const holdUp = (write: QueuedWrite): void => void heldUp.add(nameOf(write))

export const heldUpNow = (): string[] => [...heldUp]

/** The next try of one. */
export const letGo = (name: string): void => void heldUp.delete(name)

/** Nothing else is built on a photo. */
const isPhoto = ({ path }: QueuedWrite): boolean => withoutQuery(path).endsWith('/photos')

function isOfSameRecord(path: string, { method, path: older }: QueuedWrite): boolean {
  if (idIn(path) !== undefined) return recordPathOf(path) === recordPathOf(older)
  return method !== 'POST' && withoutQuery(path) === withoutQuery(older)
}

/** Whether something has to come after an older write: it is done with the same record, or with what that makes. */
const comesAfter = (write: Pick<QueuedWrite, 'path' | 'body' | 'brief'>, older: QueuedWrite) =>
  hangsOn(write, older) || (!isPhoto(older) && isOfSameRecord(write.path, older))

/** The writes that wait for nothing but their turn: neither held up, nor behind one that is. */
export function freeOf(queue: readonly QueuedWrite[]): readonly QueuedWrite[] {
  const held: QueuedWrite[] = []
  return queue.filter((write) => {
    const isHeld = heldUp.has(nameOf(write)) || held.some((older) => comesAfter(write, older))
    if (isHeld) held.push(write)
    return !isHeld
  })
}

/** Whether what is done at this path has to wait for one of these writes. */
export function isBehind(path: string, queue: readonly QueuedWrite[]): boolean {
  const free = new Set(freeOf(queue))
  return queue.some((write) => free.has(write) || comesAfter({ path, body: null }, write))
}
