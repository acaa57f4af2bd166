import { ascii } from './slipText'

/** The commands of receipt printers. */

export const DRAWER_KICK: readonly number[] = [27, 112, 0, 25, 250]
export const INITIALISE: readonly number[] = [27, 64]
/** Double height alone. */
export const TALL: readonly number[] = [29, 33, 1]
export const FEED_AND_CUT: readonly number[] = [10, 10, 10, 29, 86, 66, 0]

export const alignment = (centred: boolean): number[] => [27, 97, centred ? 1 : 0]
export const boldness = (on: boolean): number[] => [27, 69, on ? 1 : 0]
/** Double width and height. */
export const largeness = (on: boolean): number[] => [29, 33, on ? 17 : 0]

/** Every character must be ASCII already. */
export const textBytes = (text: string): number[] =>
  Array.from(text, (character) => character.charCodeAt(0))

const lowHigh = (value: number): [number, number] => [value % 256, Math.floor(value / 256)]

export function qrBytes(text: string, moduleDots = 6): number[] {
  const data = textBytes(ascii(text))
  const command = (...bytes: number[]) => [29, 40, 107, ...lowHigh(bytes.length), ...bytes]
  return [
    ...command(49, 65, 50, 0),
    ...command(49, 67, moduleDots),
    // Error correction level M.
    ...command(49, 69, 49),
    ...command(49, 80, 48, ...data),
    ...command(49, 81, 48),
  ]
}

/** A drawing in black and white, eight dots a byte, the leftmost in its highest bit. */
export interface SlipPicture {
  /** Dots, a multiple of 8. */
  width: number
  height: number
  dots: Uint8Array
}

export const pictureBytes = ({ width, height, dots }: SlipPicture): number[] => [
  29,
  118,
  48,
  0,
  ...lowHigh(width / 8),
  ...lowHigh(height),
  ...dots,
]
