/*
 * Turns the counted labels into a PDF to share or a job for the Bluetooth label printer, and says
 * above the buttons which items need attention. Both ways go through run, which holds the busy
 * state and shows the text that the work returns, be it success or failure. Only after the PDF is
 * shared or the printer has answered are the made items cleared from the shop floor's list.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { useShopName } from '#/billing/useSeller'
import { exportAndShare } from '#/books/reports/files/appFiles'
import { tr, trf } from '#/i18n/tr'
import { labelLines, labelSplit, needsBatch } from '#/sell/bill/rules/labelLines'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { latin1Bytes } from '../pdf/latin1Bytes'
import { printBytes } from '../print/printers'
import { savedPrinter } from '../print/printerSettings'
import { needsDrawing } from '../print/slipWriter'
import { drawnLabelPdf, drawnLines } from './drawnLines'
import { blanksOf, fieldsOf, presetOf } from './labelLook'
import { barDots, LABEL_SIZES, labelJob } from './rules/labelJob'
import { LABEL_WORDS } from './rules/labelWords'
import { useBatches } from './useBatches'
import { codeHelp, GiveCodes } from './NoCodes'
import type { CountedLabel, Labels } from './useLabels'

/**
 * The printer always gets the second of the label sizes, whatever preset is chosen for the PDF.
 */
const [, PRINTER_SIZE] = LABEL_SIZES

const namesOf = (labels: readonly CountedLabel[]): string =>
  labels.map(({ item }) => item.name).join(', ')

interface MakeLabelsProps {
  labels: Labels
  onGive: (() => void) | undefined
}

