/** Milliseconds of buzzing and of rest, in turn. Only phones' browsers do it. */
export function vibrate(...pattern: readonly number[]): void {
  if ('vibrate' in navigator) navigator.vibrate([...pattern])
}
