import type { Voice, WebVoice } from 'expo-speech'

export interface SpeechVoice {
  readonly id: string
  readonly name: string
  /** Such as "hi-IN". */
  readonly lang: string
  /** It speaks without the internet. */
  readonly local: boolean
}

const speech = () => import('expo-speech')

// Android only tells by the name of a voice that it is far away: "hi-in-x-hia-network".
const isLocal = (voice: Voice | WebVoice): boolean =>
  'localService' in voice ? voice.localService : !/network/i.test(voice.identifier)

/** Null on a device that cannot speak. */
export async function voicesHere(): Promise<readonly SpeechVoice[] | null> {
  try {
    const { getAvailableVoicesAsync } = await speech()
    return (await getAvailableVoicesAsync()).map((voice) => ({
      id: voice.identifier,
      name: voice.name,
      lang: voice.language,
      local: isLocal(voice),
    }))
  } catch {
    return null
  }
}

interface Said {
  /** Without one the device's own for the language. */
  voice?: SpeechVoice
  lang: string
  rate?: number
}

/** Settles once it is said; false where it was stopped, or could not be said. */
export async function say(text: string, { voice, lang, rate }: Said): Promise<boolean> {
  const { speak } = await speech()
  return new Promise((settle) => {
    speak(text, {
      ...(voice && { voice: voice.id }),
      ...(rate && { rate }),
      language: lang,
      onDone: () => settle(true),
      onStopped: () => settle(false),
      onError: () => settle(false),
    })
  })
}

export async function hush(): Promise<void> {
  const { stop } = await speech()
  await stop()
}
