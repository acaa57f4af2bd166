/*
 * Lets the customer's store credit pay towards an issued bill, in full or in part. `creditFor`
 * reads the bill and then the credit and gives null when there is nothing to offer, which hides
 * the card. The typed amount goes through `storeCreditUse` at every drawing, and the hint, the
 * warning, the button and `apply` all use that one result. After a booking the card empties itself
 * and tells its parent through `onApplied`.
 */
import { useState } from 'react'
import { getServerInvoice } from '#/documents/server-bills/client'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { paiseToRupeeText } from '#/documents/rules/savedLine'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { applyStoreCredit, getStoreCredit } from '../client'
import { dueWithoutCredit, storeCreditUse } from '../rules/storeCreditUse'
import { KeepCredit } from './KeepCredit'

interface StoreCreditOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** Another one whenever other money is on the bill. */
  asOf?: string | undefined
  onApplied: () => void
}

/** The credit that the bill's customer can spend on it; null when there is nothing to offer. */
async function creditFor(invoiceId: string) {
  const { status, contactId, ...bill } = await getServerInvoice(invoiceId)
  // A bill that is not issued, is paid or has no contact ends here, before the credit is asked
  // for.
  if (status !== 'ISSUED' || bill.balanceDuePaise <= 0 || !contactId) return null
  const credit = await getStoreCredit(contactId, invoiceId)
  // Needs the credit first, as that is already off the dues and has to be added back. With 100000
  // paise due, 30000 not asked, 30000 on account and 20000 of credit, it gives 100000 - 30000 +
  // 20000 = 90000.
  const duePaise = dueWithoutCredit(bill, credit)
  // What came back from one stranger pays no other one's bill.
  const isOffered = credit.balancePaise > 0 || (credit.keepable.length > 0 && !credit.isWalkIn)
  // With no balance but a note to keep, the card still shows, with only the keep button.
  // `duePaise` travels with the credit so that the limit below rests on the same reading.
  return isOffered && duePaise > 0 ? { ...credit, duePaise } : null
}

/** Spends the customer's store credit on a bill. */
export function StoreCreditOnBill({ invoiceId, asOf, onApplied }: StoreCreditOnBillProps) {
  // The loader does not use `asOf`: it is a dependency only so that other money on the bill makes
  // both figures load again.
  const { data: credit, setData, reload } = useLoad(() => creditFor(invoiceId), [invoiceId, asOf])
  const [isOpen, setOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const { busy, problem, book } = useBooking<unknown>({
    form: `use credit on ${invoiceId}`,
    doing: tr('use the store credit'),
    tell: () => tr('Store credit'),
  })
  // Has to stay below the hooks, which must run in the same order at every drawing.
  if (!credit) return null

  const { name, balancePaise, duePaise } = credit
  const isTyped = typed.trim() !== ''
  const wanted = isTyped ? rupeesToPaise(typed) : null
  const use = storeCreditUse(balancePaise, duePaise, wanted)
  // `storeCreditUse` takes null as "the most", so text that gives no amount would come back as ok
  // with the full sum; the null check stops that. With 50000 held and 30000 due, an empty field
  // means 30000, while 400 typed is 40000 paise and too much.
  const isWrong = isTyped && (wanted === null || !use.ok)

  async function apply(): Promise<void> {
    if (!use.ok || isWrong) return
    const applied = await book(async (keyed) => {
      await applyStoreCredit(invoiceId, use.paise, keyed)
      return true
    })
    // After a failure the form stays open with what was typed, so that it can be tried again.
    if (!applied) return
    // The component stays mounted while it shows nothing, so its state is reset by hand: otherwise
    // the next load would bring back an open form with the old amount. The credit is dropped too,
    // as its balance no longer holds.
    setOpen(false)
    setTyped('')
    setData(null)
    onApplied()
  }
  return (
    <Card gap={6}>
      {!credit.isWalkIn && <KeepCredit credit={credit} onKept={reload} />}
      {balancePaise > 0 && (
        <Words>{trf('{0} has {1} store credit.', name, formatPaise(balancePaise))}</Words>
      )}
      {!isOpen && balancePaise > 0 && (
        <Btn
          kind="ghost"
          label={tr('Use store credit')}
          onPress={() => {
            // Cancel only closes the form, so an amount left from then is cleared here.
            setTyped('')
            setOpen(true)
          }}
        />
      )}
      {isOpen && (
        <>
          <Input
            name=""
            placeholder={paiseToRupeeText(use.maxPaise)}
            aria-label={tr('Store credit to use (₹)')}
            keyboardType="decimal-pad"
            value={typed}
            editable={!busy}
            onChangeText={setTyped}
          />
          {isWrong && (
            <Words tone="danger">
              {trf('At most {0} can be used on this bill.', formatPaise(use.maxPaise))}
            </Words>
          )}
          {problem !== '' && (
            <Words tone="danger" alert>
              {problem}
            </Words>
          )}
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Cancel')}
              disabled={busy}
              onPress={() => setOpen(false)}
            />
            <Btn
              flex={2}
              label={
                busy
                  ? tr('Working…')
                  : trf('Use {0}', formatPaise(use.ok && !isWrong ? use.paise : 0))
              }
              disabled={busy || isWrong || !use.ok}
              onPress={() => void apply()}
            />
          </BtnRow>
        </>
      )}
    </Card>
  )
}
