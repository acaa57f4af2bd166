/*
 * Leads a person through deleting an account or a business's data, with `scope` choosing the
 * words, the request and the way out. `sendCode` asks for the code and learns whether a phone code
 * is needed too; the typed fields then feed `erasureReady`. `ask` runs `prepareSwitch`, names what
 * would be lost and opens the last question, and only its Delete button calls `run`. `busy` is
 * shared by all three, and both ways out are given the same `leave`.
 */
import { useState } from 'react'
import { leaveAfterBusinessDelete } from '#/auth/session/signInNotice'
import { useAuth } from '#/auth/useAuth'
import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { wipeLocalShop } from '#/store/owner/wipeLocalShop'
import { myBusinesses } from '#/auth/session/myBusinesses'
import { useBusiness } from '#/settings/business/useBusiness'
import { notDone } from '../notDone'
import { deleteBusinessData, deleteMyAccount, sendErasureCode } from './client'
import { erasureReady, type ErasureScope } from './rules/erasure'

/**
 * The texts are functions so that `tr` runs when a text is shown, not when the module loads.
 */
const WORDS = {
  account: {
    ask: () => [
      tr('Delete your account?'),
      tr(
        'This cannot be undone. You will be signed out and you will not be able to sign in again with this email.',
      ),
    ],
    keep: () => tr('Keep my account'),
    failed: () => tr('Could not delete the account'),
  },
  business: {
    ask: () => [
      tr("Delete this business's data?"),
      tr(
        'The business disappears for everyone, now. Your books go into a private archive, and your login is erased unless it opens another shop, too. Only support can bring the books back into a new shop.',
      ),
    ],
    keep: () => tr('Keep the business'),
    failed: () => tr('Could not delete the business data'),
  },
} as const

/** After a lost answer nobody may be told that nothing was deleted. */
async function afterLostAnswer(): Promise<string> {
  // Where it is all gone the session is over, and the phone signs out by itself.
  const isThere = await myBusinesses().then(
    () => true,
    () => false,
  )
  // A lookup that fails proves nothing either way, so it gets the unconfirmed wording. Only an
  // answer from the server allows the sentence that nothing was deleted.
  return isThere
    ? tr('The connection dropped before it was done. Nothing has been deleted: try again.')
    : tr(
        'The connection dropped, so this is not confirmed. When you are online again, this phone shows whether it was deleted.',
      )
}

/** The way to a deletion: a code by mail, what is typed to confirm it, and the deletion itself. */
export function useErasure(scope: ErasureScope) {
  const { online } = useConnection()
  const { prepareSwitch, endSession } = useAuth()
  const business = useBusiness()
  // The trade name wins unless it is blank: a trade name of two spaces and a legal name of " Asha
  // Stores " give "Asha Stores". With neither, the name is an empty string.
  const businessName = business?.tradeName?.trim() || business?.legalName?.trim() || ''
  const [sent, setSent] = useState(false)
  const [phoneCodeRequired, setPhoneCodeRequired] = useState(false)
  const [typed, setTyped] = useState({ code: '', phoneCode: '', typedName: '' })
  const [busy, setBusy] = useState(false)
  const [needsSupport, setNeedsSupport] = useState(false)

  async function sendCode(): Promise<void> {
    setBusy(true)
    try {
      const answer = await sendErasureCode(scope)
      // Only a literal `true` asks for the phone code; an empty answer or a missing field counts
      // as not required.
      setPhoneCodeRequired(answer?.phoneCodeRequired === true)
      setSent(true)
      alert(
        tr('Code sent'),
        tr(
          'We sent a 6-digit code to the email address on your account. It works once, for this action only.',
        ),
      )
    } catch (error) {
      // The case is recognised by the server's wording alone, in upper or lower case. Once set,
      // `needsSupport` stays set for as long as the hook is mounted, and the alert below is shown
      // as well.
      if (error instanceof ApiError && /customer support/i.test(error.said)) {
        setNeedsSupport(true)
      }
      alert(tr('Could not send the code'), notDone(error))
    } finally {
      setBusy(false)
    }
  }

  // The typed name goes along only when a business is deleted; an account needs just the codes.
  const erase = (): Promise<unknown> =>
    scope === 'account'
      ? deleteMyAccount(typed.code, typed.phoneCode)
      : deleteBusinessData(business?.id ?? '', typed.code, typed.typedName, typed.phoneCode)

  async function run(): Promise<void> {
    setBusy(true)
    try {
      await erase()
    } catch (error) {
      // An `ApiError` means that the server answered, so its own message is shown. Anything else
      // may have been lost on the way back, after the deletion was done, and has to be looked up
      // first; `busy` stays true meanwhile.
      const message = error instanceof ApiError ? error.message : await afterLostAnswer()
      setBusy(false)
      alert(WORDS[scope].failed(), message)
      return
    }
    // What could not be sent was named before; it has nobody left to send it, and would hold this phone
    // for ever.
    const leave = async () => {
      // The wipe starts only when `endSession` has finished.
      await endSession()
      await wipeLocalShop()
    }
    if (scope === 'business') {
      await leaveAfterBusinessDelete(leave)
      return
    }
    // `leave` hangs on the Close button alone, so the alert must not be cancelable: dismissed in
    // another way, it would leave the phone signed in with the shop still on it. `busy` is not set
    // back after a success.
    alert(
      tr('Your account is deleted'),
      tr(
        'Your name, phone number and email have been erased. The records you made stay in the business.',
      ),
      [{ text: tr('Close'), onPress: () => void leave() }],
      { cancelable: false },
    )
  }

  /** Bills that were printed and not sent yet go up first; what cannot is named before anything is gone. */
  async function ask(): Promise<void> {
    setBusy(true)
    let ready
    try {
      ready = await prepareSwitch()
    } catch (error) {
      // Nothing has been erased yet, so a failure here ends the attempt before the question is
      // put.
      alert(WORDS[scope].failed(), notDone(error))
      return
    } finally {
      setBusy(false)
    }
    const [title = '', message = ''] = WORDS[scope].ask()
    // With `unsynced` of 2 bills and 1 other record, the question gains "This phone holds 2
    // bill(s) and 1 other record(s)…" as a second paragraph. When all was sent, `lost` is empty
    // and the filter drops it, so no blank lines trail the message.
    const unsent = ready.ok ? null : ready.unsynced
    const lost = unsent
      ? trf(
          'This phone holds {0} bill(s) and {1} other record(s) that could not be sent. They will be lost.',
          unsent.bills,
          unsent.other,
        )
      : ''
    alert(title, [message, lost].filter(Boolean).join('\n\n'), [
      { text: WORDS[scope].keep(), style: 'cancel' },
      { text: tr('Delete'), style: 'destructive', onPress: () => void run() },
    ])
  }

  const isReady = erasureReady({
    scope,
    online,
    busy,
    sent,
    phoneCodeRequired,
    businessName,
    ...typed,
  })
  return {
    online,
    businessName,
    sent,
    phoneCodeRequired,
    busy,
    needsSupport,
    isReady,
    ...typed,
    sendCode,
    ask,
    // Changes are laid over the fields of the current render, so a caller passes only the field
    // that was edited and the other two keep their text.
    type: (changes: Partial<typeof typed>) => setTyped({ ...typed, ...changes }),
  }
}

export type Erasure = ReturnType<typeof useErasure>
