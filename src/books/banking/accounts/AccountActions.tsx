/*
 * Shows what can be done with one account as rows of tiles. A press either hands a sheet or tool
 * name up to the parent, which opens it, or sets `asking`, which puts a question in the place of
 * the tiles. Showing the full number and switching off run here, each through its own hook, whose
 * `busy` and `problem` feed the question and the error note at the bottom. Only a successful
 * switch-off reports upward through `onDone`; a revealed number stays in local state until it is
 * hidden.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useMember } from '#/settings/business/useMember'
import { useMaySave } from '#/settings/team/useMaySave'
import { useConnection } from '#/store/useConnection'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { useAsking } from '#/ui/page/useAsking'
import { useBooking } from '#/ui/page/useBooking'
import { type BankAccount, deactivateAccount, revealAccountNumber } from '../client'
import { hasStatements } from './AccountCard'
import { FullNumber } from './FullNumber'
import { Tiles } from './Tiles'

export type AccountSheet = 'edit' | 'moveOut' | 'payCard'
/** What opens in the place of the account. */
export type StatementTool = 'reconcile' | 'import' | 'brs' | 'statement'

interface AccountActionsProps {
  account: BankAccount
  accounts: readonly BankAccount[]
  onSheet: (sheet: AccountSheet) => void
  onView: (view: StatementTool) => void
  /** With the sentence that tells of it. */
  onDone: (sentence: string) => void
}

export function AccountActions({
  account,
  accounts,
  onSheet,
  onView,
  onDone,
}: AccountActionsProps) {
  const { online } = useConnection()
  const { isOwner } = useMember()
  const mayChange = useMaySave('POST /bank-accounts')
  // One question at a time: while this is not null, both rows of tiles are gone, so no second
  // action can start beside an open question.
  const [asking, setAsking] = useState<'reveal' | 'deactivate' | null>(null)
  const switching = useBooking<BankAccount>({
    form: `switch account ${account.id}`,
    doing: tr('add accounts'),
    refused: tr('Your account cannot change this. Ask the owner.'),
    tell: (account) => account.name,
  })
  const looking = useAsking(
    tr('see the account number'),
    tr('Only the owner can see a full account number.'),
  )
  // Held only in this component's state, so the number is gone once the component unmounts or
  // `onHide` sets it back to null.
  const [full, setFull] = useState<Awaited<ReturnType<typeof revealAccountNumber>> | null>(null)
  const { id, name, type, isActive, accountNumberMasked } = account

  // A falsy result returns early and leaves the question open, with the problem shown beneath it,
  // so the same button can try again.
  async function switchOff(): Promise<void> {
    if (!(await switching.book((keyed) => deactivateAccount(id, keyed)))) return
    setAsking(null)
    onDone(trf('{0} is switched off. Its history stays; new money cannot go into it.', name))
  }
  // The question closes only once a number has come back. Setting `full` also makes `canReveal`
  // false, so the tile stays away while the number is on screen.
  async function show(): Promise<void> {
    const shown = await looking.ask(() => revealAccountNumber(id))
    if (!shown) return
    setFull(shown)
    setAsking(null)
  }
  // Serves both questions, so it clears both hooks. The error note shows the problem of either
  // one, and an old refusal would otherwise linger under the tiles.
  const cancel = () => {
    setAsking(null)
    switching.clear()
    looking.clear()
  }

  // This account is counted too. The tile shows only while it is active, so more than one means
  // there is another to move money to: one active and one switched off gives 1, and no tile.
  const canMove = accounts.filter((one) => one.isActive).length > 1
  const canReveal = isOwner && type === 'BANK' && Boolean(accountNumberMasked) && !full
  const tiles = [
    { label: tr('Edit'), onPress: () => onSheet('edit') },
    ...(canMove ? [{ label: tr('Move money out'), onPress: () => onSheet('moveOut') }] : []),
    ...(canReveal ? [{ label: tr('Show full number'), onPress: () => setAsking('reveal') }] : []),
    { label: tr('Switch off'), onPress: () => setAsking('deactivate') },
  ]
  const isCard = type === 'CREDIT_CARD'
  // This row does not ask for `isActive`, so a switched-off bank account or card can still be
  // matched with its statements. Paying the card bill does need an active card, since money would
  // go into it.
  const statementTiles = [
    ...(isCard && isActive && mayChange
      ? [{ label: tr('Pay card bill'), onPress: () => onSheet('payCard') }]
      : []),
    ...(isCard ? [{ label: tr('Card statement'), onPress: () => onView('statement') }] : []),
    ...(mayChange ? [{ label: tr('Import bank statement'), onPress: () => onView('import') }] : []),
    { label: tr('Match with bank statement'), onPress: () => onView('reconcile') },
    { label: tr('Bank reconciliation'), onPress: () => onView('brs') },
  ]
  // Gates both rows: offline, or with a question open, no tiles show. A number already revealed
  // stays in view, as it does not depend on this.
  const isIdle = online && asking === null
  return (
    <>
      {full && <FullNumber {...full} onHide={() => setFull(null)} />}
      {isIdle && isActive && mayChange && <Tiles tiles={tiles} />}
      {isIdle && hasStatements(account) && <Tiles tiles={statementTiles} />}
      {asking === 'reveal' && (
        <Confirm
          text={trf(
            'Show the full account number of {0}? It is recorded in the audit log that you looked, and it hides again after 30 seconds. Make sure nobody else can see your screen.',
            name,
          )}
          confirmLabel={tr('Show number')}
          busy={looking.busy}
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
          busy={switching.busy}
          onConfirm={() => void switchOff()}
          onCancel={cancel}
        />
      )}
      <ErrorNote message={switching.problem || looking.problem} />
    </>
  )
}
