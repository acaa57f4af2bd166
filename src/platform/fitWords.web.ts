/** Letters are not narrower by just the share by which they are smaller. */
const TRIES = 3

/** Shrinks a line until its box holds it, which react-native-web leaves to the page: "₹12,70,7…" is no amount. */
export function fitWords(words: unknown, least: number): void {
  if (!(words instanceof HTMLElement)) return
  words.style.removeProperty('font-size')
  const whole = Number.parseFloat(getComputedStyle(words).fontSize)
  let share = 1
  for (let tries = 0; tries < TRIES && words.scrollWidth > words.clientWidth; tries += 1) {
    // The widths are told in whole points.
    share = Math.max(least, (share * (words.clientWidth - 1)) / words.scrollWidth)
    words.style.fontSize = `${whole * share}px`
  }
}
