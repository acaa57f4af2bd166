import type { Ref } from 'react'

export interface DrawnPicture {
  /** The drawing as a PNG of so many pixels, in Base64; null where this build makes none. */
  png: (width: number, height: number) => Promise<string | null>
}

export interface SvgPictureProps {
  /** A whole SVG document. */
  xml: string
  /** What it shows, for who cannot see it. */
  label: string
  ref?: Ref<DrawnPicture>
}
