/*
 * Shows one prepaid pass with its uses and offers what can be done with it. A package is counted
 * in sessions: Tick gives one, Use can undo one, and the rest can be cancelled. A wallet or
 * voucher is counted in paise: it pays a bill through PayBill or has its balance given back. The
 * small text helpers are shared, so that other pages can name and value a pass in the same words.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Err } from '#/desks/kit/Err'
import { GiveBack } from '#/desks/kit/GiveBack'
import { Unfold } from '#/desks/kit/Unfold'
import { useDeed } from '#/desks/kit/useDeed'
import { tr, trc, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { useHeld } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { salonCancelPass, salonGiveBack, salonUndoUse, salonUsePass } from '../client'
import type { PassUse, SalonPass } from '../rules/salon'
import { PayBill } from './PayBill'

/**
 * The last branch covers vouchers, where the code is part of the title. trim() drops the space
 * that would be left behind when there is no code.
 */
export const passTitle = ({ kind, name, code }: SalonPass): string =>
  kind === 'PACKAGE'
    ? name
    : kind === 'WALLET'
      ? tr('Wallet')
      : `${tr('Gift voucher')} ${code ?? ''}`.trim()

/**
 * With 3 left of 5 a package reads '3 of 5 sessions left'; a missing count reads as 0. Other kinds
 * show their balance.
 */
export const passLeft = ({ kind, sessionsLeft, sessionsTotal, balancePaise }: SalonPass): string =>
  kind === 'PACKAGE'
    ? trf('{0} of {1} sessions left', sessionsLeft ?? 0, sessionsTotal)
    : trf('Balance {0}', formatPaise(balancePaise))

/**
 * Null for a pass without a last day, so callers must take that as nothing to show.
 */
const endText = ({ validTill, ended }: SalonPass): string | null =>
  validTill && trf(ended ? 'Ended {0}' : 'Valid till {0}', fmtDay(validTill))

/** What it is worth today: nobody gives the sessions of a cancelled package. */
export const passNow = (pass: SalonPass): string =>
  pass.status === 'CANCELLED'
    ? tr('Cancelled')
    : dotted([passLeft(pass), pass.ended && endText(pass)])

/** A package, a wallet or a voucher: what is left, what became of it, and how it is used. */
export function PassCard({ pass }: { pass: SalonPass }) {
  // Using a pass depends on open, but giving money back depends only on the balance: a wallet that
  // is no longer open and still holds 50000 paise keeps that choice.
  const { id, kind, holderName, open } = pass
  // While a bill is being paid the give-back form is taken off the card, so the same balance is
  // not offered for both at once. Closing also unmounts PayBill, and the customer picked in it is
  // forgotten.
  const [isPaying, setPaying] = useState(false)
  return (
    <Card gap={6}>
      <KV strong label={dotted([passTitle(pass), holderName ?? '—'])} value={passLeft(pass)} />
      <Words tone="quiet">
        {dotted([
          pass.serviceName,
          endText(pass),
          pass.invoiceNumber && trf('Bill {0}', pass.invoiceNumber),
          pass.status === 'CANCELLED' && tr('Cancelled'),
          pass.cancelReason,
        ])}
      </Words>
      {pass.uses.map((use) => (
        <Use key={use.id} pass={pass} use={use} />
      ))}
      {open && kind === 'PACKAGE' && (
        <>
          <Tick id={id} />
          <CancelWithReason
            label={tr('Cancel package')}
            // A draft goes with its package.
            note={
              pass.invoiceNumber
                ? trf(
                    'Bill {0} stays as it is. To give back the money for the sessions that are left, make a credit note on it.',
                    pass.invoiceNumber,
                  )
                : undefined
            }
            least={3}
            most={200}
            sends={`POST /salon/passes/${id}/cancel`}
            doing={tr('cancel packages')}
            send={(reason, keyed) => salonCancelPass(id, reason, keyed)}
          />
        </>
      )}
      {open && kind !== 'PACKAGE' && (
        <BtnRow>
          <Btn
            flex={1}
            kind={isPaying ? 'ghost' : 'primary'}
            label={isPaying ? tr('Close') : tr('Pay a bill with it')}
            onPress={() => setPaying(!isPaying)}
          />
        </BtnRow>
      )}
      {kind !== 'PACKAGE' && pass.balancePaise > 0 && !isPaying && (
        <Unfold label={tr('Give the money back')}>
          <GiveBack
            sends={`POST /salon/passes/${id}/give-back`}
            heldPaise={pass.balancePaise}
            cameBy={undefined}
            send={(back, keyed) => salonGiveBack(id, back, keyed)}
            tell={passLeft}
          />
        </Unfold>
      )}
      {open && isPaying && <PayBill pass={pass} onPaid={() => setPaying(false)} />}
    </Card>
  )
}

