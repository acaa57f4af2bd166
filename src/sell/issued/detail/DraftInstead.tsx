import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { getIssuedBill } from '../change/client'

interface DraftInsteadProps {
  /** The server's id of a cancelled bill. */
  cancelledId: string
  onOpen: (draftId: string) => void
}

/** Leads from a cancelled bill to the corrected one: until that is issued, no list shows it. */
export function DraftInstead({ cancelledId, onOpen }: DraftInsteadProps) {
  const { data } = useLoadOnline(() => getIssuedBill(cancelledId), [cancelledId])
  const draftId = data?.draftInsteadId
  if (!draftId) return null
  return (
    <>
      <Note whole>
        {tr('A corrected bill was made in its place. Until you issue it, this sale is in no book.')}
      </Note>
      <Btn
        label={tr('Open the corrected bill')}
        onPress={() => onOpen(draftId)}
        style={{ marginBottom: 14 }}
      />
    </>
  )
}
