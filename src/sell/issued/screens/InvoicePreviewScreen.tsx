/*
 * Shows one issued bill the way it prints, with the sending actions and the paper, copy and design
 * choices above it and its deliveries below. A single useBillPreview call holds the state, and the
 * smaller components get that object whole instead of calling the hook again, so a choice made on
 * a chip reaches the preview and the actions together. Pages from the server are drawn when there
 * are some. Otherwise PaperBill sketches the bill from the chosen options, and only then are the
 * option rows offered.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useTheme } from '#/ui/theme/theme'
import { defaultFor } from '../delivery/rules/billLook'
import { COPIES, isThermal } from '../delivery/rules/documentTables'
import { DeliveryRows } from '../preview/DeliveryRows'
import { PaperBill } from '../preview/PaperBill'
import { PrintOptionRows } from '../preview/PrintOptionRows'
import { ServerPages } from '../preview/ServerPages'
import { useBillPreview, type BillPreview, type PreviewAction } from '../preview/useBillPreview'

interface InvoicePreviewScreenProps {
  invoiceId: string
  onBack: () => void
}

/** An issued bill as it prints, and every way to hand it to the customer. */
export function InvoicePreviewScreen({ invoiceId, onBack }: InvoicePreviewScreenProps) {
  const t = useTheme()
  const preview = useBillPreview(invoiceId)
  // The two notes are null when there is nothing to say, while message is an empty string, so the
  // checks below differ on purpose.
  const { stored, bill, choices, numberNote, localNote, message } = preview
  // This return has to stay below the hooks, which must run in the same order at each render. It
  // also means Actions is not mounted before stored exists, and its address field relies on that.
  if (!stored || !bill) return <View style={[styles.empty, { backgroundColor: t.appBg }]} />
  // One format is active at a time, but several copies can be, so the first chips compare a value
  // and the second look it up in a list. The thermal test on the format goes to both kinds of
  // preview, so a roll stays a strip in either.
  return (
    <Page
      title={stored.invoice.displayNumber}
      sub={stored.customer ? partyName(stored.customer) : undefined}
      onBack={onBack}
    >
      {numberNote !== null && <Note tone="warning">{numberNote}</Note>}
      <Actions preview={preview} />
      {message !== '' && (
        <View aria-live="polite">
          <Note tone="accent">{message}</Note>
        </View>
      )}
      {localNote !== null && <Note whole>{localNote}</Note>}
      {preview.furnitureFailed && (
        <Note>{tr('Could not load your bank and signature details.')}</Note>
      )}
      <Section>{tr('Paper')}</Section>
      <Chips>
        {choices.formats.map(({ value, label }) => (
          <Chip
            key={value}
            label={label}
            active={choices.format === value}
            onPress={() => choices.pickFormat(value)}
          />
        ))}
      </Chips>
      <Chips>
        {COPIES.map(({ value, label }) => (
          <Chip
            key={value}
            label={tr(label)}
            active={choices.copies.includes(value)}
            onPress={() => choices.toggleCopy(value)}
          />
        ))}
      </Chips>
      <TemplateChips preview={preview} />
      <View style={styles.paper}>
        {preview.pages ? (
          <ServerPages {...preview.pages} isStrip={isThermal(choices.format)} />
        ) : (
          <>
            {!choices.isSlip && (
              <Note whole>{tr('This is a sketch. The printed page has its own design.')}</Note>
            )}
            <PaperBill
              bill={bill}
              options={choices.options}
              furniture={preview.furniture}
              strip={isThermal(choices.format)}
            />
          </>
        )}
      </View>
      <DeliveryRows
        deliveries={preview.deliveries}
        busy={preview.running !== null}
        withdraw={(id) => void preview.revoke(id)}
      />
      {!preview.pages && (
        <PrintOptionRows
          chosen={choices.options}
          toggle={choices.toggleOption}
          hasFurniture={preview.furniture !== null}
        />
      )}
    </Page>
  )
}

function TemplateChips({ preview: { templates, choices } }: { preview: BillPreview }) {
  // With fewer than two designs there is nothing to choose, and a slip format shows no design
  // choice at all.
  if (!templates || templates.templates.length < 2 || choices.isSlip) return null
  // Until a design is picked the default for invoices is marked, so the strip does not start
  // without a value.
  const current = choices.template ?? defaultFor(templates, 'INVOICE')
  return (
    <ChipStrip
      label={tr('Page design')}
      items={templates.templates.map(({ id, label }) => ({ key: id, label: tr(label) }))}
      value={current}
      onChange={choices.pickTemplate}
    />
  )
}

function Actions({ preview }: { preview: BillPreview }) {
  // The form needs both this flag and an email function, so it disappears if email becomes null
  // even while the flag is still true. Sending does not reset the flag; the Email button is what
  // closes the form.
  const [writing, setWriting] = useState(false)
  // Read at the first render only: a later change of the stored customer does not overwrite what
  // has been typed. Without a customer or an email the field starts empty.
  const [address, setAddress] = useState(preview.stored?.customer?.email ?? '')
  const { running, email } = preview
  // Gives a button its shared props. A null work means the action is not available, and one
  // running action disables the others too. With running at 'pdf', Share PDF shows busy while
  // Print, WhatsApp and Share link are just disabled.
  const button = (action: PreviewAction, work: (() => Promise<void>) | null) => ({
    // The promise is not waited for here; progress comes back through running.
    onPress: () => void work?.(),
    disabled: !work || running !== null,
    busy: running === action,
  })
  return (
    <View style={styles.actions}>
      <View style={styles.row}>
        <View style={styles.wide}>
          <Btn label={tr('Print')} {...button('print', preview.print)} />
        </View>
        <View style={styles.wide}>
          <Btn ghost label={tr('Share PDF')} {...button('pdf', preview.sharePdf)} />
        </View>
      </View>
      <View style={styles.row}>
        <Btn
          ghost
          small
          label={tr('WhatsApp')}
          guide="invoicePreview.whatsapp"
          {...button('whatsapp', preview.whatsapp)}
        />
        <Btn ghost small label={tr('Share link')} {...button('link', preview.shareLink)} />
        <Btn
          ghost
          small
          label={tr('Email')}
          disabled={!email}
          onPress={() => setWriting((now) => !now)}
        />
      </View>
      {writing && email && (
        <>
          <Field
            label={tr('Email address')}
            value={address}
            onChangeText={setAddress}
            keyboardType="email-address"
            autoCapitalize="none"
          />
          <Btn
            label={tr('Send')}
            disabled={!/^\S+@\S+\.\S+$/.test(address.trim()) || running !== null}
            busy={running === 'email'}
            onPress={() => void email(address.trim())}
          />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1 },
  actions: { marginBottom: 14 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 8 },
  wide: { flex: 1 },
  paper: { marginTop: 14 },
})
