/** Letters are not narrower by just the share by which they are smaller. */
const TRIES = 3

/** The lines to fit before the next picture, each with its smallest share. */
const waiting = new Map<HTMLElement, number>()

/**
 * Shrinks a line until its box holds it, which react-native-web leaves to the page: "₹12,70,7…" is no amount. It is
 * measured just before the picture: at once, the browser would lay out the whole page in the middle of each scan.
 */
export function fitWords(words: unknown, least: number): void {
  if (!(words instanceof HTMLElement)) return
  if (waiting.size === 0) requestAnimationFrame(fitAll)
  waiting.set(words, least)
}

function fitAll(): void {
  const all = [...waiting]
  waiting.clear()
  for (const [words, least] of all) fit(words, least)
}

function fit(words: HTMLElement, least: number): void {
  words.style.removeProperty('font-size')
  const whole = Number.parseFloat(getComputedStyle(words).fontSize)
  let share = 1
  for (let tries = 0; tries < TRIES && words.scrollWidth > words.clientWidth; tries += 1) {
    // The widths are told in whole points.
    share = Math.max(least, (share * (words.clientWidth - 1)) / words.scrollWidth)
    words.style.fontSize = `${whole * share}px`
  }
}
