import { isRecord } from '#/net/isRecord'
import { documents } from '#/platform/files'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { enqueue, type QueuedQuestion, sameQuestion } from '#/assistant/rules/queuedQuestions'

const FILE = 'guide-queue.json'

let queue: readonly QueuedQuestion[] = []

const isQuestion = (value: unknown): value is QueuedQuestion =>
  isRecord(value) && typeof value['message'] === 'string'

async function read(): Promise<void> {
  const kept: unknown = JSON.parse((await documents.readText(FILE)) ?? '[]')
  const old = Array.isArray(kept) ? kept.filter(isQuestion) : []
  // What was asked while the file was read is newer.
  queue = queue.reduce(enqueue<QueuedQuestion>, old)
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

export async function queueQuestion(question: QueuedQuestion): Promise<void> {
  await queuedQuestions()
  queue = enqueue(queue, question)
  await save()
}

/** Each leaves by itself, once it is answered: a signal that comes and goes loses none. */
export async function endQuestion(message: string): Promise<void> {
  queue = queue.filter((one) => !sameQuestion(one.message, message))
  await save()
}

/** What one asked is no business of who signs in next. */
forgetWithShop(async () => {
  queue = []
  await documents.remove(FILE)
})