/**
 * Only a package's use can be undone here, and only once: a voided use stays in the list in a
 * quiet tone, marked 'undone', and loses its button.
 */
function Use({ pass: { id, kind }, use }: { pass: SalonPass; use: PassUse }) {
  // An amount above zero means money was used; zero means a session. So 25000 paise shows as an
  // amount and 0 as '1 session'. The same words are the question asked before undoing, so it is
  // plain which use is meant.
  const { amountPaise, voided } = use
  const words = dotted([
    fmtDay(use.usedOn),
    amountPaise > 0 ? formatPaise(amountPaise) : tr('1 session'),
    use.invoiceNumber,
    use.note && tr(use.note),
    voided && tr('undone'),
  ])
  return (
    <>
      <Words tone={voided ? 'quiet' : undefined}>{words}</Words>
      {kind === 'PACKAGE' && !voided && (
        <DeedButton
          label={tr('Undo')}
          asks={words}
          sends={`POST /salon/passes/${id}/uses/${use.id}/undo`}
          doing={tr('tick off sessions')}
          send={(keyed) => salonUndoUse(id, use.id, keyed)}
        />
      )}
    </>
  )
}

/** One session is given; a second one on the same day is asked about. */
function Tick({ id }: { id: string }) {
  const [note, setNote] = useState('')
  // Set after the server has refused a second session on the same day. It changes the label of the
  // button and adds confirmDuplicate to the next request.
  const [isSecond, setSecond] = useState(false)
  // Any typed character counts as something to lose on leaving, even a space, though a note of
  // spaces alone is not sent.
  useHeld(note === '' ? null : 'typed')
  const { busy, problem, run } = useDeed<SalonPass, `POST /salon/passes/${string}/use`>({
    sends: `POST /salon/passes/${id}/use`,
    doing: tr('tick off sessions'),
    // Runs only after a session was really given. Clearing isSecond matters: otherwise the next
    // tick would carry the confirmation without anybody having been asked.
    onSaved: () => {
      setNote('')
      setSecond(false)
    },
  })
  // Takes up to two presses. The first goes without confirmation; if the server answers
  // SESSION_ALREADY_TODAY, the button becomes 'Tick another anyway', and the second press sends
  // the same note with confirmDuplicate: true.
  const send = async (keyed: Keyed) => {
    const text = note.trim()
    try {
      return await salonUsePass(
        id,
        { ...(text && { note: text }), ...(isSecond && { confirmDuplicate: true }) },
        keyed,
      )
    } catch (error) {
      // Other failures, such as a lost connection, must not switch the button to confirming, so
      // both the error type and its code are checked.
      const isKnown = error instanceof ApiError && codeOf(error.details) === 'SESSION_ALREADY_TODAY'
      if (isKnown) setSecond(true)
      // Thrown on so that useDeed sees the failure. Swallowed here, it would leave send returning
      // undefined as if the session had been saved.
      throw error
    }
  }
  return (
    <>
      <Input
        placeholder={tr('Note (optional)')}
        value={note}
        onChangeText={setNote}
        maxLength={120}
      />
      <Err text={problem} />
      <Btn
        label={isSecond ? tr('Tick another anyway') : trc('press', 'Tick off a session')}
        disabled={busy}
        onPress={() => void run(send)}
      />
    </>
  )
}
