/*
 * Shows one invoice with its IRN part and its e-way bill part, and opens the form for whichever
 * step the user picks. The cards only ask for a form by name; this screen holds that name, draws
 * the matching form and gives every form the same closing callbacks. Each form sends its own
 * request. On success the form closes, its sentence appears at the top and onChanged tells the
 * parent, whose new row then decides what the cards offer next.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { cancelEwayBill, cancelIrn, type EInvoiceRow, generateIrn } from '../client'
import { EWB_CANCEL_REASONS, IRN_CANCEL_REASONS } from '../rules/portalReasons'
import { EwayCard } from '../parts/EwayCard'
import { Extend } from '../parts/Extend'
import { FormCard, type FormEnds } from '../parts/FormCard'
import { IrnCard } from '../parts/IrnCard'
import { RaiseEwb } from '../parts/RaiseEwb'
import { Reasoned } from '../parts/Reasoned'
import { Vehicle } from '../parts/Vehicle'
import { isLive } from '../rules/irnWords'

/**
 * The names the cards pass to onOpen. IrnCard imports this as a type only, so the two modules do
 * not depend on each other when running.
 */
export type PortalForm = 'generate' | 'cancelIrn' | 'ewb' | 'vehicle' | 'extend' | 'cancelEwb'

interface DetailProps {
  row: EInvoiceRow
  /** Whether what is made now is only a sample. */
  sample: boolean
  online: boolean
  onBack: () => void
  onChanged: () => void
}

/** One bill at the government's portals. */
export function Detail({ row, sample, online, onBack, onChanged }: DetailProps) {
  const { invoiceNumber, buyerName, totalPaise, ewayBill } = row
  // One form at a time. Opening another unmounts the first, and what was typed in it is lost.
  const [form, setForm] = useState<PortalForm | null>(null)
  // The sentence of the last success. It stays until it is pressed away or the next success
  // replaces it.
  const [done, setDone] = useState('')
  // A failure calls onChanged as well but leaves the form set, so it stays open while the parent
  // learns that something was tried. Cancelling only closes the form.
  const closing = {
    onCancel: () => setForm(null),
    onFailed: onChanged,
    onDone: (sentence: string) => {
      setForm(null)
      setDone(sentence)
      onChanged()
    },
  }
  // Null unless the bill is ACTIVE. The vehicle, extend and cancel forms all hang on it, so they
  // vanish as soon as a new row shows the e-way bill cancelled, even if their name is still set.
  const eway = ewayBill?.status === 'ACTIVE' ? ewayBill : null
  return (
    <Screen
      title={invoiceNumber ?? tr('Invoice')}
      sub={`${buyerName || tr('Customer')} · ${formatPaise(totalPaise)}`}
      onBack={onBack}
      online={online}
    >
      <DoneNote text={done} onPress={() => setDone('')} />
      <Label>{tr('E-INVOICE (IRN)')}</Label>
      <IrnCard row={row} sample={sample} form={form} onOpen={setForm} />
      {form === 'generate' && <ConfirmIrn row={row} sample={sample} {...closing} />}
      {form === 'cancelIrn' && <CancelIrn row={row} {...closing} />}
      <Label>{tr('E-WAY BILL')}</Label>
      <EwayCard row={row} eway={eway} sample={sample} form={form} onOpen={setForm} />
      {form === 'ewb' && <RaiseEwb row={row} sample={sample} {...closing} />}
      {eway && form === 'vehicle' && <Vehicle id={eway.id} {...closing} />}
      {eway && form === 'extend' && (
        <Extend id={eway.id} byRoad={eway.transportMode === 'ROAD'} {...closing} />
      )}
      {eway && form === 'cancelEwb' && (
        <Reasoned
          {...closing}
          title={trf('Cancel e-way bill {0}?', eway.ewbNumber)}
          text={
            isLive(eway.mode)
              ? tr(
                  'Allowed only within 24 hours of raising it, and only if the goods were not checked on the way.',
                )
              : tr('Nothing is sent to the government — the sample e-way bill is marked cancelled.')
          }
          reasons={EWB_CANCEL_REASONS}
          action={tr('Cancel e-way bill')}
          onSend={(reason, keyed) => cancelEwayBill(eway.id, reason, keyed)}
          said={tr('E-way bill cancelled.')}
          number={eway.ewbNumber}
        />
      )}
    </Screen>
  )
}

/**
 * The closing callbacks are collected in the rest props by both forms below and handed on
 * unchanged.
 */
interface IrnFormProps extends FormEnds {
  row: EInvoiceRow
}

/**
 * Asks before an IRN is made; there is nothing to fill in. The texts follow sample, while the
 * request is the same for both and carries only the invoice id.
 */
function ConfirmIrn({ row, sample, ...form }: IrnFormProps & { sample: boolean }) {
  // Used for the wording only. A missing number leaves a gap in the title but does not hinder the
  // request, which goes by invoiceId.
  const number = row.invoiceNumber ?? ''
  return (
    <FormCard
      {...form}
      record={row.invoiceId}
      title={
        sample ? trf('Create a sample IRN for {0}?', number) : trf('Report {0} to the IRP?', number)
      }
      text={
        sample
          ? tr(
              'Nothing is sent to the government. Orvanta works out what the IRN and QR would look like. The invoice cannot be edited afterwards, exactly as a reported one could not.',
            )
          : tr(
              'This sends the invoice to the government portal. It can be cancelled for 24 hours and is final after that.',
            )
      }
      doing={tr('file e-invoices')}
      action={sample ? tr('Show me the sample') : tr('Report it')}
      onSend={(keyed) => generateIrn(row.invoiceId, keyed)}
      said={
        sample
          ? tr('Sample IRN made. It is not registered with the IRP.')
          : tr('Reported. The IRN is on the invoice.')
      }
      tell={() => number}
    />
  )
}

function CancelIrn({ row, ...form }: IrnFormProps) {
  // Goes by how this IRN was made, not by the screen's sample flag. A live IRN therefore still
  // gets the warning that the IRP is told, even when anything new would be a sample.
  const isSample = !isLive(row.irnMode)
  return (
    <Reasoned
      {...form}
      title={trf('Cancel the {0}IRN?', isSample ? tr('sample ') : '')}
      text={
        isSample
          ? tr('Nothing is sent to the government — the sample IRN is marked cancelled.')
          : tr('Cancelling tells the IRP this invoice is void. It is allowed only within 24 hours.')
      }
      reasons={IRN_CANCEL_REASONS}
      action={tr('Cancel IRN')}
      onSend={(reason, keyed) => cancelIrn(row.invoiceId, reason, keyed)}
      said={tr('IRN cancelled.')}
      number={row.invoiceNumber ?? ''}
    />
  )
}
