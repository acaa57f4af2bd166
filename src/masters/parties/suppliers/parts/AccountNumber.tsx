import { useEffect, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Confirm } from '#/ui/form/Confirm'
import { revealPayoutAccount } from '../client'
import { ShareableFact } from './ShareableFact'

const SHOWN_MS = 30_000

interface AccountNumberProps {
  serverId: string
  last4: string
  owner: boolean
}

/** The last digits of an account; the owner may look at the whole number for a moment. */
export function AccountNumber({ serverId, last4, owner }: AccountNumberProps) {
  const [number, setNumber] = useState<string | null>(null)
  const [isAsking, setAsking] = useState(false)
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  useEffect(() => {
    if (number === null) return
    const timer = setTimeout(() => setNumber(null), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [number])

  async function reveal(): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      const { accountNumber } = await revealPayoutAccount(serverId)
      setNumber(accountNumber)
      setAsking(false)
    } catch (error) {
      setProblem(
        is403(error)
          ? tr('Only the owner can see a full account number.')
          : whyFailed(error, tr('see the account number')),
      )
    } finally {
      setBusy(false)
    }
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
