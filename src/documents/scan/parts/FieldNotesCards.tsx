/*
 * Shows up to three cards from the notes on a paper: the GST rate check, the fields still to fill
 * in and the corrections made. Each card is left out when its part of the notes is absent or
 * empty, so notes with nothing to say draw nothing.
 */
import type { ReactNode } from 'react'
import { said } from '#/net/said'
import { tr, trf, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { bpsText } from '../rules/formLine'
import type { FieldNotes } from '../rules/oneLineDraft'

const FIELD_NAMES: Readonly<Record<string, string>> = {
  billDate: trk('Bill date'),
  vendorName: trk('Supplier name'),
  vendorGstin: trk('Supplier GSTIN'),
  billNumber: trk('Bill number'),
  itemDescription: trk('Item'),
  quantity: trk('Quantity'),
  unitCostPaise: trk('Rate'),
  gstRateBps: trk('GST rate'),
  dueDate: trk('Due date'),
}

const nameOf = (field: string): string => {
  // A field that the table does not know is shown under its raw name rather than dropped.
  const name = FIELD_NAMES[field]
  return name ? tr(name) : field
}

/** What the server's rules have to say about a paper. */
export function FieldNotesCards({ notes }: { notes: FieldNotes }) {
  const { rateReview, missingFields, corrections } = notes
  // Only a missing rate becomes null; a printed rate of 0 is kept and compared like another.
  const printed = rateReview?.scannedRateBps ?? null
  // With 1800 printed and 500 here, the card warns and names both rates. With null here it warns
  // and names only the printed one. When both are equal, only the message stays, in the quiet
  // tone.
  const lawful = rateReview?.engineRateBps ?? null
  return (
    <>
      {rateReview && (
        <Notes title={tr('GST RULE CHECK')} warns={printed !== null && printed !== lawful}>
          {printed !== null && printed !== lawful && (
            <Words>
              {lawful === null
                ? trf('The bill says {0}%', bpsText(printed))
                : trf(
                    'The bill says {0}% · the rule engine says {1}%',
                    bpsText(printed),
                    bpsText(lawful),
                  )}
            </Words>
          )}
          <Words>{said(rateReview.message)}</Words>
        </Notes>
      )}
      {missingFields.length > 0 && (
        <Notes title={tr("YOU'LL NEED TO FILL IN")}>
          <Words>{missingFields.map(nameOf).join(' · ')}</Words>
        </Notes>
      )}
      {corrections.length > 0 && (
        <Notes title={tr('CHANGED BY OUR RULES')}>
          {corrections.map((correction) => (
            <Words key={correction}>{`• ${correction}`}</Words>
          ))}
        </Notes>
      )}
    </>
  )
}

interface NotesProps {
  title: string
  warns?: boolean
  children: ReactNode
}

/**
 * The tone colours the title alone; the lines below it keep their own.
 */
const Notes = ({ title, warns = false, children }: NotesProps) => (
  <Card gap={4}>
    <Words tone={warns ? 'warning' : 'quiet'}>{title}</Words>
    {children}
  </Card>
)
