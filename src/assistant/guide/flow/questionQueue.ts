import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { enqueue, type QueuedQuestion } from '#/assistant/rules/queuedQuestions'

const FILE = 'guide-queue.json'

/** A morning's sales and payments, told to the guide while the line is down: none makes room for another. */
const MOST = 200

let queue: readonly QueuedQuestion[] = []

const isQuestion = (value: unknown): value is QueuedQuestion =>
  isRecord(value) && typeof value['message'] === 'string'

async function read(): Promise<void> {
  const kept: unknown = JSON.parse((await documents.readText(FILE)) ?? '[]')
  const old = Array.isArray(kept) ? kept.filter(isQuestion) : []
  // What was asked while the file was read is newer.
  queue = [...old, ...queue].slice(-MOST)
}

const start = (): Promise<void> =>
  read().catch(() => {
    // Then nothing waits but what is asked from now on.
  })

let reading: Promise<void> | null = null

const save = (): Promise<void> =>
  documents.write(FILE, JSON.stringify(queue)).catch(() => {
    // They still wait for as long as the application runs.
  })

export async function queuedQuestions(): Promise<readonly QueuedQuestion[]> {
  await (reading ??= start())
  return queue
}

/** @param isDeed it tells of something that was done, and may be done again in the same words */
export async function queueQuestion(question: QueuedQuestion, isDeed: boolean): Promise<void> {
  await queuedQuestions()
  queue = isDeed ? [...queue, question].slice(-MOST) : enqueue(queue, question, MOST)
  await save()
}

/** Each leaves by itself, once it is answered: a signal that comes and goes loses none. */
export async function endQuestion(question: QueuedQuestion): Promise<void> {
  queue = queue.filter((one) => one !== question)
  await save()
}

/** What one asked is no business of who signs in next. */
forgetWithShop(async () => {
  queue = []
  await documents.remove(FILE)
})
