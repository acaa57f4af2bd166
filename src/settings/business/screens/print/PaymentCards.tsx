/*
 * Draws the two payment cards of the print settings, one for bank details and one for the UPI
 * code. Both read and change the form state passed in, so nothing is stored from here: the edits
 * wait for the page's Save. Texts go through `PrintField`, which also shows their problems, while
 * switches and chips call the state directly.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { BANK_FIELDS } from '#/settings/business/rules/printForm'
import { DocChips } from './DocChips'
import { PrintField, SAMPLE_UPI_ID } from './PrintField'
import type { PrintFormState } from './usePrintForm'

/** Where customers pay to. */
export function PaymentCards({ state }: { state: PrintFormState }) {
  // `set` takes a patch, here the bank switch alone; `turn` takes the name of a list and the value
  // that was pressed. `qrDocs` are the documents on offer, `form.upiQrDocumentTypes` those picked.
  const { form, set, turn, qrDocs } = state
  // The bank rows follow `BANK_FIELDS` in its order, each with its own length limit. Only the IFSC
  // asks for capitals and only the account number for the number pad. The UPI ID turns automatic
  // capitals off, so the keyboard does not alter it.
  return (
    <>
      <Section>{tr('Payments on the bill')}</Section>
      <Card guide="printSettings.bank">
        <Body strong>{tr('Bank details')}</Body>
        <ToggleRow
          first
          label={tr('Print bank details on bills')}
          sub={tr('Only prints once the name, bank, account number and IFSC are all filled.')}
          value={form.showBankOnInvoice}
          onChange={(showBankOnInvoice) => set({ showBankOnInvoice })}
        />
        {BANK_FIELDS.map(({ key, label, longest }) => (
          <PrintField
            key={key}
            state={state}
            of={key}
            label={tr(label)}
            maxLength={longest}
            autoCapitalize={key === 'bankIfsc' ? 'characters' : 'words'}
            keyboardType={key === 'bankAccountNumber' ? 'number-pad' : 'default'}
          />
        ))}
      </Card>
      <Card guide="printSettings.upi">
        <Body strong>{tr('Scan to pay (UPI)')}</Body>
        <Body dim>
          {tr(
            'Bills print a QR for the exact amount due. The customer scans it with any UPI app — no payment company needed.',
          )}
        </Body>
        <PrintField
          guide="printSettings.upiId"
          state={state}
          of="bankUpiId"
          label={tr('UPI ID')}
          maxLength={100}
          autoCapitalize="none"
          placeholder={SAMPLE_UPI_ID}
        />
        <PrintField
          state={state}
          of="upiPayeeName"
          label={tr('Name shown in the UPI app')}
          maxLength={50}
          placeholder={tr('Your shop name')}
        />
        <DocChips
          label={tr('Print the QR on')}
          docs={qrDocs}
          chosen={form.upiQrDocumentTypes}
          onPress={(value) => turn('upiQrDocumentTypes', value)}
        />
      </Card>
    </>
  )
}
