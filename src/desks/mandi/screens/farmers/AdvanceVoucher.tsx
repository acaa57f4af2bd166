import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '../../../../billing/units'
import { tr, trf } from '../../../../i18n/tr'
import { openChat } from '../../../../sell/issued/messages/openChat'
import { Btn } from '../../../../ui/doc/Btn'
import { BtnRow } from '../../../../ui/doc/BtnRow'
import { Chips } from '../../../../ui/doc/Chips'
import { fmtDay } from '../../../../ui/doc/fmtDay'
import { mandiAdvancePdfSource } from '../../client'
import type { MandiAdvance } from '../../types/pattis'
import { FormLabel } from '../../../../ui/form/FormLabel'
import { paperLanguages, usualPaperLang } from '../../parts/paperLanguages'
import { useServerFile } from '../../parts/useServerFile'
import { pdfName } from '../../rules/pdfName'

interface AdvanceVoucherProps {
  a: MandiAdvance
  farmerName: string
  phone: string | null
}

/** What the farmer gets in his hand for an advance. */
export function AdvanceVoucher({ a, farmerName, phone }: AdvanceVoucherProps) {
  const { id, reference, amountPaise, givenOn } = a
  const [isOpen, setIsOpen] = useState(false)
  const [lang, setLang] = useState(usualPaperLang)
  const { busy, share, print } = useServerFile(
    () => mandiAdvancePdfSource(id, lang),
    pdfName(reference),
  )
  if (!isOpen) {
    return (
      <BtnRow>
        <Btn kind="ghost" label={tr('Voucher')} onPress={() => setIsOpen(true)} />
      </BtnRow>
    )
  }
  const tell = () =>
    openChat(
      phone,
      trf(
        'Advance voucher {0} for {1}: {2} on {3}.',
        ...[reference, farmerName, formatPaise(amountPaise), fmtDay(givenOn)],
      ),
    )
  return (
    <View style={{ gap: 8, marginTop: 10 }}>
      <FormLabel>{tr('Language of this voucher')}</FormLabel>
      <Chips options={paperLanguages()} value={lang} onChange={setLang} />
      <BtnRow>
        <Btn
          kind="ghost"
          flex={1}
          label={tr('Share PDF')}
          disabled={busy}
          onPress={() => void share()}
        />
        <Btn
          kind="ghost"
          flex={1}
          label={tr('Print')}
          disabled={busy}
          onPress={() => void print()}
        />
      </BtnRow>
      <Btn
        kind="ghost"
        label={tr('WhatsApp the farmer')}
        disabled={busy}
        onPress={() => void tell()}
      />
    </View>
  )
}
