/*
 * Records speech in the browser. One microphone stream, opened with the recorder, feeds a level
 * meter and a new `MediaRecorder` for each recording, until `close` ends both. `stop` puts the
 * sound into a map in memory and returns a name, which `readSound` and `dropSound` take as they
 * would a file's address. The sound stays in the map until it is dropped.
 */
import type { Recorder } from './recorder.types'

export type { Recorder } from './recorder.types'

const WANTED = { audio: { channelCount: 1, echoCancellation: true, noiseSuppression: true } }

/** What was recorded and is not read yet, by the names that stand for files here. */
const sounds = new Map<string, Blob>()
let made = 0

async function microphone(): Promise<MediaStream | null> {
  try {
    return await navigator.mediaDevices.getUserMedia(WANTED)
  } catch {
    return null
  }
}

const hangUp = (stream: MediaStream | null): void => {
  for (const track of stream?.getTracks() ?? []) track.stop()
}

/** Asks for the microphone; false where the person says no. */
export async function askMicrophone(): Promise<boolean> {
  const stream = await microphone()
  // Asking has opened the microphone, so it is closed again at once.
  hangUp(stream)
  return stream !== null
}

/** How loud a stream is, in dB below the loudest. */
function meterOf(stream: MediaStream) {
  const context = new AudioContext()
  const analyser = context.createAnalyser()
  context.createMediaStreamSource(stream).connect(analyser)
  const samples = new Float32Array(analyser.fftSize)
  return {
    level: () => {
      analyser.getFloatTimeDomainData(samples)
      // The mean of the squares: samples that are all 0.1 give 0.01, and so -20 dB. Pure silence
      // has no logarithm, hence undefined.
      const power = samples.reduce((sum, one) => sum + one * one, 0) / samples.length
      return power > 0 ? 10 * Math.log10(power) : undefined
    },
    close: () => void context.close(),
  }
}

export async function openRecorder(): Promise<Recorder> {
  const stream = await microphone()
  if (!stream) throw new Error('There is no microphone')
  const meter = meterOf(stream)
  let running: MediaRecorder | null = null
  return {
    async start() {
      running = new MediaRecorder(stream, { audioBitsPerSecond: 48_000 })
      running.start()
    },
    level: meter.level,
    async stop() {
      const media = running
      if (!media) return null
      // Cleared before the wait, so that a second `stop` meanwhile returns null.
      running = null
      const heard = new Promise<Blob>((settle) => {
        media.addEventListener('dataavailable', ({ data }) => settle(data), { once: true })
      })
      // Started without a time slice, the recorder hands over the whole sound in one event after
      // this call, so the listener has to be there before.
      media.stop()
      const sound = await heard
      made += 1
      const name = `sound-${made}`
      sounds.set(name, sound)
      return name
    },
    close() {
      meter.close()
      hangUp(stream)
    },
  }
}

/**
 * An unknown or dropped name gives an empty array, not an error.
 */
export const readSound = async (name: string): Promise<Uint8Array<ArrayBuffer>> =>
  new Uint8Array((await sounds.get(name)?.arrayBuffer()) ?? new ArrayBuffer(0))

/** What somebody said is nobody's to keep. */
export async function dropSound(name: string): Promise<void> {
  sounds.delete(name)
}
