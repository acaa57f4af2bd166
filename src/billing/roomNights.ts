import type { PriceSlab } from './priceSlabs'

/** The code of a night in a hotel. */
export const ROOM_SAC = '996311'

/** A night in a room, by what it is worth. The bill's line says it, since its service has one rate only. */
export const ROOM_NIGHT_SLABS: [PriceSlab, PriceSlab] = [
  { upToPaise: 750_000, rateBps: 500 },
  { upToPaise: null, rateBps: 1800 },
]
