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

/** In parts of a point: rounded to whole ones, a line that is cut off looks as if it fitted. */
function widthsOf(words: HTMLElement): { room: number; text: number } {
  const { paddingLeft, paddingRight } = getComputedStyle(words)
  const padding = Number.parseFloat(paddingLeft) + Number.parseFloat(paddingRight)
  const all = document.createRange()
  all.selectNodeContents(words)
  return {
    room: words.getBoundingClientRect().width - padding,
    text: all.getBoundingClientRect().width,
  }
}

function fit(words: HTMLElement, least: number): void {
  words.style.removeProperty('font-size')
  const whole = Number.parseFloat(getComputedStyle(words).fontSize)
  let share = 1
  for (let tries = 0; tries < TRIES; tries += 1) {
    const { room, text } = widthsOf(words)
    if (text <= room) return
    share = Math.max(least, (share * (room - 0.5)) / text)
    words.style.fontSize = `${whole * share}px`
  }
}
