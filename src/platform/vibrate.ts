import { Vibration } from 'react-native'

/** Milliseconds of buzzing and of rest, in turn. */
export function vibrate(...pattern: readonly number[]): void {
  // The phone's own patterns begin with a rest.
  Vibration.vibrate([0, ...pattern])
}
