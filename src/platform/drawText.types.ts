export interface TextToDraw {
  text: string
  /** Stands flush right on the last line, or on one of its own. */
  value: string
  bold: boolean
  large: boolean
  centred: boolean
}
