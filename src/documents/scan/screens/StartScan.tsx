/*
 * Draws the first screen of a scan: take a photo, choose a file, or reopen a paper read before. It
 * keeps no scan state of its own; the buttons and rows call into the steps object from useDocScan,
 * which moves the flow on. What it offers depends on two facts, whether there is a connection and
 * whether this device can read text by itself. The recent papers are loaded separately and appear
 * only when there are some.
 */
import { useState } from 'react'
import { getLang, tr } from '#/i18n/tr'
import { hasTextReader } from '#/platform/textReader'
import { Words } from '#/ui/Words'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { type DocScan, listRecentScans } from '../client'
import { draftOf } from '../rules/oneLineDraft'
import type { DocScanSteps } from './useDocScan'

interface StartScanProps {
  /**
   * The whole object returned by useDocScan; only online, start and openRecent are used here.
   */
  steps: DocScanSteps
  onManual: () => void
}

/**
 * Builds the small line under a recent paper: date without year, invoice number, outcome. A scan
 * without a draft or without a number yields an empty piece, which the filter drops, so no doubled
 * separator appears: three pieces have two dots between them, two pieces have one.
 */
const factsOf = (scan: DocScan): string =>
  [
    dateText(scan.createdAt, getLang(), { year: false }),
    draftOf(scan)?.invoiceNumber,
    scan.failureReason ? tr('could not be read') : tr('draft only'),
  ]
    .filter(Boolean)
    .join(' · ')

/** Where a paper comes from: the camera, a file, or one that was read before. */
export function StartScan({ steps, onManual }: StartScanProps) {
  const { online, start, openRecent } = steps
  // The function itself is passed, not its result, so React calls it once for the first render and
  // keeps the answer.
  const [canRead] = useState(hasTextReader)
  // What was read before is a help, and no more.
  const { data: recent } = useLoadOnline(async () => (await listRecentScans()).data, [])
  // Both must be missing before the buttons are turned off. Offline with a text reader, a photo
  // can still be outlined and its text checked; only the step into a bill needs the connection.
  const isOff = !online && !canRead
  // Being offline adds a note and the way to the purchase form, whether or not the buttons above
  // still work. A recent paper is titled by its supplier; the || also lets an empty name fall back
  // to the source name. A row without an id does nothing when pressed.
  return (
    <>
      <Section>{tr('Scan a supplier bill')}</Section>
      <Words>{tr('Reads a supplier’s bill into a draft — you review and save it yourself')}</Words>
      <Words>
        {tr(
          'Photograph the bill, or pick one you already have. JPG, PNG, WEBP or PDF, up to 10MB.',
        )}
      </Words>
      <Btn label={tr('Take a photo')} disabled={isOff} onPress={() => void start('camera')} />
      <Btn
        kind="ghost"
        label={tr('Choose a photo or PDF')}
        disabled={isOff}
        onPress={() => void start('file')}
      />
      {!online && (
        <Note>
          {canRead
            ? tr(
                'No internet. You can still photograph a paper and check its text here. Reading it into a bill needs internet.',
              )
            : tr('Scanning needs internet. You can still write the bill by hand from Purchases.')}
        </Note>
      )}
      {!online && <Btn kind="ghost" label={tr('Open the purchase bill form')} onPress={onManual} />}
      {recent && recent.length > 0 && (
        <>
          <Section>{tr('RECENTLY SCANNED')}</Section>
          {recent.map((scan) => (
            <DocRow
              key={scan.id}
              title={draftOf(scan)?.supplier?.name || scan.sourceName}
              sub={factsOf(scan)}
              onPress={() => scan.id && void openRecent(scan.id)}
            />
          ))}
        </>
      )}
    </>
  )
}
