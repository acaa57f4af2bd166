import { tr } from '#/i18n/tr'
import type { JewelBoxFault } from './jewelLine'

/** What is wrong with a box of an ornament, and what it should hold. */
export function jewelBoxWords({ key, why }: JewelBoxFault): string {
  switch (key) {
    case 'netWt':
      return why === 'missing'
        ? tr('Type the net weight in grams.')
        : tr('The net weight is grams, like 10.250.')
    case 'makingMode':
      return tr('Choose how the making charge is worked out.')
    case 'making':
      return why === 'tooBig'
        ? tr('The making charge is too high. Check whether it is per gram or a percentage.')
        : tr('The making charge is a number, like 450 or 12.5.')
    case 'stoneValue':
      return tr('The stone value is rupees, like 1250.50.')
    case 'wastage':
      return tr('The wastage is a percentage from 0 to 100, like 2.5.')
    case 'makingDisc':
      return tr('The discount on making is a percentage from 0 to 100, like 5.')
  }
}
