/*
 * Lists the bills with money due for one customer and pays a chosen one from a wallet or voucher.
 * The customer in state decides which bills are loaded; a wallet is fixed to its holder, while a
 * voucher lets the desk pick anybody. Paying sends only the bill's id, and the amount paid is then
 * read from how far the balance fell. The parent is told first, then the desk hears what is still
 * due.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { CustomerField } from '#/documents/parts/CustomerField'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { salonOpenBills, salonUsePass } from '../client'
import type { SalonPass } from '../rules/salon'

interface PayBillProps {
  pass: SalonPass
  onPaid: () => void
}

/** The card goes away with its last rupee, and the rest is to be asked for while the client stands there. */
function tellPaid(paidPaise: number, owedPaise: number): void {
  // With 60000 paise paid on a bill asking 75000, 15000 is still due. Zero or less counts as
  // settled.
  const duePaise = owedPaise - paidPaise
  alert(
    trf('{0} paid', formatPaise(paidPaise)),
    duePaise > 0
      ? trf('{0} is still due on this bill.', formatPaise(duePaise))
      : tr('Nothing is due on this bill.'),
  )
}

/** A wallet pays its holder's bills, a voucher those of whoever has it. */
export function PayBill({
  pass: { id, kind, contactId, holderName, balancePaise },
  onPaid,
}: PayBillProps) {
  // Read on the first render only. A voucher that has a contact starts with that person, who can
  // be changed or emptied; a wallet shows no field, so its holder stays.
  const [customer, setCustomer] = useState<PartyPick | null>(
    contactId ? { serverId: contactId, name: holderName ?? '' } : null,
  )
  const whose = customer?.serverId
  // With nobody picked no request is made and the list is simply empty, which shows the same note
  // as a customer without open bills. Picking another customer loads again.
  const load = useLoad(() => (whose ? salonOpenBills(whose) : Promise.resolve([])), [whose])
  return (
    <>
      {kind === 'VOUCHER' && (
        <>
          <FormLabel>{tr('Whose bill?')}</FormLabel>
          <CustomerField
            value={customer}
            onChange={setCustomer}
            onEmpty={() => setCustomer(null)}
          />
        </>
      )}
      <Answer load={load} rows={1}>
        {(bills) =>
          bills.length === 0 ? (
            <Note>
              {tr('No issued bill with money due. Issue the bill first, then pay it from here.')}
            </Note>
          ) : (
            bills.map((bill) => (
              <View key={bill.id} style={{ gap: 4 }}>
                <Words>
                  {dotted([
                    bill.invoiceNumber,
                    fmtDay(bill.invoiceDate),
                    trf('{0} due', formatPaise(bill.askedPaise)),
                  ])}
                </Words>
                <DeedButton
                  kind="primary"
                  label={tr('Pay this bill')}
                  sends={`POST /salon/passes/${id}/use`}
                  record={bill.id}
                  doing={tr('pay bills')}
                  send={(keyed) => salonUsePass(id, { invoiceId: bill.id }, keyed)}
                  onSaved={(after) => {
                    // Folds the payment part away before the message comes up, so the desk returns
                    // to the card and not to a list with the bill just paid.
                    onPaid()
                    // The server decides how much is taken, so it is worked out from the balances:
                    // 100000 before and 40000 after means 60000 was paid. This needs balancePaise
                    // to be the balance from before the payment.
                    tellPaid(balancePaise - after.balancePaise, bill.askedPaise)
                  }}
                />
              </View>
            ))
          )
        }
      </Answer>
    </>
  )
}
