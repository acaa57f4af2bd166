/*
 * Runs the phone's recorder against a fake expo-audio, which refuses to prepare twice without a
 * stop between, and a fake file system, which only notes what is deleted. One recorder goes
 * through an interrupted recording, one without sound, and a stop with nothing begun.
 */
import { expect, it, vi } from 'vitest'
import type * as Recorders from './recorder'

/** As Android's does: the system holds it while another application is on show, and a second cannot begin then. */
class AudioRecorder {
  static hasSound = true
  static last: AudioRecorder
  isRecording = false
  #isPrepared = false
  uri = ''

  constructor() {
    AudioRecorder.last = this
  }

  async prepareToRecordAsync() {
    if (this.#isPrepared) throw new Error('It is prepared already')
    this.#isPrepared = true
    this.uri = `file:///cache/${Math.random()}.m4a`
  }

  record() {
    this.isRecording = true
  }

  async stop() {
    this.#isPrepared = false
    this.isRecording = false
    return AudioRecorder.hasSound ? { url: this.uri } : {}
  }

  release() {}
}

const dropped: string[] = []
// Vitest lifts this call above the imports. The factory may still use the class, because it runs
// only when the test opens the recorder.
vi.mock('expo-audio', () => ({
  AudioModule: { AudioRecorder },
  setAudioModeAsync: async () => undefined,
}))
vi.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  Directory: class {
    readonly exists = true
    delete() {
      dropped.push('what was left')
    }
  },
  File: class {
    readonly exists = true
    readonly uri: string
    constructor(uri: string) {
      this.uri = uri
    }
    delete() {
      dropped.push(this.uri)
    }
  },
}))

/** The phone's, and not its twin for the browser, which tests get otherwise. */
const PHONES = './recorder.ts'

it('keeps what was said before another application came, and goes on after it', async () => {
  const { openRecorder } = (await import(PHONES)) as typeof Recorders
  const recorder = await openRecorder()
  await recorder.start()
  // The recording now looks ended although nobody stopped it; a `stop` that relied on
  // `isRecording` would lose its file.
  AudioRecorder.last.isRecording = false
  const first = await recorder.stop()
  expect(first).toMatch(/m4a$/)
  await recorder.start()
  AudioRecorder.hasSound = false
  expect(await recorder.stop()).toBeNull()
  // Opening swept the folder first, then the soundless file went. The first recording is not among
  // them.
  expect(dropped).toEqual(['what was left', AudioRecorder.last.uri])
  expect(await recorder.stop()).toBeNull()
})
