import { openRecorder, type Recorder } from '#/platform/recorder'
import { dropRecording } from './transcribeAudio'
import { type Gate, gateStart, gateStep } from './rules/voiceGate'

const STEP_MS = 100
/** Quiet after which a piece with speech is closed. */
const PIECE_QUIET_MS = 1500
/** A piece without a word is thrown away after so long. */
const EMPTY_PIECE_MS = 2500

/**
 * One listening, from the press to its end, in pieces that are cut where nobody speaks. What is done with the
 * recorder happens one after the other: an end that comes during a cut waits for it.
 */
export class Take {
  readonly #recorder: Recorder
  readonly #onStop: () => void
  readonly #pieces: string[] = []
  #gate: Gate = gateStart(Date.now())
  #hasSpeech = false
  #pieceAt = Date.now()
  #isBusy = false
  #timer: ReturnType<typeof setInterval> | undefined
  #work: Promise<void> = Promise.resolve()

  private constructor(recorder: Recorder, onStop: () => void) {
    this.#recorder = recorder
    this.#onStop = onStop
  }

  /** @param onStop nobody speaks any more, or the recorder fails: the take is to be ended */
  static async begin(onStop: () => void): Promise<Take> {
    const take = new Take(await openRecorder(), onStop)
    take.#gate = gateStart(Date.now())
    try {
      await take.#openPiece()
    } catch (error) {
      take.#recorder.close()
      throw error
    }
    take.#timer = setInterval(() => take.#listen(), STEP_MS)
    return take
  }

  async #openPiece(): Promise<void> {
    await this.#recorder.start()
    this.#hasSpeech = this.#gate.speaking
    this.#pieceAt = Date.now()
  }

  async #closePiece(isKept: boolean): Promise<void> {
    const uri = await this.#recorder.stop()
    if (!uri) return
    if (isKept) this.#pieces.push(uri)
    else await dropRecording(uri)
  }

  #listen(): void {
    if (this.#isBusy) return
    const now = Date.now()
    const { state, action } = gateStep(this.#gate, this.#recorder.level() ?? -160, now)
    this.#gate = state
    if (action === 'stop') return this.#onStop()
    if (action === 'resume') this.#hasSpeech = true
    const quietMs = now - (state.lastVoiceAt ?? state.startedAt)
    const isCut =
      action === 'cut' ||
      action === 'cutKeep' ||
      (this.#hasSpeech && !state.speaking && quietMs >= PIECE_QUIET_MS)
    const isEmpty = !this.#hasSpeech && now - this.#pieceAt >= EMPTY_PIECE_MS
    if (isCut || isEmpty) this.#renew(isCut)
    return undefined
  }

  #renew(isKept: boolean): void {
    this.#isBusy = true
    this.#work = (async () => {
      try {
        await this.#closePiece(isKept)
        await this.#openPiece()
        this.#isBusy = false
      } catch {
        this.#onStop()
      }
    })()
  }

  /** The pieces in which somebody spoke, in their order; what is not sent is gone. */
  async end(isSent: boolean): Promise<readonly string[]> {
    clearInterval(this.#timer)
    await this.#work
    await this.#closePiece(isSent && this.#hasSpeech).catch(() => undefined)
    this.#recorder.close()
    if (isSent) return this.#pieces
    await Promise.all(this.#pieces.map(dropRecording))
    return []
  }
}
