import { vibrate } from './vibrate'

let audio: AudioContext | null = null

/** Heard by a cashier who looks at the goods: the last code was not taken. */
export function beep(): void {
  vibrate(60, 80, 60)
  if (!('AudioContext' in globalThis)) return
  audio ??= new AudioContext()
  const tone = audio.createOscillator()
  tone.type = 'square'
  tone.frequency.value = 220
  tone.connect(audio.destination)
  tone.start()
  tone.stop(audio.currentTime + 0.25)
}
