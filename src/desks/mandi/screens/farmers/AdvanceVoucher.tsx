/*
 * Offers the paper for one advance: at first a single button, and once pressed a choice of
 * language, the PDF and a chat message to the farmer. The chosen language goes into the request
 * for the PDF only; the message does not use it.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { pdfName } from '#/sell/issued/files/pdfName'
import { openChat } from '#/sell/issued/messages/openChat'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { mandiAdvancePdfSource } from '#/desks/mandi/client'
import type { MandiAdvance } from '#/desks/mandi/types/pattis'
import { FormLabel } from '#/ui/form/FormLabel'
import { paperLanguages, usualPaperLang } from '#/desks/mandi/parts/paperLanguages'

interface AdvanceVoucherProps {
  a: MandiAdvance
  farmerName: string
  phone: string | null
}

/** What the farmer gets in his hand for an advance. */
export function AdvanceVoucher({ a, farmerName, phone }: AdvanceVoucherProps) {
  const { id, reference, amountPaise, givenOn } = a
  const [isOpen, setIsOpen] = useState(false)
  // The function itself is handed over, so React calls it for the first draw only and a later
  // choice is not overwritten.
  const [lang, setLang] = useState(usualPaperLang)
  const pdf = useServerPdf()
  // Stands below the hooks so that their order is the same open or closed. Nothing sets isOpen
  // back to false, so the voucher stays open until it is unmounted.
  if (!isOpen) {
    return (
      <BtnRow>
        <Btn kind="ghost" label={tr('Voucher')} onPress={() => setIsOpen(true)} />
      </BtnRow>
    )
  }
  // The message carries the reference, name, amount and day as text, not the PDF. A phone of null
  // is passed on as it is.
  const tell = () =>
    openChat(
      phone,
      trf(
        'Advance voucher {0} for {1}: {2} on {3}.',
        reference,
        farmerName,
        formatPaise(amountPaise),
        fmtDay(givenOn),
      ),
    )
  return (
    <View style={{ gap: 8, marginTop: 10 }}>
      <FormLabel>{tr('Language of this voucher')}</FormLabel>
      <Chips options={paperLanguages()} value={lang} onChange={setLang} />
      <PdfButtons
        pdf={pdf}
        source={() => mandiAdvancePdfSource(id, lang)}
        name={pdfName(reference)}
      />
      <Btn
        kind="ghost"
        label={tr('WhatsApp the farmer')}
        disabled={pdf.busy}
        onPress={() => void tell()}
      />
    </View>
  )
}
