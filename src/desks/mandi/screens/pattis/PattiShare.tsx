/*
 * Lets the user pick a paper size and a language for one patti, then get its PDF or send the
 * farmer a message about it. Both ways use the same two choices. The message way first asks the
 * server for a link to the PDF, waits a limited time for it, builds the text and hands that to the
 * chat or SMS opener. While either way is running, the buttons of both are disabled.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { smsLink } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { pdfName } from '#/sell/issued/files/pdfName'
import { openChat } from '#/sell/issued/messages/openChat'
import { pattiShareText, pattiWordsIn, withPdfLink } from '#/sell/issued/rules/shareTexts'
import { PdfButtons } from '#/sell/issued/share/PdfButtons'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { LINK_WAIT_MS, withinMs } from '#/net/withinMs'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { mandiPattiLink, mandiPattiPdfSource } from '#/desks/mandi/client'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { FormLabel } from '#/ui/form/FormLabel'
import { type PaperLang, paperLanguages, usualPaperLang } from '#/desks/mandi/parts/paperLanguages'

type Paper = 'A4' | 'A5' | 'ROLL80' | 'ROLL58'

/**
 * The status decides what is said of the balance. On a live patti of ₹18,300 with ₹3,000 due, the
 * due text is ₹3,000 and settled is false; with nothing due, the text is null and settled is true.
 * A cancelled patti gets neither, whatever its due amount.
 */
export function messageOf(patti: MandiPatti, lang: PaperLang, url: string | undefined): string {
  const { number, farmerName, netPaise, duePaise, status } = patti
  const isLive = status !== 'CANCELLED'
  const text = pattiShareText(
    {
      number,
      farmerName,
      netText: formatPaise(netPaise),
      dueText: isLive && duePaise > 0 ? formatPaise(duePaise) : null,
      settled: isLive && duePaise <= 0,
    },
    pattiWordsIn(lang),
  )
  return withPdfLink(text, url, tr('PDF'))
}

/**
 * Both failures end in an alert and not in a rejection, so the caller needs no handling of its own
 * for them.
 */
async function openSms(phone: string | null, text: string): Promise<void> {
  const link = smsLink(phone, text)
  if (!link) {
    alert(tr('No usable phone number'), tr("Save the farmer's mobile number first."))
    return
  }
  await openLink(link).catch(() =>
    alert(tr('Messages did not open'), tr('Could not open the messages app.')),
  )
}

/** Hands the patti to the farmer: on paper, or as a message in his language. */
export function PattiShare({ patti }: { patti: MandiPatti }) {
  const { id, number, farmerPhone } = patti
  const [paper, setPaper] = useState<Paper>('A4')
  // The function itself is passed, so React calls it for the first render only and a later pick is
  // not overwritten.
  const [lang, setLang] = useState(usualPaperLang)
  const [sending, setSending] = useState(false)
  const pdf = useServerPdf()
  const busy = sending || pdf.busy

  async function send(
    open: (phone: string | null, text: string) => Promise<unknown>,
  ): Promise<void> {
    setSending(true)
    try {
      // The link may be missing, and the message is then built without an address. Paper and
      // language are those of the render in which the button was pressed, so a chip changed during
      // the wait does not alter this message.
      const link = await withinMs(mandiPattiLink(id, paper, lang), LINK_WAIT_MS)
      await open(farmerPhone, messageOf(patti, lang, link?.url))
    } finally {
      // Runs after a failure too; otherwise the buttons would stay disabled.
      setSending(false)
    }
  }
  return (
    <Card gap={8}>
      <Chips
        options={[
          ['A4', 'A4'],
          ['A5', 'A5'],
          ['ROLL80', tr('Roll 80 mm')],
          ['ROLL58', tr('Roll 58 mm')],
        ]}
        value={paper}
        onChange={setPaper}
      />
      <FormLabel>{tr('Language of this patti')}</FormLabel>
      <Chips options={paperLanguages()} value={lang} onChange={setLang} />
      <PdfButtons
        pdf={pdf}
        source={() => mandiPattiPdfSource(id, paper, lang)}
        name={pdfName(number)}
        disabled={busy}
      />
      <BtnRow>
        <Btn
          kind="ghost"
          flex={1}
          label={tr('WhatsApp the farmer')}
          disabled={busy}
          onPress={() => void send(openChat)}
        />
        <Btn
          kind="ghost"
          flex={1}
          label={tr('SMS the farmer')}
          disabled={busy}
          onPress={() => void send(openSms)}
        />
      </BtnRow>
    </Card>
  )
}
