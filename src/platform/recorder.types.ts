/** What a microphone hears, in one recording after the other. */
export interface Recorder {
  start: () => Promise<void>
  /** In dB below the loudest; undefined while nothing is heard. */
  level: () => number | undefined
  /** Where the recording lies; null where there is none. */
  stop: () => Promise<string | null>
  /** Lets the microphone go. Between two recordings it stays open, so that no word is lost. */
  close: () => void
}
