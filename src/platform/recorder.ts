import type { AudioRecorder } from 'expo-audio'
import { Directory, File, Paths } from 'expo-file-system'
import type { Recorder } from './recorder.types'

export type { Recorder } from './recorder.types'

/** Small enough to send over a weak signal, and good enough to understand words. */
const SPOKEN = {
  extension: '.m4a',
  sampleRate: 16_000,
  numberOfChannels: 1,
  bitRate: 48_000,
  isMeteringEnabled: true,
  outputFormat: 'mpeg4',
  audioEncoder: 'aac',
  audioSource: 'voice_communication',
}

/** Loaded with the first word that somebody speaks. */
const audio = () => import('expo-audio')

/** Asks for the microphone; false where the person says no. */
export async function askMicrophone(): Promise<boolean> {
  const { requestRecordingPermissionsAsync } = await audio()
  return (await requestRecordingPermissionsAsync()).granted
}

let isSwept = false

/** An application that was ended while somebody spoke has left what they said. */
function sweepOnce(): void {
  if (isSwept) return
  isSwept = true
  const left = new Directory(Paths.cache, 'Audio')
  if (left.exists) left.delete()
}

/** Android says it of a recording that ended before any sound came: it leaves a file that nothing can read. */
const hasNoSound = (ended: unknown): boolean =>
  typeof ended === 'object' && ended !== null && !('url' in ended)

export async function openRecorder(): Promise<Recorder> {
  const { AudioModule, setAudioModeAsync } = await audio()
  sweepOnce()
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true })
  const recorder: AudioRecorder = new AudioModule.AudioRecorder(SPOKEN)
  // The system holds a recording while another application is on show. It is none for `isRecording` then, but what
  // was said is there, and no other can begin before it has ended.
  let isBegun = false
  return {
    async start() {
      await recorder.prepareToRecordAsync()
      isBegun = true
      recorder.record()
    },
    level: () => recorder.getStatus().metering,
    async stop() {
      if (!isBegun) return null
      isBegun = false
      const ended: unknown = await recorder.stop()
      const { uri } = recorder
      if (!uri || !hasNoSound(ended)) return uri
      await dropSound(uri)
      return null
    },
    close: () => recorder.release(),
  }
}

export const readSound = (uri: string): Promise<Uint8Array<ArrayBuffer>> => new File(uri).bytes()

/** What somebody said is nobody's to keep. */
export async function dropSound(uri: string): Promise<void> {
  const file = new File(uri)
  if (file.exists) file.delete()
}
