import { useState } from 'react'
import { tr, trf } from '../../../i18n/tr'
import { useMember } from '../../../settings/business/useMember'
import { useConnection } from '../../../store/useConnection'
import { Confirm } from '../../../ui/form/Confirm'
import { ErrorNote } from '../../../ui/form/ErrorNote'
import { errorText, isForbidden } from '../../../ui/form/failures'
import { type BankAccount, deactivateAccount, revealAccountNumber } from '../client'
import { FullNumber } from './FullNumber'
import { Tiles } from './Tiles'

export type AccountSheet = 'edit' | 'moveOut' | 'payCard'

interface AccountActionsProps {
  account: BankAccount
  accounts: readonly BankAccount[]
  onSheet: (sheet: AccountSheet) => void
  /** With the sentence that tells of it. */
  onDone: (sentence: string) => void
}

export function AccountActions({ account, accounts, onSheet, onDone }: AccountActionsProps) {
  const { online } = useConnection()
  const { isOwner } = useMember()
  const [asking, setAsking] = useState<'reveal' | 'deactivate' | null>(null)
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const [full, setFull] = useState<Awaited<ReturnType<typeof revealAccountNumber>> | null>(null)
  const { id, name, type, isActive, accountNumberMasked } = account

  async function run(work: () => Promise<void>, refused: string): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      await work()
      setAsking(null)
    } catch (error) {
      setProblem(isForbidden(error) ? refused : errorText(error))
    }
    setBusy(false)
  }
  const switchOff = () =>
    run(async () => {
      await deactivateAccount(id)
      onDone(trf('{0} is switched off. Its history stays; new money cannot go into it.', name))
    }, tr('Your account cannot change this. Ask the owner.'))
  const show = () =>
    run(
      async () => setFull(await revealAccountNumber(id)),
      tr('Only the owner can see a full account number.'),
    )
  const cancel = () => {
    setAsking(null)
    setProblem('')
  }

  const canMove = accounts.filter((one) => one.isActive).length > 1
  const canReveal = isOwner && type === 'BANK' && Boolean(accountNumberMasked) && !full
  const tiles = [
    { label: tr('Edit'), onPress: () => onSheet('edit') },
    ...(canMove ? [{ label: tr('Move money out'), onPress: () => onSheet('moveOut') }] : []),
    ...(canReveal ? [{ label: tr('Show full number'), onPress: () => setAsking('reveal') }] : []),
    { label: tr('Switch off'), onPress: () => setAsking('deactivate') },
  ]
  const cardTiles = [{ label: tr('Pay card bill'), onPress: () => onSheet('payCard') }]
  const isIdle = online && asking === null
  return (
    <>
      {full && <FullNumber {...full} onHide={() => setFull(null)} />}
      {isIdle && isActive && <Tiles tiles={tiles} />}
      {isIdle && isActive && type === 'CREDIT_CARD' && <Tiles tiles={cardTiles} />}
      {asking === 'reveal' && (
        <Confirm
          text={trf(
            'Show the full account number of {0}? It is recorded in the audit log that you looked, and it hides again after 30 seconds. Make sure nobody else can see your screen.',
            name,
          )}
          confirmLabel={tr('Show number')}
          busy={busy}
          onConfirm={() => void show()}
          onCancel={cancel}
        />
      )}
      {asking === 'deactivate' && (
        <Confirm
          danger
          text={trf(
            'Switch off {0}? Its balance and history stay exactly as they are, but no new receipt, expense or transfer can go into it.',
            name,
          )}
          confirmLabel={tr('Switch off')}
          busy={busy}
          onConfirm={() => void switchOff()}
          onCancel={cancel}
        />
      )}
      <ErrorNote message={problem} />
    </>
  )
}
