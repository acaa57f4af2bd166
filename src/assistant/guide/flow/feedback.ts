/*
 * Reports what a person thought of an answer and marks the entry in the talk accordingly.
 * `sendFeedback` marks first and lets the request run unwatched, whereas `notWanted` waits for the
 * server and shows on the entry whether it was noted.
 */
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { GuideFeedback } from '#/assistant/rules/questionToServer'
import { getLang, tr } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { guideFeedback, guideUnmet } from '../client'
import type { GuideEntry, GuideTalk } from '../GuideTalk'

/**
 * The order decides for a reply that fits several: one with both a change and figures counts as
 * `change`.
 */
function kindOf({ change, kind, figures }: GuideReply): GuideFeedback['kind'] {
  if (change) return 'change'
  if (kind === 'prepare') return 'prepare'
  if (figures) return 'figures'
  return kind === 'navigate' ? 'navigate' : 'answer'
}

/** What it was about, in a form that holds nothing of the shop. */
function topicOf({ change, prepared, figures, anchor, route }: GuideReply): string {
  // The first that is not null or undefined wins. Other characters than those listed become
  // underscores, so `a b/c` turns into `a_b_c`, cut at 40.
  const topic = change?.setting ?? prepared?.action ?? figures?.topic ?? anchor ?? route ?? ''
  return topic.replace(/[^A-Za-z0-9_.-]/g, '_').slice(0, 40)
}

export function sendFeedback(
  talk: GuideTalk,
  { id, q, reply, via = 'ai' }: GuideEntry,
  helpful: boolean,
  note = '',
): void {
  // Marked before the reply is looked at, so an entry without one also counts as answered, though
  // nothing is sent for it.
  talk.patch(id, { fed: helpful ? 'up' : 'sent' })
  if (talk.state.toast === id) talk.set({ toast: null })
  if (!reply) return
  const topic = topicOf(reply)
  // The question itself goes along only when the answer did not help; an empty note or topic is
  // left out altogether.
  guideFeedback({
    helpful,
    kind: kindOf(reply),
    via,
    lang: getLang(),
    screen: talk.screenId,
    ...(!helpful && { message: q }),
    ...(note.trim() && { note: note.trim() }),
    ...(topic && { topic }),
  })
    // Nobody waits for it.
    .catch(() => undefined)
}

export async function notWanted(talk: GuideTalk, { id, q }: GuideEntry): Promise<void> {
  try {
    await guideUnmet({ message: q, lang: getLang(), screen: talk.screenId })
    talk.patch(id, { noted: true })
  } catch (error) {
    // Only an `ApiError` has its own message shown; any other failure, or an empty message, gets
    // the general sentence.
    const said = error instanceof ApiError ? error.message : ''
    talk.patch(id, { error: said || tr('Could not save that') })
  }
}
