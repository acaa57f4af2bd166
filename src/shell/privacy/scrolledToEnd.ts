export interface ScrollMeasures {
  scrollTop: number
  clientHeight: number
  scrollHeight: number
}

/** Whether the end of the content can be seen, or is at most `slack` points away. */
export const scrolledToEnd = (
  { scrollTop, clientHeight, scrollHeight }: ScrollMeasures,
  slack = 8,
): boolean =>
  scrollHeight <= clientHeight + slack || scrollTop + clientHeight >= scrollHeight - slack
