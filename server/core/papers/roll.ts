/** The paper of receipt printers in millimetres, by the names that phones give it. */
const WIDTHS: Readonly<Record<string, number>> = {
  THERMAL_80: 80,
  THERMAL_58: 58,
  ROLL80: 80,
  ROLL58: 58,
}
const MARGIN_MM = 3

export const rollWidth = (paper: string | undefined): number | undefined => WIDTHS[paper ?? '']

/**
 * Runs in the browser that draws the page, which alone knows how long it is: a guess either cuts a bill in two
 * or feeds a hand of empty paper after each. Copies and bills that follow each other are cut one by one.
 */
const cut = (width: number): string => `addEventListener('load', () => {
  const sections = [...document.querySelectorAll('section')]
  const parts = sections.length > 0 ? sections : [document.body]
  const longest = Math.max(...parts.map((part) => part.getBoundingClientRect().height))
  const millimetres = Math.ceil((longest * 25.4) / 96) + ${2 * MARGIN_MM + 4}
  const rule = document.createElement('style')
  rule.textContent = '@page { size: ${width}mm ' + millimetres + 'mm; margin: ${MARGIN_MM}mm }'
  document.head.append(rule)
})`

/** A page for a roll of that width, as long as what stands on it. */
export const onRoll = (html: string, width: number): string =>
  html.replace(
    '</head>',
    () =>
      `<style>body { margin: 0; width: ${width - 2 * MARGIN_MM}mm }</style><script>${cut(width)}</script></head>`,
  )
