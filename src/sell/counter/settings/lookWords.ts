/*
 * Puts a counter's layout family, tile look and tile size into translated words. The switches have
 * no default on purpose of type checking: under strict checks, a value added to one of the types
 * is reported until it has words here.
 */
import { tr } from '#/i18n/tr'
import type { PosFamily, PosTileLook, PosTileSize } from '#/sell/till/rules/posConfig'

export function familyWord(family: PosFamily): string {
  switch (family) {
    case 'tiles':
      return tr('Tiles')
    case 'scan':
      return tr('Scan + cart')
    case 'search':
      return tr('Search + pick')
    case 'desk':
      return tr('Counter jobs')
    case 'weight':
      return tr('Weight counter')
  }
}

export function lookWord(look: PosTileLook): string {
  switch (look) {
    case 'photoNamePrice':
      return tr('Photo, name and price')
    case 'namePrice':
      return tr('Name and price')
    case 'photoName':
      return tr('Photo and name')
  }
}

export function sizeWord(size: PosTileSize): string {
  switch (size) {
    case 's':
      return tr('Small')
    case 'm':
      return tr('Medium')
    case 'l':
      return tr('Large')
  }
}
