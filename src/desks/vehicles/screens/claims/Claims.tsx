import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { type FoundSerial, lookupSerial } from '#/masters/stock/inventory/client'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/retail/parts/Line'
import { Loaded } from '#/desks/retail/parts/Loaded'
import { SupplierCredit } from '#/desks/retail/pharmacy/parts/credit/SupplierCredit'
import { deleteClaim, listClaims, type WarrantyClaim } from '#/desks/vehicles/client'
import { CLAIM_STATUSES, CLAIM_WORDS, type ClaimStatus } from '#/desks/vehicles/rules/claims'
import { ClaimSheet } from './ClaimSheet'
import { HitLine } from './HitLine'
import { shareLetter } from './shareLetter'
import { StartSheet } from './StartSheet'

/** Parts that failed under warranty, and what their makers did about it. */
export function Claims() {
  const { online } = useConnection()
  const [serial, setSerial] = useState('')
  const [hits, setHits] = useState<readonly FoundSerial[] | null>(null)
  const [busy, setBusy] = useState(false)
  const [status, setStatus] = useState<ClaimStatus | ''>('')
  const [starting, setStarting] = useState<FoundSerial | null>(null)
  const [editing, setEditing] = useState<WarrantyClaim | null>(null)
  const claims = useLoad(() => listClaims(status || undefined), [status])

  const find = async () => {
    setBusy(true)
    try {
      setHits((await lookupSerial(serial.trim())).items)
    } catch (error) {
      alert(problemText(error))
    } finally {
      setBusy(false)
    }
  }
  const remove = async (id: string) => {
    try {
      await deleteClaim(id)
      void claims.reload()
    } catch (error) {
      alert(problemText(error))
    }
  }
  const askToDelete = (id: string) =>
    alert(tr('Delete this claim?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      { text: tr('Delete'), style: 'destructive', onPress: () => void remove(id) },
    ])
  const started = () => {
    setStarting(null)
    setHits(null)
    setSerial('')
    void claims.reload()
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
          busy={busy}
          disabled={!online || serial.trim() === ''}
          onPress={() => void find()}
        />
        {hits?.length === 0 && <Body dim>{tr('Nothing found.')}</Body>}
        {hits?.map((hit) => (
          <HitLine
            key={hit.id}
            hit={hit}
            onPress={online && !busy ? () => setStarting(hit) : undefined}
          />
        ))}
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
      <Loaded load={claims}>
        {({ items }) => (
          <Card>
            {items.length === 0 && <Body dim>{tr('No claims yet')}</Body>}
            {items.map((claim, at) => (
              <ClaimLine
                key={claim.id}
                first={at === 0}
                claim={claim}
                online={online}
                onEdit={() => setEditing(claim)}
                onDelete={() => askToDelete(claim.id)}
              />
            ))}
          </Card>
        )}
      </Loaded>
      <SupplierCredit base="auto" />
      {starting && (
        <StartSheet hit={starting} onClose={() => setStarting(null)} onStarted={started} />
      )}
      {editing && (
        <ClaimSheet
          claim={editing}
          online={online}
          onClose={() => setEditing(null)}
          onDone={() => {
            setEditing(null)
            void claims.reload()
          }}
        />
      )}
    </>
  )
}

interface ClaimLineProps {
  first: boolean
  claim: WarrantyClaim
  online: boolean
  onEdit: () => void
  onDelete: () => void
}

function ClaimLine({ first, claim, online, onEdit, onDelete }: ClaimLineProps) {
  const { serialNo, customerName, status, sentAt, creditPaise } = claim
  const ask = () =>
    // Android shows three buttons and drops a fourth: a press beside the dialog closes it.
    alert(
      serialNo,
      undefined,
      [
        { text: tr('Edit'), onPress: onEdit },
        { text: tr('Claim letter'), onPress: () => void shareLetter(claim) },
        { text: tr('Delete'), style: 'destructive', onPress: onDelete },
      ],
      { cancelable: true },
    )
  return (
    <Line
      first={first}
      title={[serialNo, customerName].filter(Boolean).join(' · ')}
      sub={`${trc('claim', CLAIM_WORDS[status])} · ${shortDate(sentAt)}`}
      right={creditPaise === null ? undefined : formatPaise(creditPaise)}
      onPress={online ? ask : undefined}
    />
  )
}
