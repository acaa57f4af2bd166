/*
 * Shows a notice with the number of refused bills and, on a press, a sheet listing the refused
 * customers, bills and payments. The count follows the store by itself; only whether the sheet is
 * open is kept here.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { RefusedRows } from '#/shell/notices/RefusedRows'
import { customers, invoices, payments } from '#/store/database'
import { useUnsentBills } from '#/store/useUnsentBills'
import { Words } from '#/sell/till/parts/Words'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { News } from './News'

/** Tells whoever sells that bills are not in the books, and why: nobody else looks at this phone. */
export function RefusedBills() {
  // While the hook has no result yet this counts as 0, so no notice appears.
  const refused = useUnsentBills()?.refused.length ?? 0
  const [isOpen, setIsOpen] = useState(false)
  // An open sheet outlives the last refusal: when the count falls from 1 to 0 the notice goes, but
  // the sheet stays with words that say so until it is closed. Testing the count alone would make
  // it vanish while being read.
  if (refused === 0 && !isOpen) return null
  const close = () => setIsOpen(false)
  return (
    <>
      {refused > 0 && (
        <News
          text={trf('Bills that the server refused: {0}', refused)}
          action={tr('See why')}
          onPress={() => setIsOpen(true)}
        />
      )}
      {isOpen && (
        <Sheet visible title={tr('Not in the books yet')} onClose={close}>
          <SheetScroll>
            {refused === 0 && (
              <Words>{tr('No bill is refused any more. What waits goes out by itself.')}</Words>
            )}
            {/* A bill may wait for its customer, and a payment for its bill. */}
            <RefusedRows
              collection={customers}
              noun={trk('customer')}
              nameOf={({ name }) => name}
            />
            <RefusedRows
              collection={invoices}
              noun={trk('bill')}
              nameOf={({ displayNumber, totalPaise }) =>
                `${displayNumber} · ${formatPaise(totalPaise)}`
              }
            />
            <RefusedRows
              collection={payments}
              noun={trk('payment')}
              nameOf={({ amountPaise }) => formatPaise(amountPaise)}
            />
          </SheetScroll>
          <Btn kind="ghost" label={tr('Close')} onPress={close} style={styles.close} />
        </Sheet>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  close: { minHeight: 52, marginTop: 12 },
})
