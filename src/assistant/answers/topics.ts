import type { GuideReply } from '../rules/guideReply'
import type { AnswerContext, GuideIndex } from './engine'

// Until the topics are here, none answers.

export interface TopicContext extends AnswerContext {
  readonly shop: { readonly trade: string | null; readonly sections: readonly string[] }
  /** The server cannot be asked. */
  readonly noAi: boolean
}

export const answerFromTopics = (
  _index: GuideIndex,
  _message: string,
  _context: TopicContext,
): GuideReply | null => null
