/*
 * Offers what can be done with one roll: cutting, which is left to the parent through `onCut`, and
 * removing, which is sent from here after a question.
 */
import { DeedButton } from '#/desks/kit/DeedButton'
import { Menu } from '#/desks/kit/Menu'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { deleteRoll } from '../client'
import type { ClothRoll } from '../types'

interface RollMenuProps {
  roll: ClothRoll
  onCut: () => void
  onClose: () => void
}

/**
 * A roll that is USED gets no Cut button, which leaves removal as its one deed.
 */
export const RollMenu = ({ roll: { id, rollNo, status }, onCut, onClose }: RollMenuProps) => (
  <Menu title={rollNo} onClose={onClose}>
    {status !== 'USED' && <Btn label={trc('cloth', 'Cut')} onPress={onCut} />}
    <DeedButton
      kind="danger"
      label={tr('Remove')}
      title={rollNo}
      asks={tr('The roll leaves this register with all its cuts. The item’s stock stays as it is.')}
      sends={`DELETE /garments/wholesale/rolls/${id}`}
      doing={tr('change this')}
      send={(keyed) => deleteRoll(id, keyed)}
    />
  </Menu>
)
