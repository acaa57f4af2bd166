/*
 * A command line for whoever supports the shops of the server on this machine. The words after the
 * command choose a branch in `run`; `ask` sends the request and gives back the parsed answer,
 * which is printed as text. Lists are fetched with GET, while decisions and replies are posted. A
 * failure ends as one message and exit code 1.
 */
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import type { allArchives } from '../server/core/farewell/archives'
import type { guideNotes } from '../server/core/support/notes'
import type { waitingQuestions } from '../server/core/support/tickets'
import { derivedToken, keptSecret } from '../server/frame/tokens'
import { ROOT } from './packages.mjs'

const USAGE = `npm run support                            lists the deleted businesses that can come back
npm run support -- approve ID              brings one back into the shop that asked for it
npm run support -- refuse ID "REASON"      tells its owner why not
npm run support -- questions               lists what shops have asked
npm run support -- answer SHOP ID "TEXT"   answers one of these
npm run support -- ask SHOP ID "TEXT"      asks the shop for what is missing to answer it
npm run support -- notes                   lists what people told the guide, and what it could not do
For the server on this machine; TILL_PORT and TILL_DATA as it was started with.
`

const { positionals } = parseArgs({ allowPositionals: true })
/**
 * The names fit `approve` and `refuse`. For `answer SHOP ID "TEXT"` and `ask`, `id` holds the
 * shop, `reason` the question's ID and `answer` the text.
 */
const [decision, id, reason = null, answer] = positionals

const data = process.env.TILL_DATA ?? join(ROOT, '.data/server')
const address = `http://127.0.0.1:${process.env.TILL_PORT ?? 8100}/support`
/**
 * The token comes from the secret in the data folder, so with another TILL_DATA than the server's
 * the two would not match.
 */
const headers = { 'X-Support': derivedToken('support', keptSecret(join(data, 'secret'))) }

/** Anybody may have typed it: what moves the cursor could show a line that is not there, or hide one. */
const plainly = (_: string, value: unknown): unknown =>
  typeof value === 'string' ? value.replace(/\p{Cc}+/gu, ' ') : value

async function ask(path: string, body?: object): Promise<unknown> {
  const answer = await fetch(address + path, {
    headers,
    ...(body && { method: 'POST', body: JSON.stringify(body) }),
  }).catch((cause: unknown) => {
    // `fetch` rejects only when no answer comes. An answer with an error status goes on to the
    // lines below.
    throw new Error(`No server answers at ${address}. npm start starts one.`, { cause })
  })
  // Parsed before the status is looked at, because a refusal carries its reason in the body.
  // `plainly` sees each value on the way, so a line break followed by an escape character becomes
  // one space.
  const told: unknown = JSON.parse(await answer.text(), plainly)
  if (answer.ok) return told
  throw new Error(told && typeof told === 'object' && 'error' in told ? String(told.error) : '')
}

async function run(): Promise<void> {
  if (!decision) {
    const archives = (await ask('/archives')) as ReturnType<typeof allArchives>
    for (const { id: at, legalName, emails, request } of archives) {
      console.log(`${at}  ${request?.status ?? 'NOT ASKED'}  ${legalName}  ${emails.join(', ')}`)
    }
  } else if (id && (decision === 'approve' || (decision === 'refuse' && reason))) {
    // Both decisions go to the same path, and only the reason tells them apart: null approves, a
    // text refuses. A refusal without a reason does not get here but ends at the usage text.
    console.log(await ask(`/archives/${id}`, { reason: decision === 'refuse' ? reason : null }))
  } else if (decision === 'questions') {
    const questions = (await ask('/questions')) as ReturnType<typeof waitingQuestions>
    for (const { businessId, id: at, subject, messages } of questions) {
      console.log(`${businessId} ${at}  ${subject}\n  ${messages.at(-1)?.body}`)
    }
  } else if (decision === 'notes') {
    const notes = (await ask('/notes')) as ReturnType<typeof guideNotes>
    for (const { at, helpful, message, note } of notes) {
      const said = [message, note].filter(Boolean).join('\n  ')
      console.log(`${at.slice(0, 10)}  ${helpful ? 'helped' : 'did not help'}  ${said}`)
    }
  } else if ((decision === 'answer' || decision === 'ask') && id && reason && answer) {
    const asks = decision === 'ask'
    console.log(await ask(`/questions/${reason}`, { businessId: id, message: answer, asks }))
  } else {
    console.log(USAGE)
    process.exitCode = 1
  }
}

try {
  await run()
} catch (error) {
  console.error(error instanceof Error ? error.message : error)
  process.exitCode = 1
}
