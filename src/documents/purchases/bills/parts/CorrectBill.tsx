/*
 * Edits the head of a saved purchase bill: supplier, GSTIN, number, due date, project and the
 * choice on input credit. The typed values sit in one state object that starts from the bill. At
 * each render correctionBody turns that object and the bill into the request, and Save is open
 * only while there is such a request and the phone is online. After a successful save the parent
 * is told through onSaved and has to close the form or read the bill again itself.
 */
import { useState } from 'react'
import { taxIdProblem } from '#/billing/taxId'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { tr, trf } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { Words } from '#/ui/Words'
import { S17_5_CHOICES } from '#/settings/business/rules/inputCredit'
import { saidByServer } from '#/net/errors'
import { humanBillError } from '#/store/sync/refusalWords'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { errorText } from '#/ui/form/failures'
import { type PurchaseBill, updatePurchaseBill } from '#/documents/purchases/client'
import { useSuppliers } from '#/documents/purchases/suppliers/useSuppliers'
import { useBooking } from '#/ui/page/useBooking'
import { correctionBody, isDueDay, startCorrection } from '../rules/correction'

interface CorrectBillProps {
  bill: PurchaseBill
  online: boolean
  onCancel: () => void
  onSaved: () => void
}

/** The head of a bill. Its items stay as they are: with another price, it would be another bill. */
export function CorrectBill({ bill, online, onCancel, onSaved }: CorrectBillProps) {
  // Filled from the bill on the first render only. A bill that is read again while the form is
  // open does not overwrite what was typed.
  const [typed, setTyped] = useState(() => startCorrection(bill))
  const { busy, problem, book } = useBooking({
    form: `purchase bill ${bill.id}`,
    // Puts a refusal into words for bills; saidByServer tells the wording whether the server
    // itself gave the answer.
    why: (error) => humanBillError(errorText(error), saidByServer(error)),
  })
  // Merges into the latest state, so two changes made before the next render do not undo each
  // other.
  const set = (changes: Partial<typeof typed>) => setTyped((now) => ({ ...now, ...changes }))
  const vendorName = typed.vendorName.trim()
  // The trimmed name is what gets looked up, and the second argument tells the hook when it is
  // still the name already on the bill.
  const { found, isNew } = useSuppliers(vendorName, vendorName === bill.vendorName)
  // Needs an exact match, capitals included. Until there is one, the suppliers found are offered
  // as chips, and tapping a chip writes its displayName into the box, which makes this true.
  const isPicked = found.some(({ displayName }) => displayName === vendorName)
  const body = correctionBody(bill, typed)
  // Checked in capitals and without outer spaces, so a GSTIN typed in small letters is not
  // reported for that alone.
  const gstinProblem = taxIdProblem(typed.vendorGstin.trim().toUpperCase())
  // Only decides whether the hint on how to write a date is shown; the button goes by body.
  const isDayGood = isDueDay(typed.dueDate.trim())

  async function save(): Promise<void> {
    // The button is already disabled without a body; this also narrows the type for the call
    // below.
    if (!body) return
    // A failed save leaves the form open with everything typed, and problem says why.
    if (await book(() => updatePurchaseBill(bill.id, body))) onSaved()
  }

  // The credit choice is hidden under reverse charge. Its 'DEFAULT' chip stands for a null
  // itcDecision, since the chips need a value to mark: picking it stores null, and null shows it
  // as chosen. The clause chips appear for 'BLOCK' alone.
  return (
    <Card gap={10}>
      <Input
        placeholder={tr('Supplier')}
        maxLength={200}
        value={typed.vendorName}
        onChangeText={(vendorName) => set({ vendorName })}
      />
      {!isPicked && found.length > 0 && (
        <>
          <ChipWrap label={tr('Suppliers')}>
            {found.map(({ id, displayName }) => (
              <Chip key={id} label={displayName} onPress={() => set({ vendorName: displayName })} />
            ))}
          </ChipWrap>
          <Words tone="quiet">
            {tr('Choose one of your suppliers, so that this bill stands on their page.')}
          </Words>
        </>
      )}
      {isNew && bill.contactId && (
        <Words tone="warning">
          {trf(
            'None of your suppliers is called so: this bill stays on the page of {0}.',
            bill.vendorName ?? '',
          )}
        </Words>
      )}
      <Input
        placeholder={tr('Supplier’s GSTIN (optional)')}
        autoCapitalize="characters"
        maxLength={15}
        value={typed.vendorGstin}
        onChangeText={(vendorGstin) => set({ vendorGstin })}
      />
      {gstinProblem && (
        <Words tone="danger" alert>
          {tr(gstinProblem)}
        </Words>
      )}
      <Input
        placeholder={tr('Bill number')}
        maxLength={60}
        value={typed.billNumber}
        onChangeText={(billNumber) => set({ billNumber })}
      />
      <Input
        isDay
        placeholder={tr('Due date (YYYY-MM-DD, blank for none)')}
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={typed.dueDate}
        onChangeText={(dueDate) => set({ dueDate })}
      />
      {!isDayGood && (
        <Words tone="danger" alert>
          {tr('Write the date as 2026-08-05.')}
        </Words>
      )}
      <ProjectCharge value={typed.project} onChange={(project) => set({ project })} />
      {!bill.reverseCharge && (
        <>
          <Words>{tr('INPUT TAX CREDIT')}</Words>
          <Chips
            options={[
              ['DEFAULT', tr('Back to the default')],
              ['ALLOW', tr('Claim this credit anyway')],
              ['BLOCK', tr('Do not claim this credit')],
            ]}
            value={typed.itcDecision ?? 'DEFAULT'}
            onChange={(choice) => set({ itcDecision: choice === 'DEFAULT' ? null : choice })}
          />
          {typed.itcDecision === 'BLOCK' && (
            <Chips
              options={S17_5_CHOICES.map(({ clause, label }) => [clause, tr(label)] as const)}
              value={typed.itcClause}
              onChange={(itcClause) => set({ itcClause })}
            />
          )}
        </>
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        label={busy ? tr('Saving…') : tr('Save the correction')}
        disabled={busy || !online || !body}
        onPress={() => void save()}
      />
      <Btn kind="ghost" label={tr('Cancel')} disabled={busy} onPress={onCancel} />
      <Words tone="quiet">
        {tr(
          'Items, quantities, rates and batches are not edited here. If one of those is wrong, take the bill back below and enter it again.',
        )}
      </Words>
      <Words tone="quiet">
        {tr(
          'Was some of it sold already? What was typed too high comes off under “Return to supplier”, what is missing is entered as a further bill without a number.',
        )}
      </Words>
    </Card>
  )
}
