/*
 * Shows a party's facts with the edit and delete buttons that this member's rights allow. Editing
 * is left to the caller through `onEdit`. Deleting goes through a confirmation, then the store,
 * then a sync request, and ends by passing a message to `onDeleted`.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { canDo } from '#/settings/team/rules/canDo'
import type { Customer } from '#/store/records/Customer'
import { syncNow } from '#/store/sync/syncNow'
import { deleteCustomer } from '#/store/writes/parties'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { isNameOnly } from '../../rules/isNameOnly'
import { PartyFacts } from './PartyFacts'

interface PartyActionsProps {
  /** What `useLocalParty` gives. */
  party: Customer | null | undefined
  onEdit: () => void
  onDeleted: (message: string) => void
}

/** The facts of a party, and what a member may do with it. */
export function PartyActions({ party, onEdit, onDeleted }: PartyActionsProps) {
  // Stands above the early returns because React needs the same hooks to run in each render.
  const boxes = useMyBoxes()
  // `undefined` shows nothing, while `null` gets the note about the next sync: the two must not be
  // merged.
  if (party === undefined) return null
  if (party === null) {
    return (
      <Words tone="quiet">
        {tr(
          'This party has not reached this phone yet — it can be changed here after the next sync.',
        )}
      </Words>
    )
  }
  const { name } = party

  // The sync and `onDeleted` come after the awaited delete, so a failed delete triggers neither
  // and ends in the alert. The sync is not awaited: the message does not depend on it.
  async function remove(known: Customer): Promise<void> {
    try {
      await deleteCustomer(known)
      void syncNow()
      onDeleted(trf('{0} deleted — they are in the recycle bin.', name))
    } catch (error) {
      alert(
        tr('Could not delete'),
        error instanceof Error && error.message ? error.message : tr('Something went wrong'),
      )
    }
  }
  const ask = () =>
    alert(
      trf('Delete {0}?', name),
      tr(
        'They leave your lists and the bill picker. Their old bills stay exactly as they are, and you can bring them back from Menu › Recycle bin.',
      ),
      [
        { text: tr('Keep'), style: 'cancel' },
        { text: tr('Delete'), style: 'destructive', onPress: () => void remove(party) },
      ],
    )
  // A party that `isNameOnly` recognises gets neither button, whatever the member's rights are.
  const isShown = !isNameOnly(party)
  const mayEdit = isShown && canDo(boxes, 'contacts.edit')
  const mayDelete = isShown && canDo(boxes, 'contacts.delete')
  return (
    <>
      <PartyFacts party={party} />
      {(mayEdit || mayDelete) && (
        <View style={styles.row}>
          {mayEdit && <Btn flex={1} label={tr('Edit details')} onPress={onEdit} />}
          {mayDelete && <Btn flex={1} kind="danger" label={tr('Delete')} onPress={ask} />}
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } })
