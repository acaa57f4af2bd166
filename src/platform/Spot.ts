/** A place on the screen, measured from its lower right corner. */
export interface Spot {
  right: number
  bottom: number
  size: number
}
