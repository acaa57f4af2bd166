import { detectChange } from '#/assistant/answers/detectChange'
import { answerFromMap, refusalReply } from '#/assistant/answers/engine'
import { readQuestion } from '#/assistant/answers/readQuestion'
import { recordWork } from '#/assistant/answers/recordWork'
import { hasMapWords, mapSay } from '#/assistant/answers/say'
import { type GuideIndex, search } from '#/assistant/answers/search'
import { answerFromTopics } from '#/assistant/answers/topics'
import { tradeWork } from '#/assistant/answers/tradeWork'
import { type GuideReply, onThisPhone } from '#/assistant/rules/guideReply'
import type { MessageLang } from '#/assistant/rules/languages'
import { TRADE_TASKS } from '#/assistant/rules/tradeTasks'
import { getLang, tr } from '#/i18n/tr'
import { guideUnmet } from '../client'
import type { GuideWorld } from '../GuideTalk'

interface Asked {
  message: string
  lang: MessageLang
  /** The guide's row of the screen it was asked on. */
  screen: string
  /** The server cannot be asked, may not be, or does not know. */
  noAi: boolean
  /** A card is open: "UPI" answers what it has asked. */
  isOnCard?: boolean
}

/** What this phone can answer by itself; null for what only the server may know. */
export function askLocally(
  index: GuideIndex,
  { online, screens, trade, sections }: GuideWorld,
  { message, lang, screen, noAi, isOnCard = false }: Asked,
): GuideReply | null {
  if (!hasMapWords(lang) || recordWork(message)) return null
  const task = tradeWork(message)
  if (task && screens.some(({ id }) => id === TRADE_TASKS[task].screen)) return null

  const context = { lang, appLang: getLang(), tr }
  const found = detectChange(message)
  if (found?.kind === 'offer') {
    const say = mapSay(`change_${found.change.setting}`, lang)
    return onThisPhone(lang, { kind: 'change', change: found.change, say })
  }
  if (!found) {
    const topic = answerFromTopics(index, message, { ...context, noAi, shop: { trade, sections } })
    if (topic || (isOnCard && readQuestion(message).isName)) return topic
    return answerFromMap(index, message, { ...context, current: screen })
  }
  const [best] = search(index, readQuestion(found.find), screen)
  const node = best && best.coverage >= 0.5 ? best.node.id : null
  // It may be about one of the shop's records, which only the server knows by name.
  if (node === null && !noAi) return null
  const reply = refusalReply(index, node, context)
  if (reply && online && !noAi) {
    guideUnmet({ message, lang: getLang(), screen, reason: 'cannot', topic: 'blocked_setting' })
      // It only tells the makers what is asked for.
      .catch(() => undefined)
  }
  return reply
}
