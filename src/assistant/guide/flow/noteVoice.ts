import type { GuideReply } from '#/assistant/rules/guideReply'
import { replyLangOf } from '#/assistant/rules/languages'
import { pickVoice } from '#/assistant/voice/rules/speechText'
import type { GuideTalk } from '../GuideTalk'

/** Says once for each language that the device does not speak it. */
export function noteVoice(talk: GuideTalk, id: number, reply: GuideReply): void {
  const { voices } = talk.state
  const lang = replyLangOf(reply)
  if (!voices?.length || talk.voiceless.has(lang) || pickVoice(voices, lang)) return
  talk.voiceless.add(lang)
  talk.patch(id, { noVoice: lang })
}
