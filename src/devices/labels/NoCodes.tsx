import { tr } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { askToLeave } from '#/ui/page/useAskedBack'
import type { Labels } from './useLabels'

/** What helps items that no label can be made for. */
export const codeHelp = ({ look }: Pick<Labels, 'look'>): string =>
  look.symbology === 'ean13'
    ? tr(
        'An EAN-13 is thirteen digits from the manufacturer — switch to Code 128 to print your own.',
      )
    : tr('Give them a barcode or a SKU first.')

interface GiveCodesProps {
  labels: Labels
  /** Opens the screen that gives many items their barcodes at once. */
  onGive: (() => void) | undefined
}

/** The way there, for who may change items. The counts go with this screen. */
export function GiveCodes({ labels, onGive }: GiveCodesProps) {
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  if (!onGive || !mayChange || labels.look.symbology === 'ean13') return null
  return (
    <Btn
      kind="ghost"
      label={tr('Change many items')}
      onPress={() => (labels.isCounted ? askToLeave(onGive) : onGive())}
    />
  )
}
