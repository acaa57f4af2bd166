import { useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { DatePick } from '#/ui/form/DatePick'
import { amountOf } from '#/desks/transport/rules/amountOf'
import { closeLrClaim, type CloseClaimBody } from '../client'
import type { LrClaim, SettleMode } from '../records'
import {
  type Choices,
  CLAIM_KINDS,
  CLAIM_STATUS,
  CLAIMANTS,
  SETTLE_MODES,
  wordIn,
} from '../rules/fleetWords'
import { AmountInput } from './AmountInput'
import { Choice } from './Choice'
import { OpenCard } from './OpenCard'
import { Small } from './Small'
import type { Runner } from './useRunner'

interface ClaimRowProps {
  claim: LrClaim
  runner: Runner
  onPress?: (() => void) | undefined
}

export function ClaimRow({ claim, runner, onPress }: ClaimRowProps) {
  const [isClosing, setClosing] = useState(false)
  const isOpen = claim.status === 'OPEN'
  const close = async (body: CloseClaimBody) => {
    const done = await runner.run(`close ${claim.id}`, (keyed) =>
      closeLrClaim(claim.id, body, keyed),
    )
    if (done) setClosing(false)
  }
  return (
    <OpenCard
      onPress={onPress}
      actions={
        isOpen && (
          <>
            <Btn
              kind="ghost"
              label={isClosing ? tr('Not now') : tr('Close the claim')}
              disabled={runner.busy}
              onPress={() => setClosing((was) => !was)}
            />
            {isClosing && <CloseForm busy={runner.busy} onClose={(body) => void close(body)} />}
          </>
        )
      }
    >
      <Small strong>
        {dotted([
          claim.claimNo,
          tr(wordIn(CLAIM_KINDS, claim.kind)),
          formatPaise(claim.claimedPaise),
          tr(wordIn(CLAIM_STATUS, claim.status)),
        ])}
      </Small>
      <Small>
        {dotted([
          claim.lrNumber,
          tr(wordIn(CLAIMANTS, claim.claimant)),
          claim.claimDate && fmtDay(claim.claimDate),
        ])}
      </Small>
      <Small>{claim.description}</Small>
      {endWords(claim) ? <Small>{endWords(claim)}</Small> : null}
    </OpenCard>
  )
}

function endWords({ status, settledPaise, settledOn, settleMode, closeNote }: LrClaim) {
  if (status !== 'SETTLED' || !settledPaise) return closeNote
  return dotted([
    trf('Settled for {0} on {1}', formatPaise(settledPaise), settledOn ? fmtDay(settledOn) : ''),
    settleMode && tr(wordIn(SETTLE_MODES, settleMode)),
    closeNote,
  ])
}

const OUTCOMES: Choices<CloseClaimBody['outcome']> = [
  ['SETTLED', trk('Settled')],
  ['REJECTED', trk('Rejected')],
  ['WITHDRAWN', trk('Withdrawn (raised by mistake)')],
]

const SHORTEST_NOTE = 3

interface CloseFormProps {
  busy: boolean
  onClose: (body: CloseClaimBody) => void
}

function CloseForm({ busy, onClose }: CloseFormProps) {
  const [outcome, setOutcome] = useState<CloseClaimBody['outcome']>('SETTLED')
  const [amount, setAmount] = useState('')
  const [settleMode, setMode] = useState<SettleMode>('PAID_BY_US')
  const [settledOn, setSettledOn] = useState(() => indiaDay())
  const [typed, setTyped] = useState('')
  const settledPaise = amountOf(amount)
  const note = typed.trim()
  const isSettled = outcome === 'SETTLED'
  const save = () =>
    onClose({
      outcome,
      ...(note && { note }),
      ...(isSettled && settledPaise && { settledPaise, settleMode, settledOn }),
    })
  return (
    <>
      <Choice of={OUTCOMES} value={outcome} onChange={setOutcome} />
      {isSettled && (
        <>
          <AmountInput label={tr('Settled for (Rs)')} value={amount} onChange={setAmount} />
          <Choice of={SETTLE_MODES} value={settleMode} onChange={setMode} />
          <DatePick
            value={settledOn}
            onChange={(day) => setSettledOn(day || indiaDay())}
            hint={tr('Settled on')}
            label={tr('Settled on')}
            style={{ marginBottom: 0 }}
          />
        </>
      )}
      <Input
        placeholder={isSettled ? tr('Note (optional)') : tr('Why')}
        value={typed}
        onChangeText={setTyped}
        maxLength={200}
      />
      {isSettled && (
        <Small>
          {tr('This only records the claim. To reduce a freight bill, make a credit note.')}
        </Small>
      )}
      <Btn
        label={tr('Save')}
        disabled={busy || (isSettled ? !settledPaise : note.length < SHORTEST_NOTE)}
        onPress={save}
      />
    </>
  )
}
