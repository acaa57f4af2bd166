/** Shrinks a line until its box holds it, which react-native-web leaves to the page: "₹12,70,7…" is no amount. */
export function fitWords(words: unknown, least: number): void {
  if (!(words instanceof HTMLElement)) return
  words.style.removeProperty('font-size')
  const { clientWidth, scrollWidth } = words
  if (scrollWidth <= clientWidth) return
  const size = Number.parseFloat(getComputedStyle(words).fontSize)
  // The widths are told in whole points.
  const share = Math.max(least, (clientWidth - 1) / scrollWidth)
  words.style.fontSize = `${size * share}px`
}
