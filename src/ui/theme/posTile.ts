import type { Mode } from './tokens'

interface TileColours {
  bg: string
  ink: string
}

type Tiles = readonly [TileColours, ...TileColours[]]

const pairs = (ink: string, first: string, ...others: string[]): Tiles => [
  { bg: first, ink },
  ...others.map((bg) => ({ bg, ink })),
]

/** Colours of the counter's item tiles, chosen by the keys "c1" to "c8". */
export const posTile: Readonly<Record<Mode, Tiles>> = {
  light: pairs(
    '#1A1712',
    '#CFE8E6',
    '#F6E2B8',
    '#F3D2CC',
    '#D5DCF3',
    '#D9ECD0',
    '#E8D6F0',
    '#F4D9C4',
    '#D6E3EA',
  ),
  dark: pairs(
    '#F2F6F5',
    '#1F4A47',
    '#4D3C12',
    '#4F2723',
    '#272F55',
    '#234022',
    '#43294F',
    '#503118',
    '#2B3C46',
  ),
}

/** The pair of a tile colour key; an unknown key gets the mode's first pair. */
export function posTileColour(mode: Mode, key: string): TileColours {
  const tiles = posTile[mode]
  return tiles[Number(key.slice(1)) - 1] ?? tiles[0]
}