/** What cannot be labelled, and the two ways to make the rest. */
export function MakeLabels({ labels, onGive }: MakeLabelsProps) {
  const { look, printable, unprintable, fitting, tooWide, total } = labels
  const businessName = useShopName()
  const fields = fieldsOf(look, useTrade(), useSections())
  const batchesOf = useBatches()
  // Names the work under way: its button shows as busy, and both are disabled until it is done.
  const [running, setRunning] = useState<'pdf' | 'printer' | null>(null)
  const [message, setMessage] = useState('')

  // A rejected work becomes a message here, so the buttons are freed afterwards in that case too.
  // The trim drops the blank that is left when the error has no text.
  async function run(kind: 'pdf' | 'printer', work: () => Promise<string>): Promise<void> {
    setRunning(kind)
    setMessage('')
    setMessage(
      await work().catch((error: unknown) =>
        trf('Could not make the labels. {0}', error instanceof Error ? error.message : '').trim(),
      ),
    )
    setRunning(null)
  }

  async function makePdf(): Promise<string> {
    const isDated = needsBatch(fields)
    // Batches are read only if a chosen field needs them. Null stands for a failed read and stops
    // the PDF, while an empty map means that there was nothing to look up.
    const batches = isDated
      ? await batchesOf(fitting.map(({ item }) => item)).catch(() => null)
      : new Map<string, null>()
    if (!batches) {
      return tr('Batch and dates could not be read. Try again, or switch them off on the label.')
    }
    // The PDF takes one entry for each label to print, so an item with a count of 3 is put in
    // three times.
    const items = fitting.flatMap(({ item, code, pricePaise, count }) => {
      const batch = batches.get(item.id) ?? null
      const { lead, rest } = labelSplit(labelLines(fields, item, batch, LABEL_WORDS, formatPaise))
      const label = { name: item.name, code, pricePaise, hsn: item.hsnCode, lead, extra: rest }
      return Array.from({ length: count }, () => label)
    })
    // Goes through the drawing variant, so that names in scripts which the PDF's fonts lack come
    // out as pictures.
    const pdf = await drawnLabelPdf(items, {
      preset: presetOf(look),
      symbology: look.symbology,
      show: look.show,
      businessName,
      blanks: blanksOf(look),
    })
    const name = `labels-${indiaDay()}.pdf`
    const shared = await exportAndShare(name, latin1Bytes(pdf), 'application/pdf')
    // Returning here leaves the shop floor's list as it was, so the labels can be made again.
    if (!shared.ok) {
      return shared.reason === 'unavailable'
        ? tr('This phone has no app to share the PDF with.')
        : trf('Could not make the PDF. {0}', shared.detail).trim()
    }
    // These labels have been made all the same, only without batch and dates. Items that don't
    // track batches are not mentioned.
    const undated = fitting.filter(
      ({ item }) => isDated && item.tracksBatches && !batches.get(item.id),
    )
    const dates =
      undated.length === 0
        ? ''
        : trf('These have no batch in stock, so their labels tell none: {0}', namesOf(undated))
    return `${dates} ${await stillAsked(fitting)}`.trim()
  }

  // Clears what was made and names what remains asked for. The text is empty when nothing remains,
  // and the callers then drop it.
  async function stillAsked(made: readonly CountedLabel[]): Promise<string> {
    const names = await labels.clearAsked(made)
    return names.length === 0
      ? ''
      : trf('Still on the list of the shop floor: {0}', names.join(', '))
  }

  async function print(): Promise<string> {
    const printer = await savedPrinter()
    if (!printer) {
      return tr('No Bluetooth printer is saved. Pick one under Devices & sync first.')
    }
    // Tested against the printer's own size, not the chosen preset: a code that fits a wide A4
    // label may still be too wide here.
    const fits = ({ code }: CountedLabel) => code !== null && barDots(code, PRINTER_SIZE) !== null
    const short = printable.filter(fits)
    const rest = printable.filter((one) => !fits(one))
    const left =
      rest.length > 0
        ? trf(
            'The label printer has no room for the code of {0}. Make the PDF for these.',
            namesOf(rest),
          )
        : ''
    // With nothing to send, the note about the codes that don't fit is the whole answer, and the
    // printer is not contacted.
    if (short.length === 0) return left
    // Only names that the printer has no letters for are drawn. For the others the map has no
    // entry, and the job gets the plain name alone.
    const names = await drawnLines(short.map(({ item }) => item.name).filter(needsDrawing))
    // Copies go in as a number here, unlike in the PDF. The fallback for code is never reached,
    // since fits has let through only items that have one.
    const job = labelJob(
      PRINTER_SIZE,
      short.map(({ item, code, pricePaise, count }) => ({
        name: item.name,
        drawnName: names.get(item.name),
        code: code ?? '',
        copies: count,
        price: pricePaise === null ? undefined : formatPaise(pricePaise),
      })),
    )
    const { ok } = await printBytes(job, printer)
    if (!ok) return tr('The label printer did not answer. Switch it on and stay close to it.')
    // Only the items that were sent are cleared; those without room stay on the list for the PDF.
    return [tr('Sent to the label printer.'), left, await stillAsked(short)]
      .filter(Boolean)
      .join(' ')
  }

  // Items that can be printed although they have no barcode: their bars carry the SKU.
  const bare = printable.filter(({ hasBarcode }) => !hasBarcode)
  const kind = look.symbology === 'ean13' ? 'EAN-13' : 'Code 128'
  return (
    <View style={styles.make}>
      {bare.length > 0 && (
        <Note>
          {`${tr('No barcode of their own')}: ${trf(
            '{0} — these print the SKU as the code. Make a barcode on the item to scan it at the counter.',
            namesOf(bare),
          )}`}
        </Note>
      )}
      {unprintable.length > 0 && (
        <>
          <Note tone="danger">
            {`${
              unprintable.length === 1
                ? trf('{0} item cannot be printed as {1}: {2}.', 1, kind, namesOf(unprintable))
                : trf(
                    '{0} items cannot be printed as {1}: {2}.',
                    unprintable.length,
                    kind,
                    namesOf(unprintable),
                  )
            } ${codeHelp(labels)}`}
          </Note>
          <GiveCodes labels={labels} onGive={onGive} />
        </>
      )}
      {tooWide.length > 0 && (
        <Note tone="danger">
          {trf('This label is too narrow for the code of {0}. Pick a wider one.', namesOf(tooWide))}
        </Note>
      )}
      {message !== '' && <Note whole>{message}</Note>}
      <Btn
        label={
          total === 0
            ? tr('Make PDF')
            : total === 1
              ? trf('Make PDF · {0} label', 1)
              : trf('Make PDF · {0} labels', total)
        }
        disabled={total === 0 || running !== null}
        busy={running === 'pdf'}
        onPress={() => void run('pdf', makePdf)}
      />
      <Btn
        kind="ghost"
        label={tr('Print on Bluetooth label printer')}
        disabled={printable.length === 0 || running !== null}
        busy={running === 'printer'}
        onPress={() => void run('printer', print)}
      />
      <Foot>
        {tr(
          'Print the PDF at 100% (actual size) — "fit to page" shrinks every label off the die-cut edges. On a thermal printer each label is its own page.',
        )}
      </Foot>
    </View>
  )
}

const styles = StyleSheet.create({ make: { gap: 10, marginTop: 18 } })
