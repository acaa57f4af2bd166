/*
 * Opens a sheet while the session holds another person's unsent records, and offers the ways out.
 * HeldDevicePrompt only decides whether the sheet is open; HeldWork asks heldWay which case
 * applies and draws the body for clearing, for sending, or for waiting until the person signs in.
 * Discarding and clearing ask in an alert first. The calls that go through run share one busy
 * flag, which blocks the other buttons meanwhile.
 */
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useLoad } from '#/ui/page/useLoad'
import { Sheet } from '#/ui/surfaces/Sheet'
import { messageOf } from '../session/messageOf'
import type { HeldDevice } from '../session/SessionStore'
import { useAuth } from '../useAuth'
import { useCall } from './useCall'

/**
 * An empty name falls back in the same way as a missing one.
 */
const personOf = ({ held }: HeldDevice): string => held.userName || tr('another account')
const shopOf = ({ held }: HeldDevice): string => held.name || tr('another shop')

/**
 * The placeholders go by position, so person must come before shop in the shared tail. With 2
 * bills and 0 others the short sentence takes the names as {1} and {2}; with 2 and 3 the long one
 * takes them as {2} and {3}.
 */
export function heldSentence(device: HeldDevice): string {
  const { bills, other } = device.unsynced
  const from = [personOf(device), shopOf(device)] as const
  return other > 0
    ? trf(
        'This phone has {0} bill(s) and {1} other record(s) from {2} at {3} not yet sent.',
        bills,
        other,
        ...from,
      )
    : trf('This phone has {0} bill(s) from {1} at {2} not yet sent.', bills, ...from)
}

/** Somebody signed in on a phone with unsent work of another person. */
export function HeldDevicePrompt() {
  // Closing the sheet calls keepHeldWork, just as the buttons for signing in and for not now do.
  // The sheet itself stays open until heldDevice becomes null.
  const { heldDevice, keepHeldWork } = useAuth()
  return (
    <Sheet
      visible={heldDevice !== null}
      title={tr('Unsent bills on this phone')}
      onClose={() => void keepHeldWork()}
    >
      {heldDevice && <HeldWork device={heldDevice} />}
    </Sheet>
  )
}

function HeldWork({ device }: { device: HeldDevice }) {
  const { keepHeldWork, ownsHeldShop, discardHeldWork, heldWay } = useAuth()
  const { sendHeldWork, clearHeldWork, passHeldStep } = useAuth()
  // Without an answer the work waits for its own person, as ever.
  const { data: way } = useLoad(heldWay)
  const { busy, run } = useCall((error) => [tr('That did not go through.'), messageOf(error)])
  const person = personOf(device)
  const { bills, other } = device.unsynced

  // The send case calls this directly, since its reader is told that the shop is theirs; the
  // waiting case comes here only through discard, which checks the ownership first.
  const askToDiscard = () =>
    alert(
      tr('Discard unsent work?'),
      trf(
        '{0} bill(s) and {1} other record(s) from {2} were never sent to the server. They will be deleted from this phone for good — enter them again from another device if they are needed.',
        bills,
        other,
        person,
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        {
          text: tr('Discard'),
          style: 'destructive',
          onPress: () => void run(discardHeldWork),
        },
      ],
    )

  // The result of run tells only whether the call went through, so the answer is carried out in
  // isOwner. A failed check ends at the return below, and nobody is told that they are not the
  // owner because of a lost connection.
  const discard = async () => {
    let isOwner = false
    const asked = await run(async () => {
      isOwner = await ownsHeldShop()
    })
    if (!asked) return
    if (isOwner) askToDiscard()
    else {
      alert(
        tr('Only the shop owner can do this'),
        trf(
          'Only the owner of {0} can discard these bills. Ask {1} to sign in and send them.',
          shopOf(device),
          person,
        ),
      )
    }
  }

  // Nobody can send these records any more, so this body offers neither sending nor signing in as
  // the other person, only clearing or leaving things as they are.
  if (way === 'clear') {
    const askToClear = () =>
      alert(
        tr('Clear this phone?'),
        trf('{0} bill(s) and {1} other record(s) are lost for good.', bills, other),
        [
          { text: tr('Cancel'), style: 'cancel' },
          { text: tr('Clear'), style: 'destructive', onPress: () => void run(clearHeldWork) },
        ],
      )
    return (
      <>
        <Body strong>{heldSentence(device)}</Body>
        <Body style={{ marginTop: 8 }}>
          {tr('That business was deleted, so nobody can send them any more.')}
        </Body>
        <Btn danger label={tr('Clear this phone')} onPress={askToClear} busy={busy} />
        <Btn ghost label={tr('Not now')} onPress={() => void keepHeldWork()} disabled={busy} />
      </>
    )
  }

  if (way === 'send') {
    return (
      <>
        <Body strong>{heldSentence(device)}</Body>
        <Body style={{ marginTop: 8 }}>
          {trf(
            '{0} is no longer in the team. You own this shop, so you can send them: they keep their numbers.',
            person,
          )}
        </Body>
        <Btn label={tr('Send them')} onPress={() => void run(sendHeldWork)} busy={busy} />
        <Btn
          ghost
          danger
          label={tr('Discard them (shop owner only)')}
          onPress={askToDiscard}
          disabled={busy}
        />
      </>
    )
  }

  // Also drawn while heldWay is still loading or has failed, so it must hold without an answer: it
  // may be replaced by one of the bodies above once the answer comes. Only step adds the offer of
  // two-step login.
  return (
    <>
      <Body strong>{heldSentence(device)}</Body>
      <Body style={{ marginTop: 8 }}>
        {tr(
          'They go up only under the account that made them. Nobody else can sign in on this phone until they are sent — or the shop owner discards them.',
        )}
      </Body>
      {way === 'step' && (
        <>
          <Body style={{ marginTop: 8 }}>
            {trf(
              'If {0} has left the team, you can send them yourself after two-step login.',
              person,
            )}
          </Body>
          <Btn
            ghost
            label={tr('Two-step login')}
            onPress={() => void run(passHeldStep)}
            disabled={busy}
          />
        </>
      )}
      <Btn
        label={trf('Sign in as {0} to send them', person)}
        onPress={() => void keepHeldWork()}
        disabled={busy}
      />
      <Btn
        ghost
        danger
        label={tr('Discard them (shop owner only)')}
        onPress={() => void discard()}
        busy={busy}
      />
    </>
  )
}
