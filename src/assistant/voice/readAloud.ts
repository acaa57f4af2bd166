import type { GuideReply } from '../rules/guideReply'
import type { MessageLang } from '../rules/languages'

// Until speech is here, no device has a voice.

export interface SpeechVoice {
  readonly id: string
  readonly name: string
  /** Such as "hi-IN". */
  readonly lang: string
  /** It speaks without the internet. */
  readonly local: boolean
}

/** Asked for each time the sheet opens; null on a device that cannot speak. */
export const loadVoices = async (): Promise<readonly SpeechVoice[] | null> => null

export const pickVoice = (
  _voices: readonly SpeechVoice[],
  _lang: MessageLang,
): SpeechVoice | null => null

/** Says the answer and, of prepared work, what is in it. False where no voice speaks its language. */
export const readAloud = (_reply: GuideReply, _voices: readonly SpeechVoice[] | null): boolean =>
  false
