/*
 * Shows a deletion, a change of shop details or numbering, or a team change, and lets it be saved
 * once an app PIN exists. The role, the connection and the numbering series go into `riskFacts`,
 * which returns the rows, any reason to stop and the form to open by hand. Those facts, the
 * permission and the state of the lock together decide which button appears: Save, Set an app PIN
 * or Open the form. After an invitation is saved, the link that comes back in `saved` is offered
 * for sharing.
 */
import type { RiskAction } from '#/assistant/rules/cardOf'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { numberingSeries } from '#/settings/business/client'
import { useMyRole } from '#/settings/team/people/myRole'
import { canDo } from '#/settings/team/rules/canDo'
import { readLock } from '#/shell/lock/keptLock'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { CardTitle } from '../parts/CardTitle'
import type { LeadingCardProps, StaffResult } from '../parts/cardProps'
import { OddValues } from '../parts/OddValues'
import { Outcome } from '../parts/Outcome'
import { useCardSave } from '../parts/useCardSave'
import { CardFoot } from '../parts/CardFoot'
import { SaveBtn } from '../parts/SaveBtn'
import { riskFacts, type RiskRow } from './riskFacts'
import { saveRisk } from './saves/saveRisk'

/** A till is signed in as the owner: there it is whoever typed their PIN. */
function useRole(): string | null {
  // With nobody at the till, or with somebody there whose `posRole` is 'admin', the role of the
  // login stands. Anyone else counts as 'staff', even though the login itself belongs to the
  // owner.
  const role = useMyRole()
  const person = useAtTheTill()
  return person && person.posRole !== 'admin' ? 'staff' : role
}

/**
 * Deleting goes by the boxes, with a different one for items and for parties. The other actions go
 * by role, compared in lower case, so 'OWNER' passes as 'owner'. A null role becomes an empty
 * string and is refused.
 */
function useIsAllowed(p: RiskAction, role: string | null): boolean {
  const boxes = useMyBoxes()
  if (p.action === 'delete_record') {
    return canDo(boxes, p.recordType === 'item' ? 'catalog.write' : 'contacts.delete')
  }
  return ['owner', 'admin'].includes(role?.toLowerCase() ?? '')
}

/**
 * An undefined `before` means that nothing is being replaced, so just the new value is shown. An
 * empty `before` means that the value was blank until now: '' and 'Surat' give '— → Surat'.
 */
const valueOf = ({ before, after }: RiskRow): string =>
  before === undefined ? after || '—' : `${before || '—'} → ${after || '—'}`

/**
 * Asks whether a PIN hash is kept on the device; it does not check a PIN. Being defined outside
 * the component, it is the same function on every render.
 */
const hasPin = async (): Promise<boolean> => Boolean((await readLock())?.hash)

/** A change that is hard to undo, or that touches the whole shop: it is saved behind the PIN. */
export function RiskCard(props: LeadingCardProps<RiskAction, StaffResult>) {
  const { p, say, open, saved, declined, onSaved, onDecline, onOpen } = props
  const { online, busy, isOpen, problem, save } = useCardSave()
  const myRole = useRole()
  const isAllowed = useIsAllowed(p, myRole)
  // Compared strictly with true and with false below. Until the lock has been read neither
  // comparison holds, so neither Save nor the request to set a PIN appears too early.
  const { data: isLocked } = useLoad(hasPin)
  // Passes null instead of a loader for other actions and while offline. `online` is listed as a
  // dependency because the choice of loader turns on it.
  const { data: series } = useLoad(
    p.action === 'edit_numbering' && online ? numberingSeries : null,
    [online],
  )
  // Stays undefined until the series has been read, or when no series has this document type;
  // `riskFacts` then shows '…' as the sample number.
  const numbers = series?.documents.find(
    ({ documentType }) => p.action === 'edit_numbering' && documentType === p.docType,
  )
  const facts = riskFacts(p, { online, myRole, numbers })
  // `busy` and `isOpen` keep the buttons and the problem text on screen when `open` turns false in
  // the middle of a save.
  const live = (open || busy || isOpen) && !saved && !declined
  // While the role is null, `isAllowed` is false for everything but a deletion. This holds back
  // the "cannot do this" warning until the role is really known.
  const isRoleKnown = p.action === 'delete_record' || myRole !== null
  const canSave =
    p.need.length === 0 && isAllowed && facts.isWhole && !facts.stop && isLocked === true
  // A problem with `needsForm` cannot be cured by pressing Save again, so that button gives way to
  // Open the form.
  const mayTry = canSave && !problem?.needsForm
  const needsPin = live && isAllowed && isLocked === false
  return (
    <Card gap={8}>
      <CardTitle>{facts.title}</CardTitle>
      {p.need.length > 0 && <Words>{say}</Words>}
      {facts.rows.map((row) => (
        <KV key={row.label} label={row.label} value={valueOf(row)} />
      ))}
      {facts.note ? <Words>{facts.note}</Words> : null}
      <OddValues checks={p.checks} />
      {!isAllowed && isRoleKnown && (
        <Words tone="warning">
          {tr('Your login cannot do this. Ask the owner for the box under Team.')}
        </Words>
      )}
      {facts.stop ? <Words tone="warning">{facts.stop}</Words> : null}
      {needsPin && (
        <Words tone="warning">
          {tr('Set an app PIN first. Ask asks for it before it saves this.')}
        </Words>
      )}
      {live && problem && (
        <Words alert tone="danger">
          {problem.text}
        </Words>
      )}
      <Outcome saved={saved} declined={declined} done={facts.done} />
      {saved?.link && <Invited p={p} link={saved.link} isMailed={saved.emailed === true} />}
      {live && (
        <CardFoot
          busy={busy}
          isOpen={isOpen}
          onDecline={onDecline}
          hint={mayTry && tr('Nothing is saved until you press Save and enter your app PIN.')}
        >
          {mayTry && (
            <SaveBtn
              flex={1}
              kind={facts.isDanger ? 'danger' : 'primary'}
              label={tr('Save')}
              busy={busy}
              disabled={busy}
              onPress={() => void save((context) => saveRisk(p, context, myRole), onSaved)}
            />
          )}
          {needsPin && (
            <Btn
              flex={1}
              label={tr('Set an app PIN')}
              disabled={busy}
              onPress={() => onOpen({ name: 'appLock' })}
            />
          )}
          {problem?.needsForm && (
            <Btn
              flex={1}
              label={tr('Open the form')}
              disabled={busy}
              onPress={() => onOpen(facts.form)}
            />
          )}
        </CardFoot>
      )}
    </Card>
  )
}

/** The link with which somebody joins the shop. */
function Invited({ p, link, isMailed }: { p: RiskAction; link: string; isMailed: boolean }) {
  // The address is used in the "We emailed" sentence alone, so an empty string does no harm when
  // the mail was not sent.
  const email = p.action === 'staff' ? (p.invite?.email ?? '') : ''
  // The catch turns a failed share into an alert, which is why the press handler can drop the
  // promise with `void`.
  const share = () =>
    shareText(trf('Join my shop on Orvanta: {0}', link)).catch(() =>
      alert(tr('Not shared'), tr('That did not work. Try again.')),
    )
  return (
    <>
      <Words>
        {isMailed
          ? trf('We emailed the invitation to {0}. You can also share the link yourself.', email)
          : tr('The email could not be sent, so share the link yourself.')}
      </Words>
      <Btn kind="ghost" label={tr('Share link')} onPress={() => void share()} />
    </>
  )
}
