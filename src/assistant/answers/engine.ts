import type { Lang } from '#/i18n/tr'
import type { GuideReply, ServerScreen } from '../rules/guideReply'
import type { GuideScreen } from '../rules/guideScreen'
import type { GuideLang, MessageLang } from '../rules/languages'
import { searchScreens } from '../rules/searchScreens'
import { serverScreenOf } from '../rules/serverScreens'

// Until the words of the four languages are here, every question goes to the server.

/** What a question is looked up in: the shop's screens with all their words. */
export interface GuideIndex {
  readonly screens: readonly GuideScreen[]
}

export interface AnswerContext {
  /** The language of the question. */
  readonly lang: MessageLang
  readonly appLang: Lang
  readonly tr: (text: string, lang?: Lang) => string
}

export const buildIndex = (
  screens: readonly GuideScreen[],
  _tr: AnswerContext['tr'],
): GuideIndex => ({ screens })

export const hasMapWords = (_lang: MessageLang): _lang is GuideLang => false

/** The fixed sentence of an offer, such as "change_theme". */
export const mapSay = (_key: string, _lang: GuideLang): string => ''

/** A question as it is looked up. */
export interface GuideQuestion {
  readonly content: readonly string[]
}

export interface GuideHit {
  readonly node: { readonly id: string }
  readonly score: number
  /** How much of the question it covers, up to 1. */
  readonly coverage: number
}

export const readQuestion = (_message: string): GuideQuestion => ({ content: [] })

/** The places that fit a question, the best first. */
export const search = (
  _index: GuideIndex,
  _question: GuideQuestion,
  _current: string | null,
): readonly GuideHit[] => []

export const answerFromMap = (
  _index: GuideIndex,
  _message: string,
  _context: AnswerContext & { current: string | null },
): GuideReply | null => null

export const replyForNode = (
  _index: GuideIndex,
  _node: string,
  _context: AnswerContext,
): GuideReply | null => null

/** Refuses a change, and shows where it can be made: at a node of the index, where there is one. */
export const refusalReply = (
  _index: GuideIndex,
  _node: string | null,
  _context: AnswerContext,
): GuideReply | null => null

/** The rows that go with a question to the server. */
export const sliceForServer = (
  screens: readonly GuideScreen[],
  _index: GuideIndex,
  message: string,
  current: string | null,
  translate: (text: string) => string,
  lang: Lang,
  atMost = 6,
): ServerScreen[] => {
  const found = searchScreens(screens, message, translate, atMost)
  const here = screens.filter(({ id }) => id === current)
  return [...new Set([...found, ...here])].map((one) => serverScreenOf(one, translate, lang))
}
