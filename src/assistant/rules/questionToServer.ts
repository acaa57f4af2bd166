import type { GuideSetting } from './guideCan'
import type { ServerScreen } from './guideReply'
import type { MessageLang } from './languages'
import type { PendingDraft } from './pendingOf'
import type { PreparedAction } from './preparedAction'

/** A question as it goes to `POST /agent/guide/ask`, which answers with a `GuideReply`. */
export interface QuestionToServer {
  readonly message: string
  /** What the application speaks; the answer follows the question. */
  readonly lang: string
  readonly screen?: string
  /** Of the bill that is on show. */
  readonly invoiceId?: string
  /** Where it may lead to. */
  readonly registry: readonly ServerScreen[]
  readonly can: readonly PreparedAction['action'][]
  readonly changes: readonly GuideSetting[]
  /** The language of a spoken question, and its words in their own script. */
  readonly spoken?: MessageLang
  readonly asSpoken?: string
  /** The card that is still open: the question may be about it. */
  readonly pending?: PendingDraft
  readonly app: 'android'
}

/** What nothing here serves: `POST /agent/guide/unmet`. */
export interface UnmetQuestion {
  readonly message: string
  readonly lang: string
  readonly screen?: string
  readonly reason?: 'cannot'
  readonly topic?: string
  readonly app: 'android'
}

/** Whether an answer helped: `POST /agent/guide/feedback`. */
export interface GuideFeedback {
  readonly helpful: boolean
  readonly kind: 'change' | 'prepare' | 'figures' | 'navigate' | 'answer'
  readonly via: 'map' | 'ai'
  readonly lang: string
  readonly screen?: string
  /** Only of an answer that did not help. */
  readonly message?: string
  readonly note?: string
  readonly topic?: string
  readonly app: 'android'
}
