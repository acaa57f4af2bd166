import type { AudioRecorder } from 'expo-audio'
import { File } from 'expo-file-system'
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

export async function openRecorder(): Promise<Recorder> {
  const { AudioModule, setAudioModeAsync } = await audio()
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true })
  const recorder: AudioRecorder = new AudioModule.AudioRecorder(SPOKEN)
  return {
    async start() {
      await recorder.prepareToRecordAsync()
      recorder.record()
    },
    level: () => recorder.getStatus().metering,
    async stop() {
      if (!recorder.isRecording) return null
      await recorder.stop()
      return recorder.uri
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
