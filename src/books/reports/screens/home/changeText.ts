/** How much more or less it is, such as "▲ 50% vs yesterday". */
export const changeText = (percent: number, than: string): string =>
  `${percent < 0 ? '▼' : '▲'} ${Math.abs(percent)}% ${than}`
