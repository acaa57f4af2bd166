/*
 * Offers what can be done with one bale, as its status allows: a PACKED one can be picked, edited
 * or cancelled, a DISPATCHED one marked delivered, and the packing list can be shared in any
 * status. Picking and editing go back to the caller through callbacks, while delivering,
 * cancelling and sharing call the client from here.
 */
import { DeedButton } from '#/desks/kit/DeedButton'
import { Err } from '#/desks/kit/Err'
import { Menu } from '#/desks/kit/Menu'
import { useShare } from '#/books/reports/parts/useShare'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { cancelBale, deliverBale, exportPackingList } from '../client'
import type { Bale } from '../types'

interface BaleMenuProps {
  bale: Bale
  /**
   * Comes from the caller's list of picks, as the bale itself does not record it; it decides which
   * way the label of the pick button reads.
   */
  isPicked: boolean
  /** Adds it to what is sent next, or takes it out. */
  onPick: () => void
  onEdit: () => void
  onClose: () => void
}

export function BaleMenu({ bale, isPicked, onPick, onEdit, onClose }: BaleMenuProps) {
  const { id, baleNo, status } = bale
  return (
    <Menu title={baleNo} onClose={onClose}>
      {status === 'PACKED' && (
        <>
          <Btn label={isPicked ? tr('Do not send') : tr('Pick to send')} onPress={onPick} />
          <Btn kind="ghost" label={tr('Edit')} onPress={onEdit} />
        </>
      )}
      {status === 'DISPATCHED' && (
        <DeedButton
          kind="primary"
          label={tr('Mark delivered')}
          sends={`POST /garments/wholesale/bales/${id}/delivered`}
          doing={tr('send bales')}
          send={(keyed) => deliverBale(id, keyed)}
          tell={() => baleNo}
        />
      )}
      <PackingList bale={bale} />
      {status === 'PACKED' && (
        <DeedButton
          kind="danger"
          label={tr('Cancel')}
          title={baleNo}
          asks={tr('The bale leaves the register. The stock stays as it is.')}
          sends={`DELETE /garments/wholesale/bales/${id}`}
          doing={tr('pack bales')}
          send={(keyed) => cancelBale(id, keyed)}
        />
      )}
    </Menu>
  )
}

/**
 * Shows the progress and the error of the share next to its button: the button is busy while
 * `sharing` is not null, and `problem` appears below it.
 */
function PackingList({ bale: { id, baleNo } }: Pick<BaleMenuProps, 'bale'>) {
  const { sharing, problem, share } = useShare<'pdf'>()
  // The last argument fetches the bytes of the file. A bale numbered B-12 is shared as
  // packing-list-B-12.pdf.
  const shareList = () =>
    share('pdf', `packing-list-${baleNo}.pdf`, 'application/pdf', () =>
      exportPackingList(id, 'pdf'),
    )
  return (
    <>
      <Btn
        kind="ghost"
        label={tr('Packing list')}
        busy={sharing !== null}
        onPress={() => void shareList()}
      />
      <Err text={problem} />
    </>
  )
}
