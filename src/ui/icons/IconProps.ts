export interface IconProps {
  /** The colour, a token of the theme. */
  c: string
}

export interface SizedIconProps extends IconProps {
  /** Width and height. */
  s?: number
}
