/*
 * Finds a piece by its serial number to start a warranty claim, and lists the claims already made.
 * A typed serial becomes a lookup when Find is pressed, and a pressed hit opens StartSheet. A
 * pressed claim first opens a dialog, from which it can be edited in ClaimSheet, shared as a
 * letter or deleted. Claims holds which sheet is open, while ClaimList holds the dialogs and the
 * deletion. Finding a serial and pressing a row both need a connection.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { Answer } from '#/desks/kit/Answer'
import { Err } from '#/desks/kit/Err'
import { Line } from '#/desks/kit/Line'
import { useDeed } from '#/desks/kit/useDeed'
import { SupplierCredit } from '#/desks/retail/pharmacy/parts/credit/SupplierCredit'
import { deleteClaim, listClaims, type WarrantyClaim } from '#/desks/vehicles/client'
import { CLAIM_STATUSES, CLAIM_WORDS, type ClaimStatus } from '#/desks/vehicles/rules/claims'
import { type FoundSerial, lookupSerial } from '#/masters/stock/inventory/client'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { ClaimSheet } from './ClaimSheet'
import { HitLine } from './HitLine'
import { shareLetter } from './shareLetter'
import { StartSheet } from './StartSheet'

/** Parts that failed under warranty, and what their makers did about it. */
export function Claims() {
  const { online } = useConnection()
  // The text as it stands in the box. It is kept apart from the serial being looked up, so that
  // typing does not send a request for each letter.
  const [serial, setSerial] = useState('')
  // The trimmed serial of the last search. Empty means that nothing has been asked, and then no
  // lookup runs.
  const [asked, setAsked] = useState('')
  // The empty string is the key of the All chip. It is turned into undefined for listClaims, so
  // that no status is passed.
  const [status, setStatus] = useState<ClaimStatus | ''>('')
  // The found piece whose start sheet is open, or null when the sheet is closed.
  const [starting, setStarting] = useState<FoundSerial | null>(null)
  const [editing, setEditing] = useState<WarrantyClaim | null>(null)
  // The lookup depends on the asked serial, so Find normally just changes that. Pressing Find
  // again for the same serial would change nothing, so the button calls reload instead: with 'AB1'
  // already asked, typing ' AB1 ' trims to the same text and reloads.
  const hits = useLoad(asked ? () => lookupSerial(asked) : null, [asked])
  const claims = useLoad(() => listClaims(status || undefined), [status])
  // Runs once a claim is saved. Clearing the asked serial as well as the box takes the old hits
  // away; clearing the box alone would leave them on the screen.
  const started = () => {
    setStarting(null)
    setAsked('')
    setSerial('')
  }
  return (
    <>
      {!online && <Note tone="warning">{tr('You are offline — this needs the internet.')}</Note>}
      <Card>
        <Body strong>{tr('Warranty & claims')}</Body>
        <Field
          label={tr('Serial number')}
          autoCapitalize="characters"
          value={serial}
          onChangeText={setSerial}
        />
        <Btn
          label={tr('Find')}
          busy={hits.loading}
          disabled={!online || serial.trim() === ''}
          onPress={() => (serial.trim() === asked ? void hits.reload() : setAsked(serial.trim()))}
        />
        <Answer load={hits} rows={1}>
          {({ items }) => (
            <>
              {items.length === 0 && <Body dim>{tr('Nothing found.')}</Body>}
              {items.map((hit) => (
                <HitLine
                  key={hit.id}
                  hit={hit}
                  onPress={online ? () => setStarting(hit) : undefined}
                />
              ))}
            </>
          )}
        </Answer>
      </Card>
      <ChipStrip<ClaimStatus | ''>
        label={tr('Warranty & claims')}
        items={[
          { key: '', label: tr('All') },
          ...CLAIM_STATUSES.map((key) => ({ key, label: trc('claim', CLAIM_WORDS[key]) })),
        ]}
        value={status}
        onChange={setStatus}
      />
      <Answer load={claims}>
        {({ items }) => <ClaimList items={items} onEdit={setEditing} />}
      </Answer>
      <SupplierCredit base="auto" />
      {starting && (
        <StartSheet hit={starting} onClose={() => setStarting(null)} onStarted={started} />
      )}
      {editing && <ClaimSheet claim={editing} onClose={() => setEditing(null)} />}
    </>
  )
}

interface ClaimListProps {
  items: readonly WarrantyClaim[]
  onEdit: (claim: WarrantyClaim) => void
}

function ClaimList({ items, onEdit }: ClaimListProps) {
  const { online } = useConnection()
  // One deed serves all the rows, so a failed deletion shows its message once, under the list.
  // Each run passes the id of its claim as the step, which tells one deletion from another.
  const { problem, run } = useDeed({
    sends: 'DELETE /auto/claims',
    record: 'one',
    doing: tr('start claims'),
  })
  // The second question before a deletion. Delete in the first dialog just opens this one, and
  // nothing is sent until Delete is pressed here too.
  const askToDelete = (id: string) =>
    alert(tr('Delete this claim?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      {
        text: tr('Delete'),
        style: 'destructive',
        onPress: () => void run((keyed) => deleteClaim(id, keyed), { step: id }),
      },
    ])
  // The menu of a pressed row. Edit hands the claim up to the parent, which owns the sheet; the
  // letter and the deletion are dealt with here.
  const ask = (claim: WarrantyClaim) =>
    // Android shows three buttons and drops a fourth: a press beside the dialog closes it.
    alert(
      claim.serialNo,
      undefined,
      [
        { text: tr('Edit'), onPress: () => onEdit(claim) },
        { text: tr('Claim letter'), onPress: () => void shareLetter(claim) },
        { text: tr('Delete'), style: 'destructive', onPress: () => askToDelete(claim.id) },
      ],
      { cancelable: true },
    )
  // The credit is compared with null, so a credit of 0 paise is still printed, while a claim
  // without one leaves the right side empty. A missing customer name is dropped from the title
  // along with its dot.
  return (
    <Card>
      {items.length === 0 && <Body dim>{tr('No claims yet')}</Body>}
      {items.map((claim, at) => (
        <Line
          key={claim.id}
          first={at === 0}
          title={[claim.serialNo, claim.customerName].filter(Boolean).join(' · ')}
          sub={`${trc('claim', CLAIM_WORDS[claim.status])} · ${shortDate(claim.sentAt)}`}
          right={claim.creditPaise === null ? undefined : formatPaise(claim.creditPaise)}
          onPress={online ? () => ask(claim) : undefined}
        />
      ))}
      <Err text={problem} />
    </Card>
  )
}
