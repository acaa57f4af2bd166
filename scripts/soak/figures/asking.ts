import type { GuideReply } from '#/assistant/rules/guideReply'
import { sumOf } from '#/billing/sumOf'
import { setOutbox } from '#server/core/alerts/outbox'
import type { Life } from './life'

/** What a place says, in paise; null where this shop has no such place. */
export type Ask = (life: Life) => Promise<number | null>

/** Many places are drawn from one answer: it is asked for once an evening. */
async function read<Data>({ ask, answers }: Life, path: string): Promise<Data> {
  if (!answers.has(path)) {
    const { data, error } = await ask(`GET ${path}`)
    if (error) throw new Error(`${path}: ${error}`)
    answers.set(path, data)
  }
  return answers.get(path) as Data
}

/** A figure of the answer from which a screen is drawn. */
export const screen =
  <Data>(path: string | ((life: Life) => string), tell: (data: Data) => number): Ask =>
  async (life) =>
    tell(await read<Data>(life, typeof path === 'string' ? path : path(life)))

/** What the pages of all parties say, in one sum. */
export const pages =
  <Data>(path: (id: string) => string, tell: (data: Data) => number): Ask =>
  async (life) => {
    const suppliers = life.suppliers.flatMap(({ contactId }) => contactId ?? [])
    const said: number[] = []
    for (const id of new Set([...life.customers, ...suppliers])) {
      said.push(tell(await read<Data>(life, path(id))))
    }
    return sumOf(said, (paise) => paise)
  }

/** The first sum of a sentence. One that names none says that there is nothing. */
export function paiseIn(text: string): number {
  const [, minus = '', rupees = '0', paise = ''] = /(-?)₹([\d,]+)(?:\.(\d\d?))?/.exec(text) ?? []
  return Number(`${minus}${rupees.replaceAll(',', '')}${paise.padEnd(2, '0')}`)
}

export const guide =
  (message: string): Ask =>
  async ({ ask }) =>
    paiseIn((await ask<GuideReply>('POST /agent/guide/ask', { message })).data.say)

/** What the shop is written every morning. */
export const dailyMessage =
  (about: string): Ask =>
  async ({ ask }) => {
    let parts: string[] = []
    setOutbox((_, text) => void (parts = text.split(' | ')))
    await ask('POST /insights/daily-report/sample', {})
    return paiseIn(parts.find((part) => part.startsWith(about)) ?? '')
  }

/** What customers read, each behind a link of their own. */
export const balanceLinks: Ask = async ({ app, ask, customers }) => {
  let paise = 0
  for (const id of customers) {
    const { data } = await ask<{ url: string } | undefined>(`POST /contacts/${id}/balance-link`, {})
    if (data) paise += paiseIn(await (await app.request(new URL(data.url).pathname)).text())
  }
  return paise
}

/** A place that leaves something out on purpose, or has it in: by its name, and as much as it is. */
export const but =
  (ask: Ask, parts: Readonly<Record<string, Ask>>): Ask =>
  async (life) => {
    let paise = await ask(life)
    for (const part of Object.values(parts)) {
      if (paise !== null) paise += (await part(life)) ?? 0
    }
    return paise
  }

export const less =
  (place: Ask): Ask =>
  async (life) =>
    0 - ((await place(life)) ?? 0)

/** A place that only some shops have. */
export const only =
  (has: (life: Life) => boolean, ask: Ask): Ask =>
  async (life) =>
    has(life) ? ask(life) : null
