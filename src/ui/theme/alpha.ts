/** A colour of the form "#RRGGBB" at an opacity from 0 to 1, as rgba text. */
export function alpha(colour: string, opacity: number): string {
  const rgb = Number.parseInt(colour.slice(1), 16)
  return `rgba(${rgb >> 16},${(rgb >> 8) & 255},${rgb & 255},${opacity})`
}
