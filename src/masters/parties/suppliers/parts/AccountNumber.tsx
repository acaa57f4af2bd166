/*
 * Shows the masked end of a supplier's account number and, to an owner, a way to the whole one: a
 * button opens a question, confirming it asks the server, and the answer takes the place of the
 * mask until a timer or a press removes it. Sharing is allowed only while the whole number stands
 * there.
 */
import { useEffect, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Confirm } from '#/ui/form/Confirm'
import { useAsking } from '#/ui/page/useAsking'
import { revealPayoutAccount } from '../client'
import { ShareableFact } from './ShareableFact'

/**
 * The question below promises 30 seconds in words, so a change here needs that text changed too.
 */
const SHOWN_MS = 30_000

interface AccountNumberProps {
  serverId: string
  last4: string
  owner: boolean
}

/** The last digits of an account; the owner may look at the whole number for a moment. */
export function AccountNumber({ serverId, last4, owner }: AccountNumberProps) {
  // Null means hidden: setting it back restores the mask and the owner's button.
  const [number, setNumber] = useState<string | null>(null)
  const [isAsking, setAsking] = useState(false)
  const { busy, problem, ask } = useAsking(
    tr('see the account number'),
    tr('Only the owner can see a full account number.'),
  )
  // The cleanup stops the clock when the number is hidden by hand or the component goes, so an old
  // timer cannot cut short a later look.
  useEffect(() => {
    if (number === null) return
    const timer = setTimeout(() => setNumber(null), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [number])

  // Without an answer the question stays open beside the problem, to be confirmed again or
  // cancelled.
  async function reveal(): Promise<void> {
    const shown = await ask(() => revealPayoutAccount(serverId))
    if (!shown) return
    setNumber(shown.accountNumber)
    setAsking(false)
  }
  return (
    <>
      <ShareableFact
        label={tr('Account number')}
        value={number ?? trf('A/c ••••{0}', last4)}
        canShare={number !== null}
      />
      {number !== null && (
        <Btn kind="ghost" label={tr('Hide it now')} onPress={() => setNumber(null)} />
      )}
      {owner && number === null && !isAsking && (
        <Btn kind="ghost" label={tr('Show full number')} onPress={() => setAsking(true)} />
      )}
      {isAsking && (
        <Confirm
          text={tr(
            'Show the full account number? It is recorded in the audit log that you looked, and it hides again after 30 seconds. Make sure nobody else can see your screen.',
          )}
          confirmLabel={tr('Show number')}
          busy={busy}
          onConfirm={() => void reveal()}
          onCancel={() => setAsking(false)}
        />
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
    </>
  )
}
